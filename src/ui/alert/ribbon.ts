/** A ribbon, placed by its middle, with the title `txtTitle`. */
export const ribbon = <const Place extends object>(place: Place) =>
  ({
    type: 'Box',
    props: { width: 460, height: 92, anchorX: 0.5, anchorY: 0.5, ...place },
    child: [
      { type: 'Image', props: { skin: 'alert/ribbon.png', width: 460, height: 92 } },
      {
        type: 'Label',
        props: {
          var: 'txtTitle',
          y: 14,
          width: 460,
          height: 50,
          align: 'center',
          valign: 'middle',
          fontSize: 36,
          color: '#ffffff',
          stroke: 6,
          strokeColor: '#b94866',
        },
      },
    ],
  }) as const;
