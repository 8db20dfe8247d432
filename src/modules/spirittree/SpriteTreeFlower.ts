import { Image } from '#engine/Image';
import { Ease, Tween } from '#engine/Tween';

const SIZE = 80;
const CHANGE_MS = 400;

/** The crystal of one slot. */
export class SpriteTreeFlower extends Image {
  /** Settles when the last change has been played. */
  settled = Promise.resolve();
  private isRipe = false;

  constructor(left: number, top: number) {
    super();
    Object.assign(this, {
      skin: 'res/spirittree/crystal.png',
      width: SIZE,
      height: SIZE,
      anchorX: 0.5,
      anchorY: 0.5,
    });
    Object.assign(this, { x: left + SIZE / 2, y: top + SIZE / 2, scaleX: 0, scaleY: 0, visible: false });
  }

  /** Swells or shrinks away, if that is a change. */
  setRipe(isRipe: boolean): void {
    if (isRipe !== this.isRipe) this.settled = this.change(isRipe);
  }

  private async change(isRipe: boolean): Promise<void> {
    this.isRipe = isRipe;
    this.visible = true;
    this.mouseEnabled = isRipe;
    const scale = Number(isRipe);
    Tween.clearAll(this);
    await Tween.run<Image>(
      this,
      { scaleX: scale, scaleY: scale },
      CHANGE_MS,
      isRipe ? Ease.backOut : undefined,
    );
    this.visible = this.isRipe;
  }
}
