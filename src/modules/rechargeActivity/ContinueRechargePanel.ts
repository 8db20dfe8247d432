/*
 * Draws five day cards and the reward of the selected day, with one button that either claims or
 * sends the player off to pay. The selection is the tapped day or, before any tap, the latest day
 * reached. A tap stores the day and redraws, while new recharge info arrives through init and
 * leaves the tapped day as it was.
 */
import { showItems } from '#clientCore/alert/itemViews';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { setActionKey } from '#core/component/busy';
import { getBit } from '#core/util/bits';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { GlowFilter } from '#engine/GlowFilter';
import { ACTIVITY, DAILY_PAYMENT } from '#rules/rechargeActivity';
import { ContinueRechargePanelUI } from '#ui/rechargeActivity/panel/ContinueRechargePanelUI';
import { BasePanel } from './BasePanel';
import { getReward } from './steps';

/**
 * The days count from 1, as in the names of the view's parts, but `steps` counts from 0: day 3
 * uses steps[2].
 */
const DAYS = [1, 2, 3, 4, 5] as const;
type Day = (typeof DAYS)[number];

const GLOW = new GlowFilter(0xffff00, 10);

/** A reward for each of five days on which the player pays enough. */
export class ContinueRechargePanel extends BasePanel<ViewOf<typeof ContinueRechargePanelUI>> {
  /** The day that the player has tapped. */
  private tapped?: Day;

  constructor() {
    super(ACTIVITY.SEQUENCE, new (viewOf(ContinueRechargePanelUI))());
    this.onClick(this.view.btnGetReward, this.onGetRewardClick);
    for (const day of DAYS) this.onClick(this.view[`btnDay_${day}`], () => this.onDaySelect(day));
  }

  private get today(): number {
    return this.rechargeInfo.sequencePayCurDay;
  }

  private get selected(): Day {
    // With today at 3 this gives 3, and with today at 7 it gives 5. If no day has been reached,
    // the first card is selected.
    return this.tapped ?? DAYS.findLast((day) => day <= this.today) ?? DAYS[0];
  }

  /**
   * Applies to today alone: an earlier day is left to the claim, and a later one is locked.
   */
  private get lacksPayment(): boolean {
    return this.selected === this.today && this.rechargeInfo.dailySequencePayCnt < DAILY_PAYMENT;
  }

  protected override refresh(): void {
    for (const day of DAYS) this.showDay(day);
    this.showReward();
  }

  private onDaySelect(day: Day): void {
    this.tapped = day;
    this.refresh();
  }

  /** Draws the card of a day. A day in the future is grey unless it is selected. */
  private showDay(day: Day): void {
    const { view } = this;
    const [card, word] = [view[`btnDay_${day}`], view[`imgDay_${day}`]];
    const isLocked = day > this.today;
    const isSelected = day === this.selected;
    const look = isLocked && !isSelected ? 'lock' : 'open';
    card.skin = `rechargeActivity/${look}_${day}_${LocalInfo.sex}.png`;
    word.skin = `rechargeActivity/${look}Word_${day}.png`;
    // A selected future day gets the open look but keeps its lock and its word.
    word.visible = view[`imgLock_${day}`].visible = isLocked;
    card.filters = isSelected ? [GLOW] : [];
    // Adding the card to its own parent again puts it last among the children, so that it lies
    // over its neighbours.
    if (isSelected) card.parent!.addChild(card);
  }

  private showReward(): void {
    const { btnGetReward, mcRewardGetState, rewardDetailList } = this.view;
    // Takes the day number itself as the bit, unlike the index into `steps` below.
    const isClaimed = getBit(this.rechargeInfo.sequencePayStatus, this.selected) === 1;
    const isLocked = this.selected > this.today;
    const action = this.lacksPayment ? 'commonBtn/T_y_chongzhi.png' : 'commonBtn/s_y_Reward.png';
    // The lock outranks the other two labels, and the button is then disabled, so a future day
    // cannot be claimed from here.
    btnGetReward.fontSkin = isLocked ? 'commonBtn/s_y_back tomorrow.png' : action;
    btnGetReward.disabled = isLocked;
    btnGetReward.visible = !isClaimed;
    setActionKey(btnGetReward, this.selected);
    mcRewardGetState.visible = isClaimed;
    const rewards = this.rewardsFor(this.steps[this.selected - 1], isClaimed);
    showItems(rewardDetailList, rewards, { showName: true });
  }

  private onGetRewardClick(): Promise<void> | undefined {
    // While today's payment is short, no claim is sent and the window closes instead.
    if (!this.lacksPayment) return getReward(this.steps[this.selected - 1]);
    ModuleManager.closeModuleByName('rechargeActivity', 'moneyShop.MoneyShopModule');
  }
}
