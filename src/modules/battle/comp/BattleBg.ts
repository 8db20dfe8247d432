import { Image } from '#engine/Image';
import { Rectangle } from '#engine/Rectangle';
import { Tween } from '#engine/Tween';
import { BattleModel } from '../BattleModel';
import { BattleRes } from '../BattleRes';
import { BattleBaseCompent } from './BattleBaseCompent';

const WALK = { distance: 300, time: 1000 };

/** The background of the battle, which moves on between waves. */
export class BattleBg extends BattleBaseCompent {
  private readonly image = this.view.addChild(new Image());

  init(): void {
    // Clip the picture: it is wider than the screen, which would show while the screen pops up.
    const { view } = this;
    view.fitStage = () => {
      view.clipArea = new Rectangle(0, 0, view.width, view.height);
    };
    view.fitStage();
    this.image.flanked = true;
    this.changeBg(BattleModel.instance.bgId);
    this.reset();
  }

  reset(): void {
    Tween.clearAll(this.image);
    this.image.x = 0;
  }

  changeBg(id: number): void {
    this.image.skin = BattleRes.getBg(id);
  }

  moveBg(): Promise<void> {
    return Tween.run(this.image, { x: this.image.x - WALK.distance }, WALK.time);
  }
}
