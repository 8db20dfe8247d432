type Place = {
  readonly x?: number;
  readonly y?: number;
  readonly centerX?: number;
  readonly bottom?: number;
  readonly width?: number;
  readonly height?: number;
  /** The distance of the caption from the button's edges. */
  readonly fontX?: number;
  readonly fontY?: number;
  readonly name?: string;
  readonly sound?: string;
};

/** A candy button that fills the field of that name. Its caption is a picture of a text, and is centred. */
export function textButton<const Name extends string>(
  name: Name,
  skin: string,
  fontSkin: string,
  place: Place,
) {
  const props = { width: 180, height: 70, fontX: 26, fontY: 13, sizeGrid: '0,30,0,30', ...place };
  return {
    type: 'VelaButton',
    props: { sound: 'normal', isScale: true, ...props, var: name, skin, fontSkin },
  } as const;
}
