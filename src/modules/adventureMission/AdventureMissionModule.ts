/*
 * Runs the exploration screen around one plan: a team, a map, the roles and the hours.
 * `selectTeam` finds the map for a team, and `beginPlan` makes the new plan and redraws everything
 * from it. Later role picks change that plan, while updates from the server either keep it or
 * replace it. `showTeam` hands the plan to the preparing panel while the team waits, and otherwise
 * to the searching panel. A timer keeps the tabs and the log of a working team up to date.
 */
import { AdventureManager } from '#clientCore/adventure/AdventureManager';
import { AdventureMissonManager } from '#clientCore/adventure/AdventureMissonManager';
import { TEAM_STATE, type TeamInfo } from '#clientCore/adventure/TeamInfo';
import * as alert from '#clientCore/alert/alert';
import { RoleManager } from '#clientCore/data/RoleManager';
import { globalEvent } from '#core/event/globalEvent';
import { pendingSettled } from '#core/net/pendingWork';
import { getMissonBigMap } from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { List } from '#engine/List';
import { Rectangle } from '#engine/Rectangle';
import { timer } from '#engine/timer';
import { ANY_ELEMENT, type ExploreMap, HOURS } from '#rules/adventureMission';
import { CHAPTERS } from '#rules/stage';
import { adventureMissionModuleUI, MAP_LIST } from '#ui/adventureMission/adventureMissionModuleUI';
import { showTab } from './cells';
import { MiniMapRender } from './MiniMapRender';
import { MissionPreparePanel, type Plan } from './MissionPreparePanel';
import { MissionSearchingPanel } from './MissionSearchingPanel';
import { RoleStand } from './RoleStand';

const REFRESH_MS = 400;

/** The exploration teams: the player sends them out, follows their logs and collects what they found. */
export class AdventureMissionModule extends viewOf(adventureMissionModuleUI) {
  private readonly missions = AdventureMissonManager.instance;
  /**
   * A stand's position here is also its place in `roleIds` and in the map's `classRequire`.
   */
  private readonly stands = [this.role_0, this.role_1, this.role_2].map((view) => new RoleStand(view));
  readonly preparePanel = this.addChild(new MissionPreparePanel());
  readonly searchingPanel = this.addChild(new MissionSearchingPanel());
  /**
   * The team that is shown, with the player's choices for it. A change of the team or the map replaces this object, so
   * that a role picked for the old plan is ignored.
   */
  private plan!: Plan;
  /** The state of the chosen team when it was last drawn. */
  private state: number = TEAM_STATE.WAIT_SET;
  /**
   * `render` reads `plan`, so the list gets its teams from `showLists`, once the first plan
   * exists. A tap on the chosen tab is ignored, as it would throw away the player's choices.
   */
  private readonly tabs = this.bindList(this.listTeam, {
    render: (tab, team: TeamInfo, index) => showTab(tab, team, index, index === this.plan.team),
    onTap: (_team, _tab, index) => index !== this.plan.team && this.selectTeam(index),
  });
  /**
   * Another map means a new plan for the same team, so the roles and hours picked before are
   * dropped.
   */
  readonly listMap = this.bindList(this.makeMapList(), {
    render: (cell, map: ExploreMap) => cell.setInfo(map, map === this.plan.map),
    onTap: (map, cell) => cell.canChoose && map !== this.plan.map && this.beginPlan(this.plan.team, map),
  });

  override init(): void {
    this.addPreLoad(this.missions.initXlsAndSrvData());
    this.addPreLoad(RoleManager.instance.initXml());
  }

  override seqPreLoad(): Promise<void> {
    return AdventureManager.instance.updateAllByType(CHAPTERS.MAIN_STORY);
  }

  override onPreloadOver(): void {
    // The land scrolls beyond the edges of its box, and the clip area hides what sticks out.
    this.boxMap.clipArea = new Rectangle(0, 0, this.boxMap.width, this.boxMap.height);
    this.selectTeam(0);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    for (const [place, { view }] of this.stands.entries()) this.onClick(view, () => this.onStandClick(place));
    this.onEvent(globalEvent.ADVMISSION_TEAM_UPDATE, this.onTeamUpdate);
    this.onEvent('reconnected', () => this.missions.catchUp());
    timer.loop(REFRESH_MS, this, this.followTime);
  }

  protected override closeOver(): void {
    this.missions.cancleTimer();
  }

  // ---- choices

  private selectTeam(team: number): void {
    // A waiting team is offered the first map that no team is exploring, and any other team gets
    // the map it was sent to. The `!` below relies on a free map being left while a team waits.
    const { state, srvData } = this.missions.teamsInfo[team];
    const maps = xls.get('exploreBase');
    const isFree = ({ id }: ExploreMap) => !this.missions.getTeamInfoByExploreId(id);
    const map = state === TEAM_STATE.WAIT_SET ? maps.getValues().find(isFree) : maps.get(srvData.exploreId);
    this.beginPlan(team, map!);
  }

  private beginPlan(team: number, map: ExploreMap): void {
    const { state, srvData } = this.missions.teamsInfo[team];
    // Places without a role get 0, the id for none: a record of [12] becomes [12, 0, 0].
    const roleIds = this.stands.map((_, place) => srvData.roleId[place] ?? 0);
    // The plan and the state are set before anything is drawn, because the lists and panels read
    // both.
    this.plan = { team, map, roleIds, hours: HOURS.least };
    this.state = state;
    this.showLists();
    this.showTeam();
    this.showLand();
  }

