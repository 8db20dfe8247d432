/*
 * Runs the monthly sign-in: signing today, making up missed days, and extra rewards for certain
 * numbers of signed days. The claims go through `act`, which passes the current status to
 * `signIn`, `makeUp` or `claimMilestone`; these edit it in place after the reply. `act` then calls
 * `catchUp`, which reloads a status that is not from today and redraws. `statusDay` therefore
 * decides whether a tap may claim at all.
 */
import { showItem, showItems } from '#clientCore/alert/itemViews';
import { expectedRewards } from '#clientCore/data/expectedRewards';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { bySex, toItems } from '#clientCore/data/rewardsOf';
import { followScroll } from '#core/component/followScroll';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { MILESTONE_COLUMNS, type Milestone, makeUpPrice, RED_POINT, SPECIAL_DAY } from '#rules/activity';
import { dayOf } from '#rules/day';
import { HEART_PETALS } from '#rules/item';
import { DailyLoginPanel2UI } from '#ui/activity/panel/DailyLoginPanel2UI';
import type { DailyLoginRenderUI } from '#ui/activity/render/DailyLoginRenderUI';
import type { DaysRewardUI } from '#ui/activity/render/DaysRewardUI';
import { received } from './rewards';

type Status = pb.sc_get_sign_in_reward_status;

/**
 * A function, not a constant, because the panel can stay open past midnight.
 */
const today = () => dayOf(serverTime());
const settings = () => xls.get('global').get(1)!;

export class SigninPanel extends viewOf(DailyLoginPanel2UI) {
  private status = new pb.sc_get_sign_in_reward_status();
  /**
   * The day on which `status` was loaded. Undefined after a failed claim, as the server may have counted that claim all
   * the same.
   */
  private statusDay?: number;
  private readonly days = this.bindList(this.list, { render: this.showDay });
  private readonly milestones = this.bindList(this.listDay, {
    render: this.showMilestone,
    taps: { btnGet: (days) => this.act((status) => claimMilestone(status, days)) },
  });

  override init(): void {
    this.addPreLoad(xls.load('signin'));
    this.addPreLoad(this.loadStatus());
  }

  override onPreloadOver(): void {
    this.updateView();
    followScroll(this.list, this.imgProgress, this.imgBar);
    this.list.scrollBar?.on(Events.CHANGE, this, this.onScrollChange);
    // Brings the latest signed days into view. With 12 signed days and room for 5 it scrolls to
    // index 7; with fewer than 5 signed days the negative result becomes 0.
    this.list.scrollTo(Math.max(0, this.status.hasSignedDays - this.list.repeatX));
    // Sets the arrows once directly, so that they do not depend on the scroll above sending a
    // change event.
    this.onScrollChange();
  }

  override addEventListeners(): void {
    this.onClick(this.btnSign, () => this.act(signIn));
    this.onDeliberateClick(this.btnResign, () => this.act(makeUp));
    // Reload at midnight. The player cannot do it with a tap if yesterday's button is disabled.
    let lastSeen = this.statusDay;
    this.everySecond(() => {
      if (today() === lastSeen) return;
      // Set before the reload starts, so a slow or failed reload is not started again every
      // second.
      lastSeen = today();
      void this.catchUp();
    });
  }

  private async loadStatus(): Promise<void> {
    // Taken before the request. If midnight passes while it is under way, the status keeps the old
    // day and the next `catchUp` loads it again.
    const day = today();
    this.status = await net.sendAndWait(new pb.cs_get_sign_in_reward_status());
    this.statusDay = day;
  }

  /** Redraws the panel. Loads the status first if it may be out of date. */
  private async catchUp(): Promise<void> {
    // Also true when `statusDay` is undefined, so a failed claim leads to a reload here.
    if (this.statusDay !== today()) await this.wait(this.loadStatus());
    this.updateView();
  }

  /**
   * Sends the claim only if the status is from today. After midnight, or after a claim without a reply, the tap only
   * reloads the status: the server may have counted that claim, and the next one would cost more than the button shows.
   */
  private async act(claim: (status: Status) => Promise<void>): Promise<void> {
    // The claim's error is swallowed on purpose: clearing `statusDay` makes the `catchUp` below
    // fetch what the server really recorded.
    if (this.statusDay === today())
      await this.wait(claim(this.status).catch(() => (this.statusDay = undefined)));
    await this.catchUp();
  }

