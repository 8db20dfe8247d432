import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { EXPLORE_OPT, FINDS_WAIT } from '#rules/adventureMission';
import { TeamInfo } from './TeamInfo';

const TABLES = ['chapterBase', 'exploreBase', 'stageBase', 'teamLog'] as const;

/**
 * The four exploration teams. They are loaded each time their screen opens, and their countdown runs until it closes.
 */
export class AdventureMissonManager {
  static readonly instance = new AdventureMissonManager();
  /** Text shown for each team while it is locked. */
  readonly UNLOCK_STRING = ['', '完成探索者成就后开启', '成为奇妙Mossel后开启', '成为至尊Mossel后开启'];
  /** The teams. In requests, each team is identified by its index in this array. */
  teamsInfo: TeamInfo[] = [];
  private visit = 0;

  async initXlsAndSrvData(): Promise<void> {
    const visit = ++this.visit;
    await Promise.all(TABLES.map((table) => xls.load(table)));
    await this.loadTeams();
    if (visit === this.visit) timer.loop(1000, this, this.countDown);
  }

  /** Reloads the teams after a lost connection, and updates the open screen. */
  async catchUp(): Promise<void> {
    await this.loadTeams();
    EventManager.event(globalEvent.ADVMISSION_TEAM_UPDATE);
  }

  cancleTimer(): void {
    this.visit++;
    timer.clear(this, this.countDown);
  }

  getTeamInfoByExploreId(mapId: number): TeamInfo | undefined {
    return this.teamsInfo.find(({ srvData }) => srvData.exploreId === mapId);
  }

  async beginExplore(plan: {
    exploreId: number;
    team: number;
    time: number;
    roleId: number[];
  }): Promise<void> {
    const { teamInfo } = await net.sendAndWait(new pb.cs_begin_explore_chapter(plan));
    this.update(plan.team, teamInfo!);
  }

  giveUpExplore(team: number): Promise<void> {
    return this.endEarly(EXPLORE_OPT.GIVE_UP, team);
  }

  /** Ends an exploration at once. This costs leaves (a currency). Callers check first whether the player has enough. */
  comleteExplore(team: number): Promise<void> {
    return this.endEarly(EXPLORE_OPT.FINISH_NOW, team);
  }

  async getExploreReward(team: number): Promise<void> {
    const { teamInfo, awardInfo } = await net.sendAndWait(new pb.cs_get_explore_award({ team }));
    if (awardInfo.length > 0) alert.showReward(GoodsInfo.createArray(awardInfo), '获得奖励！');
    else alert.showFWords('小队平安回来了，这次没有收获');
    this.update(team, teamInfo!);
    void RedPoint.reqRedPointRefresh(FINDS_WAIT);
  }

  private async loadTeams(): Promise<void> {
    const { visit } = this;
    const { teamInfo } = await net.sendAndWait(new pb.cs_get_all_explore_team());
    if (visit === this.visit)
      this.teamsInfo = teamInfo.map((record, position) => new TeamInfo(record, position));
  }

  private async endEarly(type: number, team: number): Promise<void> {
    const { teamInfo } = await net.sendAndWait(new pb.cs_explore_chapter_opt({ type, team }));
    this.update(team, teamInfo!);
  }

  private update(team: number, record: pb.explore_team): void {
    this.teamsInfo[team].setSrvData(record);
    EventManager.event(globalEvent.ADVMISSION_TEAM_UPDATE);
  }

  private countDown(): void {
    const returned = this.teamsInfo.filter((team) => team.countDown());
    if (returned.length > 0) EventManager.event(globalEvent.ADVMISSION_TEAM_UPDATE);
  }
}
