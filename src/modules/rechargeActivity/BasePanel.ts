import { expectedRewards } from '#clientCore/data/expectedRewards';
import { type Item, rewardsOf } from '#clientCore/data/rewardsOf';
import { BaseModule } from '#core/base/BaseModule';
import type { Label } from '#engine/Label';
import type { Sprite } from '#engine/Sprite';
import { DAY } from '#rules/day';
import { secondsOfText } from '#rules/eventWindow';
import type { Activity } from '#rules/rechargeActivity';
import { type RechargeInfo, type Step, stepsOf } from './steps';

const [MINUTE, HOUR] = [60, 3600];

export type PanelView = Sprite & Record<'txtDay' | 'txtHour' | 'txtMinute', Label>;

/** The panel of an activity, with the time until it ends. */
export abstract class BasePanel<View extends PanelView = PanelView> extends BaseModule {
  protected steps: Step[] = [];
  protected rechargeInfo!: RechargeInfo;

  constructor(
    private readonly type: Activity,
    readonly view: View,
  ) {
    super();
    this.addChild(view);
  }

  /** Called each time the panel is shown, and after each claim. */
  override init(rechargeInfo: RechargeInfo): void {
    this.rechargeInfo = rechargeInfo;
    this.steps = stepsOf(this.type);
    this.refresh();
  }

  override addEventListeners(): void {
    this.everySecond(this.refreshTime);
  }

  /** Redraws everything that depends on `rechargeInfo`. */
  protected abstract refresh(): void;

  /**
   * Returns the rewards of a step: those that the player got, or, if they have not claimed the step, those that it
   * would bring now.
   */
  protected rewardsFor(step: Step, isClaimed: boolean): Item[] {
    const printed = rewardsOf(step);
    const isPrinted = isClaimed && !this.rechargeInfo.paidInPetals.includes(step.id);
    return isPrinted ? printed : expectedRewards(printed);
  }

  private refreshTime(now: number): void {
    const left = Math.max(0, secondsOfText(this.steps[0].closeDate) - now);
    this.view.txtDay.text = Math.floor(left / DAY);
    this.view.txtHour.text = Math.floor((left % DAY) / HOUR);
    this.view.txtMinute.text = Math.floor((left % HOUR) / MINUTE);
  }
}
