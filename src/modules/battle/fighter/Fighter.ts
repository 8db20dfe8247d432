/*
 * Draws one fighter and turns changes of its state into animation. The play methods pass clips on
 * to the FighterBone, while the bars are moved here. Visibility is shared between two paths:
 * playDead hides the figure, and changeHp hides the bars and buffs at zero and shows everything
 * again when the blood rises from zero.
 */
import { viewOf } from '#core/view/viewOf';
import { Tween } from '#engine/Tween';
import { FighterUI } from '#ui/battle/FighterUI';
import type { TargetChange } from '../actions';
import { bloodAfter } from '../BattleModel';
import { BattleSetting } from '../BattleSetting';
import type { FighterInfo } from '../FighterInfo';
import { isRole } from '../tables';
import { attackOf, FighterAni } from './clips';
import { FighterBone } from './FighterBone';
import { FighterBuffList } from './FighterBuffList';
import { HpFont } from './HpFont';

const BAR_TIME = 300;
/** How much lower a monster's bars are than a role's, as monsters are shorter. */
const MONSTER_DROP = 58;

/** A fighter on the ground: figure, bars, buffs and floating numbers. */
export class Fighter extends viewOf(FighterUI) {
  private readonly _bone: FighterBone;
  private readonly _buffList = new FighterBuffList(this.buffCon);
  /**
   * The full width of the bars stands for this amount.
   */
  private readonly totalBlood: number;

  constructor({ id, isEnemy, xlsInfo, totalBlood, buffList }: FighterInfo) {
    super();
    this.totalBlood = totalBlood;
    this._bone = this.boxRole.addChild(new FighterBone(id));
    // Mirrors the figure alone, not the box that holds it.
    if (isEnemy) this._bone.scaleX = -1;
    if (!isRole(id)) this.boxHp.y += MONSTER_DROP;
    if (xlsInfo) this.imgType.skin = `battle/attr${xlsInfo.Identity}.png`;
    this._buffList.updateBuff(buffList);
  }

  /**
   * Shows the change as a floating number, and resolves when the bars have reached the new value. The upper bar also
   * fades.
   */
  async changeHp(change: TargetChange): Promise<void> {
    if (!change.diffRoleAttr) return;
    // Comes before the checks on the bars, so a miss, or a gain at full health, still shows its
    // number.
    this.boxEffect.addChild(new HpFont(change.diffRoleAttr.diffBlood, change.diffRoleAttr.bloodState));
    // Blood above the total counts as a full bar: 1200 of 1000 gives 1, not 1.2.
    const [from, to] = [change.bloodBefore, bloodAfter(change)].map((blood) =>
      Math.min(1, blood / this.totalBlood),
    );
    if (from === to) return;
    // A revived fighter must be visible before its bars start to grow.
    if (from === 0) this.showAgain();
    const time = BAR_TIME / BattleSetting.rate;
    Tween.to(this.hpBarUp, { scaleX: to, alpha: to }, time);
    // Both bars take the same time, so waiting for the lower one is enough.
    await Tween.run(this.hpBarDown, { scaleX: to }, time);
    // The figure stays visible here, because the fall is still to be played by playDead.
    if (to === 0) this.hideOtherUI();
  }

  updateBuffList({ diffBuffInfo, delBuffIds }: TargetChange): void {
    // Removal goes first, so that a buff that is dropped and given anew in one change is not lost.
    this._buffList.removeBuff(delBuffIds);
    this._buffList.updateBuff(diffBuffInfo);
  }

  /**
   * With pause set, the clip stops at the label until resumeToLabel is called.
   */
  playAttackToLabel(skillId: number, label: string, pause: boolean): Promise<void> {
    return this._bone.playToLabel(attackOf(skillId), label, pause);
  }

  resumeToLabel(label: string, pause: boolean): Promise<void> {
    return this._bone.resumeToLabel(label, pause);
  }

  markToIdle(): void {
    this._bone.markToIdle();
  }

  playHurt(): Promise<void> {
    return this.playThenIdle(FighterAni.Hurt);
  }

  playStart(): Promise<void> {
    return this.playThenIdle(FighterAni.Start);
  }

  /** Plays the fall, then hides the figure. */
  async playDead(): Promise<void> {
    await this._bone.playToLabel(FighterAni.Dead);
    // Hidden only after the fall, and until showAgain makes the box visible for a revival.
    this.boxRole.visible = false;
  }

  playIdle(): void {
    this._bone.playAni(FighterAni.Idle);
  }

  playRun(): void {
    this._bone.playAni(FighterAni.Move);
  }

  private playThenIdle(clip: string): Promise<void> {
    const ended = this._bone.playToLabel(clip);
    // Marked while the clip is still running, and only after it has started. The caller gets the
    // promise of the clip itself.
    this._bone.markToIdle();
    return ended;
  }

  private hideOtherUI(): void {
    this.boxHp.visible = false;
    this.boxBuffDown.visible = false;
  }

  /** Shows a revived fighter again. */
  private showAgain(): void {
    for (const part of [this.boxRole, this.boxHp, this.boxBuffDown]) part.visible = true;
  }
}
