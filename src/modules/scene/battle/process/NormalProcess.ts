import { LayerManager } from '#clientCore/frame/LayerManager';
import { getSkillEffect } from '#core/res/pathConfig';
import { Tween } from '#engine/Tween';
import type { pb } from '#pb';
import { AnimationControl } from '../../animation/AnimationControl';
import { AnimationFactory } from '../../animation/AnimationFactory';
import { layers } from '../../map/layers';
import { type Skill, SkillType } from '../../skill/Skill';
import type { BoneFighter } from '../../unit/BoneFighter';
import { ActionEnum, CampEnum, EventEnum } from '../../unit/enums';
import { BattleConstant, type Spot } from '../BattleConstant';
import { FLASH } from '../BattleManager';
import { BaseProcess } from './BaseProcess';

/** The `behaviorType` of skills for which the attacker runs to the middle of the stage. */
const NEAR = 2;
/** The time of such a run in milliseconds. It is the same at every battle speed. */
const RUN_TIME = 200;

/** A fighter's skill that hits each target once. */
export class NormalProcess extends BaseProcess {
  private isLeadingIn = false;

  constructor(
    skill: Skill,
    action: pb.attack_result,
    private readonly attacker: BoneFighter,
  ) {
    super(skill, action);
  }

  override dispose(): void {
    super.dispose();
    this.endLeadIn();
  }

  /**
   * Whether effects are mirrored. They are drawn for attacks by the enemy, so those of the player's side are mirrored.
   */
  protected get isMirrored(): boolean {
    return this.attacker.campID === CampEnum.MY;
  }

  protected async start(): Promise<void> {
    const { attacker, skill } = this;
    if (skill.type === SkillType.ANGER) await this.leadIn();
    if (skill.config.behaviorType === NEAR) {
      const { x, y } = BattleConstant.midPoint;
      attacker.isAway = true;
      await this.runTo({ x: x + LayerManager.OFFSET, y });
    }
    const isSpecial = skill.type !== SkillType.NORMAL && attacker.checkAttack2();
    const attack = isSpecial ? ActionEnum.ATTACK_2 : ActionEnum.ATTACK_1;
    await this.waitUnlessDisposed(new Promise<void>((struck) => attacker.playAction(attack, struck)));
    attacker.anger = this.action.curAnger;
    this.reportPrayerPoints();
  }

  protected async showEffect(): Promise<void> {
    const { effectIdx } = this.skill.config;
    const hits = this.targets.map(({ fighter }) =>
      this.playToLabel(EventEnum.HIT, effectIdx, fighter, this.isMirrored),
    );
    await Promise.all(hits);
    this.showHurts();
  }

  protected override async over(): Promise<void> {
    const { attacker } = this;
    if (!attacker.isAway) return;
    await this.runTo(attacker.home);
    attacker.goHome();
    attacker.playAction(ActionEnum.IDLE);
  }

  private runTo({ x, y }: Spot): Promise<void> {
    this.attacker.playAction(ActionEnum.MOVE);
    return this.waitUnlessDisposed(Tween.run<Spot>(this.attacker, { x, y }, RUN_TIME));
  }

  /** Freezes and darkens the battle while a flash lights the attacker. */
  private async leadIn(): Promise<void> {
    this.isLeadingIn = true;
    AnimationControl.ins.freeze.take(this);
    await this.waitUnlessDisposed(layers.cover.showBlack());
    await this.waitUnlessDisposed(
      new Promise<void>((over) =>
        this.addEffect(AnimationFactory.getBoneEffect(getSkillEffect(FLASH), false, over), this.attacker),
      ),
    );
    this.endLeadIn();
  }

  private endLeadIn(): void {
    if (!this.isLeadingIn) return;
    this.isLeadingIn = false;
    layers.cover.hideBlack();
    AnimationControl.ins.freeze.release(this);
  }
}