  private updateView(): void {
    const { signed, hasSignedDays, canSignInDays } = this.status;
    // Server time is in seconds, while `Date` takes milliseconds.
    const now = new Date(serverTime() * 1000);
    const month = now.getMonth() + 1;
    // `month` counts from 1, so as a `Date` month it names the following one, and day 0 of that is
    // the last day of this one. For February 2024, `new Date(2024, 2, 0)` is the 29th. December
    // rolls over in the same way and gives 31.
    const lastDay = new Date(now.getFullYear(), month, 0).getDate();
    this.txtMonth.value = String(month);
    this.txtDay.text = hasSignedDays;
    // Making up is offered only after today's sign-in and while days are left to sign. Otherwise
    // the sign-in button takes its place, disabled if today is already signed.
    this.boxResign.visible = signed !== 0 && canSignInDays > 0;
    this.btnSign.visible = !this.boxResign.visible;
    this.btnSign.disabled = signed !== 0;
    this.days.array = xls
      .get('signin')
      .getValues()
      .filter((row) => row.month === month && row.day <= lastDay);
    this.milestones.array = SPECIAL_DAY;
    this.showPrice();
  }

  private showPrice(): void {
    const card = settings().retroactive.v1;
    // A make-up card is used first, at a price of 1. Without one the price is in leaves and
    // depends on `coinAdd`, which each make-up updates.
    const [coin, price] =
      ItemsInfo.getItemNum(card) > 0
        ? [card, 1]
        : [MoneyManager.LEAF_MONEY_ID, makeUpPrice(settings(), this.status.coinAdd)];
    this.imgResignCoin.skin = ItemsInfo.getItemIconUrl(coin);
    this.txtResignCost.text = `x${price}`;
    this.btnResign.disabled = ItemsInfo.getItemNum(coin) < price;
  }

  private showDay(cell: ViewOf<typeof DailyLoginRenderUI>, row: xls.Row<'signin'>): void {
    const rewards = toItems([bySex(row.femaleAward, row.maleAward)]);
    // Compares with the number of signed days, not with the date. With 10 signed days, day 12 is 2
    // ahead, and 0 or less means already received.
    const ahead = row.day - this.status.hasSignedDays;
    // A received day shows the table's reward unless it was paid in petals. That case and future
    // days go through `expectedRewards`.
    const isPrinted = ahead <= 0 && !this.status.paidInPetals.includes(row.day);
    const [{ id, cnt }] = isPrinted ? rewards : expectedRewards(rewards);
    showItem(cell.mcReward, id, cnt);
    cell.txtDay.text = row.day;
    cell.imgDark.visible = ahead <= 0;
    cell.imgTomorrow.visible = ahead === 1;
    // With 3 days left to sign, the cells 2 and 3 ahead get this mark; the one directly ahead has
    // `imgTomorrow` instead.
    cell.imgReSign.visible = ahead > 1 && ahead <= this.status.canSignInDays;
    cell.imgDouble.visible = row.double === 1 && ahead > 0;
    // Adding the cell to its parent again moves it to the end of the children, so it is drawn
    // above its neighbours.
    if (ahead === 1) cell.parent?.addChild(cell);
  }

  private showMilestone(cell: ViewOf<typeof DaysRewardUI>, days: Milestone): void {
    showItems(cell.list, toItems(settings()[MILESTONE_COLUMNS[days]]), { tip: false });
    cell.txtDay.text = `${days}天`;
    cell.imgGet.visible = this.status.daysSign.includes(days);
    cell.btnGet.visible = !cell.imgGet.visible;
    cell.btnGet.disabled = this.status.hasSignedDays < days;
  }

  private onScrollChange(): void {
    // The arrows show whether there is more to see in each direction; at either end of the range
    // one of them is hidden.
    const { value, max } = this.list.scrollBar!;
    this.imgTop.visible = value > 0;
    this.imBot.visible = value < max;
  }
}

async function signIn(status: Status): Promise<void> {
  const { rewardInfo } = await net.sendAndWait(new pb.cs_user_sign_in());
  status.signed = 1;
  countDay(status, rewardInfo);
}

/**
 * The reply's `coinAdd` sets the price of the next make-up. `signed` stays as it is, as this is
 * not today's sign-in.
 */
async function makeUp(status: Status): Promise<void> {
  const { rewardInfo, coinAdd } = await net.sendAndWait(new pb.cs_user_add_sign());
  status.coinAdd = coinAdd;
  countDay(status, rewardInfo);
}

function countDay(status: Status, reward: readonly pb.Item[]): void {
  // Must come before the petals check, which records the new day's number: going from 4 to 5
  // signed days pushes 5.
  status.hasSignedDays++;
  status.canSignInDays--;
  if (reward.every(({ id }) => id === HEART_PETALS)) status.paidInPetals.push(status.hasSignedDays);
  received(reward, RED_POINT.SIGN_IN);
}

async function claimMilestone(status: Status, days: Milestone): Promise<void> {
  const { rewardInfo } = await net.sendAndWait(new pb.cs_get_user_days_sign_reward({ days }));
  status.daysSign = [...status.daysSign, days];
  received(rewardInfo, RED_POINT.SIGN_IN);
}
