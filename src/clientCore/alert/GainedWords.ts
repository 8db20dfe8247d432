import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';
import { GainedWordsUI } from '#ui/alert/GainedWordsUI';

interface Line {
  /** Id of the item in the picture. */
  id: number;
  text: string;
}

const DELAY_BETWEEN = 150;
const GROWTH = 250;
const STAY = 1500;
const FADE = 300;
const RISE = 60;
const GAP = 12;
const MARGIN = 24;

/** A message about an item that the player has got, with its picture. Messages that show together form a column. */
export class GainedWords extends viewOf(GainedWordsUI) {
  private constructor({ id, text }: Line) {
    super();
    this.name = 'words';
    this.mouseEnabled = false;
    this.ico.skin = ItemsInfo.getItemIconUrl(id);
    this.txt.text = text;
    this.width = this.txt.x + this.txt.width + MARGIN;
    this.anchorX = 0.5;
    this.anchorY = 0.5;
  }

  /**
   * Whether any `GainedWords` are on the stage. Checks the layer, because a message can be removed before its animation
   * ends.
   */
  static get areShown(): boolean {
    return LayerManager.systemLayer.children.some((child) => child instanceof GainedWords);
  }

  static show(lines: readonly Line[]): void {
    const words = lines.map((line) => new GainedWords(line));
    const step = GAP + (words[0]?.height ?? 0);
    for (const [index, each] of words.entries())
      each.rise(stage.height / 2 + (index - (words.length - 1) / 2) * step, index * DELAY_BETWEEN);
  }

  override fitStage(): void {
    this.x = stage.width / 2;
  }

  private rise(y: number, delay: number): void {
    Object.assign(this.scale(0.1), { y, alpha: 0 });
    LayerManager.systemLayer.addChild(this);
    const fade = () =>
      Tween.to<Sprite>(this, { y: y - RISE, alpha: 0 }, FADE, Ease.quadIn, () => this.dispose(), STAY);
    Tween.to<Sprite>(this, { scaleX: 1, scaleY: 1, alpha: 1 }, GROWTH, Ease.backOut, fade, delay);
  }
}
