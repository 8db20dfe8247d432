import { LayerManager } from '#clientCore/frame/LayerManager';
import { viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { FloatingWordsUI } from '#ui/alert/FloatingWordsUI';

const RISE = 140;
const DURATION = 1500;
const GROWTH = 200;
const INTERVAL = 800;
const WIDEST = 900;
const MARGIN_X = 80;
const MARGIN_Y = 20;

/** A short message that rises in the middle of the stage and fades out. */
export class FloatingWords extends viewOf(FloatingWordsUI) {
  private static readonly waiting: string[] = [];
  private static isRising = false;

  /**
   * Shows a message, or puts it in a queue if another one has just started. The newest one in the queue comes next,
   * because it describes the current state.
   */
  static show(text: string): void {
    if (FloatingWords.isRising) FloatingWords.waiting.push(text);
    else new FloatingWords(text).rise();
  }

  private static showNext(): void {
    FloatingWords.isRising = false;
    const next = FloatingWords.waiting.pop();
    if (next) new FloatingWords(next).rise();
  }

  private constructor(readonly text: string) {
    super();
    this.name = 'words';
    this.txt.text = text;
    if (this.txt.width > WIDEST) {
      this.txt.width = WIDEST;
      this.txt.wordWrap = true;
    }
    this.size(this.txt.width + MARGIN_X, this.txt.textHeight + MARGIN_Y);
    this.anchorX = 0.5;
    this.anchorY = 0.5;
  }

  override fitStage(): void {
    this.x = stage.width / 2;
  }

  private rise(): void {
    FloatingWords.isRising = true;
    timer.once(INTERVAL, FloatingWords, FloatingWords.showNext);
    this.scale(0.1).y = stage.height / 2;
    // Use the system layer while the guide's overlay is shown. The overlay would cover a message on the alert layer.
    const { alertLayer, guideLayer, systemLayer } = LayerManager;
    (guideLayer.children.length > 0 ? systemLayer : alertLayer).addChild(this);
    Tween.to<Sprite>(this, { scaleX: 1, scaleY: 1 }, GROWTH, Ease.backOut);
    Tween.to<Sprite>(this, { y: this.y - RISE, alpha: 0.7 }, DURATION, Ease.linearNone, () => this.dispose());
  }
}
