/*
 * Keeps the figures that stand on the ground and plays what each action does to them. createRole
 * fills a map from position to Fighter, and the other methods look their fighters up there. For a
 * skill, showAttackerAni runs the attacker up to the moment of impact, showReciverAni plays the
 * hit effects, and playRoleHpAni shows the hurt, the bars, and a fall or revival. The methods that
 * return a promise resolve at a label or at the end of an animation, so the caller decides what
 * waits for what.
 */
import { EventManager } from '#core/event/EventManager';
import type { ViewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';
import { BLOOD_STATE, SIDE_SIZE } from '#rules/battle';
import type { GroundUI } from '#ui/battle/comp/GroundUI';
import type { ChangeEntry, TargetChange } from '../actions';
import { BattleEffectAni } from '../BattleEffectAni';
import { BattleEvent } from '../BattleEvent';
import { BattleModel } from '../BattleModel';
import { BattleRes } from '../BattleRes';
import { BattleSetting } from '../BattleSetting';
import type { FighterInfo } from '../FighterInfo';
import { FighterLabel } from '../fighter/clips';
import { Fighter } from '../fighter/Fighter';
import { isRole, skillOf } from '../tables';
import { BattleBaseCompent } from './BattleBaseCompent';

/**
 * Times here are in milliseconds at rate 1. They are divided by BattleSetting.rate where they are
 * used.
 */
const RING = { below: 152, time: 300 };
const CORNER_TIME = 400;
/** The place of a hit effect, measured from the origin of the fighter's position. */
const HIT = { x: 75, y: 102 };
const DROP = { x: 168, y: 38, time: 500 };

/**
 * Starts fast and slows towards the end: halfway through the time, 0.5 gives sqrt(1 - 0.25), so
 * about 87% of the way is done.
 */
const circOut = (amount: number) => Math.sqrt(1 - (1 - amount) ** 2);

const model = BattleModel.instance;

/** The eight positions on the ground, with their fighters and effects. */
export class BattleGround extends BattleBaseCompent<ViewOf<typeof GroundUI>> {
  /** By position, 1 to 8. */
  private readonly fighters = new Map<number, Fighter>();

  init(): void {
    // A restart also comes through here, so the fighters and effects of the previous run must go
    // first.
    this.destroy();
    this.view.imgCorner.skin = '';
    this.view.boxCorner.x = 0;
  }

  /** Stops all animations. Their callbacks do not run. */
  override destroy(): void {
    const { ani1, boxCutIn, boxEffect } = this.view;
    ani1.stop();
    // Without its listener, a playCutIn that is still waiting never gets past its await. That is
    // why boxCutIn has to be hidden here.
    ani1.offAll();
    boxCutIn.visible = false;
    // The spread copies both collections, so an effect that leaves boxEffect when disposed cannot
    // make the loop skip the next one.
    for (const each of [...this.fighters.values(), ...boxEffect.children]) each.dispose();
    this.fighters.clear();
    this.view.stopAnimations();
  }

  // ---- fighters

  createRole(infos: readonly FighterInfo[]): void {
    // A position holds one fighter. If the old one were merely overwritten in the map, its figure
    // would stay on the ground and destroy could no longer reach it.
    this.removeOldEnemy(infos);
    for (const info of infos)
      this.fighters.set(info.realPos, this.standOf(info.realPos).addChild(new Fighter(info)));
  }

  /**
   * Clears just the positions that the given fighters will take. Fighters at other positions stay
   * as they are.
   */
  removeOldEnemy(infos: readonly FighterInfo[]): void {
    for (const { realPos } of infos) {
      this.fighters.get(realPos)?.dispose();
      this.fighters.delete(realPos);
    }
  }

  async playStartAni(infos: readonly FighterInfo[]): Promise<void> {
    // A position without a fighter yields undefined, which Promise.all counts as done.
    await Promise.all(infos.map(({ realPos }) => this.fighters.get(realPos)?.playStart()));
  }

  playMyRoleRunAni(): void {
    for (const fighter of this.ownFighters) fighter.playRun();
  }

  playMyRoleIdleAni(): void {
    for (const fighter of this.ownFighters) fighter.playIdle();
  }

  // ---- turns

  turnByInfo({ realPos }: FighterInfo): Promise<void> {
    const { x, y } = this.standOf(realPos);
    return Tween.run(this.view.imgTurn, { x, y: y + RING.below }, RING.time / BattleSetting.rate, circOut);
  }

  /** Slides a role's portrait in at the right edge. In a monster's turn, the last portrait stays there. */
  async showCornerAni(id: number): Promise<void> {
    if (!isRole(id)) return;
    const { boxCorner, imgCorner } = this.view;
    imgCorner.skin = BattleRes.getRoleCornerSkin(id);
    // A slide that is still running would fight with the new one over x, so it is stopped and the
    // portrait starts again from 0.
    Tween.clearAll(boxCorner);
    boxCorner.x = 0;
    await Tween.run(boxCorner, { x: -imgCorner.width }, CORNER_TIME / BattleSetting.rate);
  }

  // ---- a skill

  /** Plays an attack. Resolves when the targets should react, while the rest of the attack still plays. */
  async showAttackerAni(attackerIdx: number, skillId: number): Promise<void> {
    const { id, realPos } = model.getRoleByIdx(attackerIdx);
    // The attacker must be on the ground: a position missing from the map makes the next call
    // throw.
    const attacker = this.fighters.get(realPos)!;
    // With a cut-in, the clip pauses at CUT_IN, the portrait plays over it, and the clip then runs
    // on to COM. Without one, it goes to COM directly. Both ways end at the same label, unpaused.
    if (skillOf(skillId).cutIn) {
      await attacker.playAttackToLabel(skillId, FighterLabel.CUT_IN, true);
      await this.playCutIn(id);
      await attacker.resumeToLabel(FighterLabel.COM, false);
    } else {
      await attacker.playAttackToLabel(skillId, FighterLabel.COM, false);
    }
    attacker.markToIdle();
  }

  /**
   * Starts the effects on all targets at once and resolves when the last of them has reached its
   * HIT label.
   */
  async showReciverAni({ diffRoleInfo }: ChangeEntry, skillId: number): Promise<void> {
    await Promise.all(diffRoleInfo.map(({ realPos }) => this.playHitAni(skillId, realPos)));
  }

  async playRoleHpAni({ diffRoleInfo }: ChangeEntry): Promise<void> {
    await Promise.all(diffRoleInfo.map((change) => this.playHpChange(change)));
  }

  updateRoleBuffs({ diffRoleInfo }: ChangeEntry): void {
    for (const change of diffRoleInfo) this.fighters.get(change.realPos)?.updateBuffList(change);
  }

  showDropBox({ diffRoleInfo }: ChangeEntry): void {
    const { boxEffect, boxField } = this.view;
    for (const { realPos } of diffRoleInfo.filter(({ diffRoleAttr }) => diffRoleAttr?.isDropBox)) {
      const { x, y } = this.standOf(realPos);
      const box = boxEffect.addChild(new Image('battle/72.png')).pos(x, y);
      // Nobody waits for this flight, so the box disposes of itself on arrival. Subtracting
      // boxField.x keeps the end point from shifting with the field.
      Tween.to(box, { x: DROP.x - boxField.x, y: DROP.y }, DROP.time, Ease.linearNone, () => box.dispose());
    }
  }

  private async playCutIn(id: number): Promise<void> {
    const { boxCutIn, imgCutIn, ani1 } = this.view;
    boxCutIn.visible = true;
    imgCutIn.skin = BattleRes.getCutInSkin(id);
    ani1.play(0);
    // The event hides the rest of the interface for the length of the cut-in, and its counterpart
    // below brings it back.
    EventManager.event(BattleEvent.EV_CHANGE_UI_VISIBLILY, false);
    await new Promise((resolve) => ani1.once(Events.COMPLETE, this, resolve));
    boxCutIn.visible = false;
    EventManager.event(BattleEvent.EV_CHANGE_UI_VISIBLILY, true);
  }

  private async playHitAni(skillId: number, realPos: number): Promise<void> {
    const effect = await BattleEffectAni.createAni(BattleRes.getSkillEffectUrl(skillId));
    const { x, y } = this.standOf(realPos);
    this.view.boxEffect.addChild(effect).pos(x + HIT.x, y + HIT.y);
    // Effects on the player's own side, positions 1 to SIDE_SIZE, are mirrored.
    if (realPos <= SIDE_SIZE) effect.scaleX = -1;
    await BattleEffectAni.playToLabel(effect, FighterLabel.HIT);
  }

  private async playHpChange(change: TargetChange): Promise<void> {
    const target = this.fighters.get(change.realPos);
    if (!target || !change.diffRoleAttr) return;
    const { diffBlood, bloodState } = change.diffRoleAttr;
    const { dead, reborn } = model.calDeadAndReborn(change);
    // Zero damage still counts as a hurt unless it was a miss: -30 plays the hurt, 0 with MISS
    // does not, and a gain such as +30 does not either.
    const isHurt = diffBlood <= 0 && bloodState !== BLOOD_STATE.MISS;
    // Hurt and bars run together, and a false entry counts as done. The fall starts after both, so
    // the bars are already empty by then.
    await Promise.all([isHurt && target.playHurt(), target.changeHp(change)]);
    if (dead) await target.playDead();
    if (reborn) target.playIdle();
  }

  private standOf(realPos: number): Sprite {
    // Positions count from 1 but the view's names from 0, so position 1 is fighter_0. The cast
    // lets one name stand for the type of all of them.
    return this.view[`fighter_${realPos - 1}` as 'fighter_0'];
  }

  private get ownFighters(): Fighter[] {
    return [...this.fighters].filter(([stand]) => stand <= SIDE_SIZE).map(([, fighter]) => fighter);
  }
}
