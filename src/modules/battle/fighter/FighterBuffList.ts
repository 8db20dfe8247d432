/*
 * Keeps a grid of icons in step with a fighter's buffs. Updates and removals change the `icons`
 * map first, and `layoutAllIcon` then slides the icons to the places given by the map's insertion
 * order. A removed icon leaves the map at once but stays on screen until its shrinking tween ends.
 */
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import type { pb } from '#pb';
import { BuffIconUI } from '#ui/battle/BuffIconUI';
import { BattleRes } from '../BattleRes';

const TIME = 200;
const PITCH = 32;
const IN_A_ROW = 4;
const SCALE = { coming: 0.3, going: 0.1 };

/**
 * Gives the middle of a cell, four to a row: place 5 is column 1 of row 1, so x and y are both 32
 * * 1.5 = 48.
 */
const getIconPos = (place: number) => ({
  x: PITCH * ((place % IN_A_ROW) + 0.5),
  y: PITCH * (Math.floor(place / IN_A_ROW) + 0.5),
});

/** One icon for each buff that a fighter bears, in the order in which they came. */
export class FighterBuffList {
  private readonly icons = new Map<number, ViewOf<typeof BuffIconUI>>();

  constructor(private readonly _con: Sprite) {}

  /** Shows the counts of these buffs; those that are new get an icon. */
  updateBuff(buffs: readonly pb.BattleBuffInfo[]): void {
    for (const { buffId, hits, rounds } of buffs) {
      const icon = this.icons.get(buffId) ?? this.addBuff(buffId);
      icon.txtNum.text = Math.max(hits, rounds);
    }
    this.layoutAllIcon();
  }

  removeBuff(ids: readonly number[]): void {
    for (const id of ids) {
      const icon: Sprite | undefined = this.icons.get(id);
      if (!icon) continue;
      // Once out of the map, the icon is passed over by `layoutAllIcon`, which would otherwise
      // cancel the shrinking tween.
      this.icons.delete(id);
      Tween.clearAll(icon);
      Tween.to(icon, { scaleX: SCALE.going, scaleY: SCALE.going }, TIME, undefined, () => icon.dispose());
    }
    this.layoutAllIcon();
  }

  private addBuff(id: number): ViewOf<typeof BuffIconUI> {
    const icon = this._con.addChild(new (viewOf(BuffIconUI))());
    // The size before `set` is the new icon's own place.
    const { x, y } = getIconPos(this.icons.size);
    icon.img.skin = BattleRes.getBuffIcon(id);
    icon.pos(x, y).scale(SCALE.coming);
    this.icons.set(id, icon);
    return icon;
  }

  private layoutAllIcon(): void {
    for (const [place, icon] of [...this.icons.values()].entries()) {
      Tween.clearAll(icon);
      Tween.to<Sprite>(icon, { ...getIconPos(place), scaleX: 1, scaleY: 1 }, TIME);
    }
  }
}
