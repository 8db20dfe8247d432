/** What the player's main task is, and how far it has come. */
export const taskBoard = (x: number, y: number) =>
  ({
    type: 'Box',
    // A tap on it must not reach what stands behind it on the map.
    props: { var: 'boxTask', x, y, width: 236, height: 80, visible: false, mouseEnabled: true },
    child: [
      {
        type: 'Image',
        props: { skin: 'main/board.png', width: 236, height: 80, sizeGrid: '20,20,20,20' },
      },
      { type: 'Image', props: { skin: 'main/mainTask.png', x: 8, y: 9, width: 28, height: 28 } },
      {
        type: 'Label',
        props: {
          text: '主',
          x: 8,
          y: 9,
          width: 28,
          height: 28,
          align: 'center',
          valign: 'middle',
          fontSize: 17,
          color: '#ffffff',
        },
      },
      {
        type: 'Label',
        props: {
          var: 'txtTaskTitle',
          x: 42,
          y: 14,
          width: 186,
          height: 20,
          overflow: 'hidden',
          fontSize: 19,
          color: '#b94866',
        },
      },
      {
        type: 'Label',
        props: {
          var: 'txtTaskTarget',
          x: 12,
          y: 45,
          width: 160,
          height: 18,
          overflow: 'hidden',
          fontSize: 17,
        },
      },
      {
        type: 'Label',
        props: {
          var: 'txtTaskStep',
          x: 160,
          y: 45,
          width: 40,
          align: 'right',
          fontSize: 17,
          bold: true,
          color: '#d94b4b',
        },
      },
      { type: 'Label', props: { var: 'txtTaskTotal', x: 200, y: 45, fontSize: 17, bold: true } },
    ],
  }) as const;
