/** The player's main task and its progress. The code that fills it makes room for a long text. */
export const taskBoard = (x: number, y: number) =>
  ({
    type: 'Box',
    // Takes taps, so that they do not reach the map behind it.
    props: { var: 'boxTask', x, y, width: 236, height: 80, visible: false, mouseEnabled: true },
    child: [
      {
        type: 'Image',
        props: { skin: 'main/board.png', left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '20,20,20,20' },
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
          fontSize: 20,
          color: '#ffffff',
        },
      },
      {
        type: 'Label',
        props: {
          var: 'txtTaskTitle',
          x: 42,
          y: 12,
          width: 186,
          height: 24,
          overflow: 'hidden',
          fontSize: 22,
          color: '#b94866',
        },
      },
      {
        type: 'Label',
        props: { var: 'txtTaskTarget', x: 12, y: 44, wordWrap: true, leading: 3, fontSize: 20 },
      },
      {
        type: 'HBox',
        props: { var: 'boxTaskCount', right: 12, y: 44 },
        child: [
          { type: 'Label', props: { var: 'txtTaskStep', fontSize: 20, bold: true, color: '#d94b4b' } },
          { type: 'Label', props: { var: 'txtTaskTotal', fontSize: 20, bold: true } },
        ],
      },
    ],
  }) as const;