  /** Redraws the screen after a change to any team. Keeps the player's choices as far as they are still possible. */
  private onTeamUpdate(): void {
    const { plan, state, missions } = this;
    const isWaiting = state === TEAM_STATE.WAIT_SET;
    // `state` is from the last drawing, so a difference means that the team has moved on, for
    // example from waiting to working.
    const hasChanged = missions.teamsInfo[plan.team].state !== state;
    // The plan is also given up when another team has taken its map, since the map is then no
    // longer free.
    if (hasChanged || (isWaiting && missions.getTeamInfoByExploreId(plan.map.id))) {
      this.selectTeam(plan.team);
      return;
    }
    this.showLists();
    // The same ids go through `setRoles` once more, which empties the places of roles that have
    // become busy. The map and the hours stay.
    if (isWaiting) this.setRoles(plan.roleIds);
  }

  private async onStandClick(place: number): Promise<void> {
    // Until the reply about the last team, its roles do not count as busy.
    await this.wait(pendingSettled());
    void this.pickRole(place);
  }

  private async pickRole(place: number): Promise<void> {
    // Only a waiting team can change its roles; at other times a tap on a stand does nothing.
    if (this.state !== TEAM_STATE.WAIT_SET) return;
    const { plan } = this;
    const roles = RoleManager.instance;
    const element = plan.map.classRequire[place];
    // For place 2 of [5, 0, 9] this is [5]. The role on the tapped place is not excluded, so it
    // can be the one selected at first.
    const others = plan.roleIds.filter((id, at) => id !== 0 && at !== place);
    const list = (element === ANY_ELEMENT ? roles.getAllRoles() : roles.getRolesByIdentity(element))
      .filter(({ id, isLead }) => !isLead && !others.includes(id) && !this.isBusy(id))
      .map(({ id }) => id);
    if (list.length === 0) {
      alert.showFWords('没有对应属性可用的角色!');
      return;
    }
    const request = { list, initSelectId: plan.roleIds[place], mustSelect: true, filterIds: others };
    const picked = await this.wait(roles.openRoleSelect(request));
    // `roleIds` is read after the wait, so a place that an update has emptied in the meantime
    // stays empty. `with` returns a new array.
    if (plan === this.plan && picked !== undefined) this.setRoles(plan.roleIds.with(place, picked));
  }

  /**
   * Checks every id again, because a role may have become busy while the choice was open: [5, 7,
   * 0] with 7 busy becomes [5, 0, 0].
   */
  private setRoles(roleIds: readonly number[]): void {
    this.plan.roleIds = roleIds.map((id) => (this.isBusy(id) ? 0 : id));
    this.showTeam();
  }

  /**
   * Looks only at the records of the teams. Roles that are merely picked in the plan are not busy,
   * which is why `pickRole` excludes them separately.
   */
  private isBusy(roleId: number): boolean {
    return this.missions.teamsInfo.some(({ srvData }) => srvData.roleId.includes(roleId));
  }

  // ---- drawing

  private makeMapList(): List<MiniMapRender> {
    return this.boxMaps.addChild(
      Object.assign(new List<MiniMapRender>(), MAP_LIST, { itemRender: MiniMapRender }),
    );
  }

  private showLists(): void {
    this.tabs.array = this.missions.teamsInfo;
    this.listMap.array = xls.get('exploreBase').getValues();
  }

  private showTeam(): void {
    const { plan, state } = this;
    const isWaiting = state === TEAM_STATE.WAIT_SET;
    // The state is used directly as the frame number, so the frames of `teamPos` have to follow
    // the values of `TEAM_STATE`.
    this.teamPos.gotoAndStop(state);
    for (const [place, stand] of this.stands.entries())
      stand.show(plan.roleIds[place], plan.map.classRequire[place], state);
    this.boxMaps.visible = this.preparePanel.visible = isWaiting;
    this.searchingPanel.visible = !isWaiting;
    (isWaiting ? this.preparePanel : this.searchingPanel).show(plan);
  }

  private showLand(): void {
    const { imgMap, imgMapCopy } = this;
    imgMap.skin = imgMapCopy.skin = getMissonBigMap(this.plan.map.id);
    // Starts the new land at its left edge instead of at the offset of the one before.
    this.placeLand(0);
    // The loop has to be cleared as well as started; otherwise the land would go on moving after a
    // change from a working team to a waiting one.
    if (this.state === TEAM_STATE.WORKING) timer.frameLoop(1, this, this.scrollLand);
    else timer.clear(this, this.scrollLand);
  }

  private scrollLand(): void {
    this.placeLand(this.imgMap.x - 1);
  }

  /** The second picture overlaps the first by one pixel, which hides the seam. */
  private placeLand(x: number): void {
    // With a width of 1000 the length is 999. At -998 the copy stands at 1; one step later the
    // remainder is 0, and the first picture takes the place the copy would have reached, so the
    // jump is not seen.
    const length = this.imgMap.width - 1;
    this.imgMap.x = x % length;
    this.imgMapCopy.x = this.imgMap.x + length;
  }

  private followTime(): void {
    // The tabs show all teams, so one working team is enough to refresh them. The log belongs to
    // the chosen team alone and follows only its state.
    if (this.missions.teamsInfo.some(({ state }) => state === TEAM_STATE.WORKING)) this.tabs.refresh();
    if (this.state === TEAM_STATE.WORKING) this.searchingPanel.followTime();
  }
}
