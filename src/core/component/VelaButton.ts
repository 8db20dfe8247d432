import { Image } from '#engine/Image';
import { Label } from '#engine/Label';

declare module '#engine/view/ViewDescription' {
  interface NodeKinds {
    VelaButton: VelaButton;
  }
}

/** The game's image button. */
export class VelaButton extends Image {
  private caption?: Label;

  constructor(skin = '', label = '') {
    super(skin);
    this.anchorX = 0.5;
    this.anchorY = 0.5;
    this.mouseEnabled = true;
    if (label) this.label = label;
  }

  get label(): string {
    return this.caption?.text ?? '';
  }
  set label(text: string) {
    this.caption ??= this.addChild(new Label());
    this.caption.centerX = 0;
    this.caption.centerY = 0;
    this.caption.color = '#ffffff';
    this.caption.text = text;
  }
}
