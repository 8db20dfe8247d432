/*
 * Shows one number or miss sign, plays its animation once and disposes itself when that completes.
 */
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { BLOOD_STATE } from '#rules/battle';
import { HpFontUI } from '#ui/battle/HpFontUI';

function getBloodSkin(change: number, state: number): string {
  // A critical hit takes this skin whatever the sign; otherwise zero counts as healing.
  if (state === BLOOD_STATE.CRIT) return 'battle/criti.png';
  return change < 0 ? 'battle/dmg.png' : 'battle/heal.png';
}

/** A change of hit points, or a miss. It floats up once and disappears. */
export class HpFont extends viewOf(HpFontUI) {
  constructor(change: number, state: number) {
    super();
    this.imgMiss.visible = state === BLOOD_STATE.MISS;
    this.txt.visible = !this.imgMiss.visible;
    this.txt.skin = getBloodSkin(change, state);
    // Only gains need a sign added: 120 becomes "+120", while -35 brings its own minus.
    this.txt.value = change > 0 ? `+${change}` : change;
    this.dmg.once(Events.COMPLETE, this, this.dispose);
    this.dmg.play(0);
  }

  override dispose(): void {
    this.dmg.stop();
    super.dispose();
  }
}
