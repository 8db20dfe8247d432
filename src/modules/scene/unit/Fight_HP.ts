import { getRoleAttrIco, getRoleBattleTypeIcon } from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { BarUI } from '#ui/fight/BarUI';

const HP_WIDTH = 110;
const ANGER_WIDTH = 100;
/** The width that is added to each bar, so that a thin strip stays visible when almost nothing is left. */
const SLIVER = 1;
const GLIDE_TIME = 200;

/** The bars for a fighter's hit points and anger, each as a share of its maximum. */
export class Fight_HP extends viewOf(BarUI) {
  constructor(element: number, battleType?: number) {
    super();
    this.icon.skin = getRoleAttrIco(element);
    if (battleType) this.career.skin = getRoleBattleTypeIcon(battleType);
  }

  setHP(share: number): void {
    glide(this.hp, HP_WIDTH, share);
  }

  setAnger(share: number): void {
    glide(this.anger, ANGER_WIDTH, share);
  }
}

function glide(strip: Sprite, fullWidth: number, share: number): void {
  Tween.clearAll(strip);
  Tween.to(strip, { width: fullWidth * Math.max(0, Math.min(share, 1)) + SLIVER }, GLIDE_TIME);
}
