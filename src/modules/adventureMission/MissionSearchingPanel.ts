/*
 * Shows the team that a plan points to. show stores the plan, sets the parts that depend on the
 * team's state, draws the log and then calls followTime, which can be called again later to
 * refresh the figures that change with time. The plan supplies the map and the team's number,
 * while state and times are read from the manager at each access.
 */
import { AdventureMissonManager } from '#clientCore/adventure/AdventureMissonManager';
import { TEAM_STATE, type TeamInfo } from '#clientCore/adventure/TeamInfo';
import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { setActionKey } from '#core/component/busy';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { finishCost } from '#rules/adventureMission';
import { LOG_LINES, SearchingPanelUI } from '#ui/adventureMission/SearchingPanelUI';
import { showIcon } from './cells';
import { logLine } from './logLine';
import type { Plan } from './MissionPreparePanel';

const FINDS_MARGIN = 14;

/** The panel for a team that is away or has returned: its remaining time, its log, and the items that it has found. */
export class MissionSearchingPanel extends viewOf(SearchingPanelUI) {
  private readonly missions = AdventureMissonManager.instance;
  private plan!: Plan;
  private readonly finds = this.bindList(this.listReward, {
    render: (cell, id: number) => showIcon(cell, id),
  });
  private readonly log = this.bindList(this.listLog, {
    render: ({ txt }, entry: pb.explore_log) =>
      (txt.innerHTML = logLine(entry, this.plan.map, this.team.srvData.startTime)),
  });

  constructor() {
    super();
    this.imgLeaf.skin = ItemsInfo.getItemIconUrl(MoneyManager.LEAF_MONEY_ID);
    this.onDeliberateClick(this.btnGiveUp, () => this.missions.giveUpExplore(this.plan.team));
    this.onDeliberateClick(this.btnCompleteNow, this.completeNow);
    this.onClick(this.btnGetReward, () => this.missions.getExploreReward(this.plan.team));
  }

  show(plan: Plan): void {
    // This comes first, because the team getter and the log's render function both read the plan.
    this.plan = plan;
    for (const button of [this.btnGiveUp, this.btnCompleteNow, this.btnGetReward])
      setActionKey(button, plan.team);
    const isAway = this.team.state === TEAM_STATE.WORKING;
    this.txtMapName.text = plan.map.map;
    this.boxSearching.visible = isAway;
    this.imgBox.visible = this.btnGetReward.visible = !isAway;
    // Drawn here without the test in followTime: another team may have just as many due entries,
    // and a comparison of counts would then keep the old team's log.
    this.showLog();
    this.followTime();
  }

  /**
   * Updates the time and the price. Redraws the log only when a new entry is due, so that the log does not scroll while
   * the player reads.
   */
  followTime(): void {
    const { restTime } = this.team;
    this.txtRestTime.text = StringUtils.getDateStr(restTime);
    this.txtCost.text = `x${finishCost(restTime)}`;
    // With entries at 10, 50 and 90, two are due at a useTime of 60. At 90 the count becomes 3 and
    // the log is drawn again.
    if (this.dueEntries().length !== this.log.length) this.showLog();
  }

  private get team(): TeamInfo {
    return this.missions.teamsInfo[this.plan.team];
  }

  private dueEntries(): pb.explore_log[] {
    const { srvData, useTime, state } = this.team;
    // The time of an entry counts from the start of the trip, as useTime does. A team that has
    // finished gets all its entries, whatever their times.
    return srvData.logLists.filter(({ time }) => time <= useTime || state === TEAM_STATE.COMPLETE);
  }

  private showLog(): void {
    const entries = this.dueEntries();
    this.log.array = entries;
    // Brings the last LOG_LINES entries into view. With fewer entries the difference is negative,
    // so the list starts at 0.
    this.log.scrollTo(Math.max(0, entries.length - LOG_LINES));
    // An entry without an award gives an empty array, which flatMap drops.
    this.finds.array = entries.flatMap(({ awardInfo }) => awardInfo?.itemId ?? []);
    this.boxReward.visible = this.finds.length > 0;
    this.imgRewardBg.width = this.finds.x + this.finds.width + FINDS_MARGIN;
  }

  private completeNow(): Promise<void> | undefined {
    // The price is worked out again at the tap, so it does not depend on when txtCost was last
    // refreshed.
    const { restTime } = this.team;
    return alert.useLeaf(finishCost(restTime), () => this.missions.comleteExplore(this.plan.team));
  }
}
