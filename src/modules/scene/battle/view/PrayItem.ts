import * as alert from '#clientCore/alert/alert';
import { getPraySkillIcon } from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { GlowFilter } from '#engine/GlowFilter';
import { timer } from '#engine/timer';
import { PrayItemUI } from '#ui/fight/PrayItemUI';

/** A press longer than this shows the prayer's description, and does not cast it. */
const TIP_DELAY = 200;
const TIP_MARGIN = 16;

const GLOW = new GlowFilter('#FFFF00', 10);

/** The button of one prayer. */
export class PrayItem extends viewOf(PrayItemUI) {
  private readonly skill: xls.Row<'SkillBase'> | null;
  private timeCd = 0;
  /** Whether the prayer has been ordered and waits for the player's turn. */
  private isCharging = false;
  private isPressed = false;

  constructor(
    readonly id: number,
    private readonly cast: () => void,
  ) {
    super();
    this.skill = xls.get('SkillBase').get(id);
    this.showCd(0);
    if (!this.skill) return;
    this.ico.skin = getPraySkillIcon(id);
    this.txtTip.text = this.skill.skillDesc;
    this.boxTip.height = this.txtTip.height + 2 * TIP_MARGIN;
    this.on(Events.MOUSE_DOWN, this, this.onPress);
    this.on(Events.MOUSE_UP, this, this.onRelease);
    this.on(Events.MOUSE_OUT, this, this.onRelease);
  }

  /** Shows the rounds until the prayer is ready. An ordered prayer glows until its waiting time begins. */
  showCd(rounds: number): void {
    const whole = Math.max(this.skill?.coolTime ?? 0, rounds);
    this.timeCd = rounds;
    this.spMask.visible = this.cdTime.visible = rounds > 0;
    if (rounds > 0 || whole === 0) this.showCharged(false);
    if (rounds === 0) return;
    this.cdTime.value = rounds;
    this.spMask.startAngle = -90 + (360 * (whole - rounds)) / whole;
  }

  showCharged(isCharged: boolean): void {
    this.isCharging = isCharged && this.timeCd === 0;
    this.ico.filters = this.isCharging ? [GLOW] : null;
  }

  /** Returns whether the prayer can be cast now. If not, shows the reason. */
  useSkill(anima: number): boolean {
    const refusal = this.refusal(anima);
    if (refusal) alert.showFWords(refusal);
    else this.isCharging = true;
    return !refusal;
  }

  private refusal(anima: number): string | undefined {
    const { skillCost, skillName } = this.skill!;
    if (this.timeCd > 0) return '技能冷却中';
    if (anima < skillCost.v2) return '祈愿值不足';
    return this.isCharging ? `${skillName}蓄力中，将在我方回合释放哦` : undefined;
  }

  private onPress(): void {
    this.isPressed = true;
    timer.once(TIP_DELAY, this, this.showTips);
  }

  private showTips(): void {
    this.boxTip.visible = true;
  }

  private onRelease(): void {
    if (!this.isPressed) return;
    this.isPressed = false;
    timer.clear(this, this.showTips);
    if (!this.boxTip.visible) this.cast();
    this.boxTip.visible = false;
  }
}
