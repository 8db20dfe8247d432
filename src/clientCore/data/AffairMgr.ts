import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { type DateRow, wayBack } from '#rules/date';
import { AffairInfo } from './AffairInfo';

export const STAGE_STATUS = { AHEAD: 0, CURRENT: 1, PASSED: 2 } as const;

/**
 * Stores the dates (meetings) with roles and the player's progress in them. Fires AFFAIR_UPDATE when the server reports
 * a change.
 */
export class AffairMgr {
  static readonly ins = new AffairMgr();
  /** Index of the selected role in the bond screen's list. The screen selects it again after a battle or a game. */
  currentSel = -1;
  private ready?: Promise<void>;
  private _dateMap = new HashMap<DateRow[]>();
  /** Progress by role id, then by date id. Only unlocked dates have an entry. */
  private readonly _srvDateMap = new HashMap<HashMap<AffairInfo>>();
  /**
   * Roles whose dates have all been loaded. Messages from the server report one date only, so they add no role here.
   */
  private readonly listedRoles = new Set<number>();

  /** Loads the tables once. If that has failed, the next call tries again. */
  setup(): Promise<void> {
    this.ready ??= this.load().catch((reason) => {
      this.ready = undefined;
      throw reason;
    });
    return this.ready;
  }

  getDateInfo(roleId: number): DateRow[] | null {
    return this._dateMap.get(roleId);
  }

  /** Loads the player's progress with a role, unless it is already known. */
  async reqDateInfo(roleId: number): Promise<void> {
    if (this.listedRoles.has(roleId)) return;
    const { engageInfo } = await net.sendAndWait(new pb.cs_get_engagement_info({ roleId }));
    for (const engagement of engageInfo) this.updateSrvMap(roleId, engagement);
    if (engageInfo.length > 0) this.listedRoles.add(roleId);
  }

  getSrvDateInfo(roleId: number, dateId: number): AffairInfo | null {
    return this._srvDateMap.get(roleId)?.get(dateId) ?? null;
  }

  checkChaperUnlock(roleId: number, dateId: number): boolean {
    return this.getSrvDateInfo(roleId, dateId) !== null;
  }

  checkStageComplete(roleId: number, dateId: number, stageId: number): boolean {
    return this.getStageStatus(roleId, dateId, stageId) === STAGE_STATUS.PASSED;
  }

  getStageStatus(roleId: number, dateId: number, stageId: number): number {
    const info = this.getSrvDateInfo(roleId, dateId);
    if (info?.checkPass(stageId)) return STAGE_STATUS.PASSED;
    return info?.currentStageId === stageId ? STAGE_STATUS.CURRENT : STAGE_STATUS.AHEAD;
  }

  private async load(): Promise<void> {
    await Promise.all([xls.load('date'), xls.load('dateStage')]);
    this._dateMap = groupBy(xls.get('date').getValues(), ({ roleId }) => roleId);
    net.listen(pb.sc_engagement_notify, this, this.synSrvMap);
    // Messages may have been lost while there was no connection, so load everything again.
    EventManager.on('reconnected', this, () => this.listedRoles.clear());
  }

  private updateSrvMap(roleId: number, { id, stageId, nextId }: pb.Engagement): void {
    const records = this._srvDateMap.get(roleId) ?? new HashMap<AffairInfo>();
    this._srvDateMap.add(roleId, records);
    records.get(id)?.clear();
    const info = AffairInfo.create();
    info.copyId = id;
    info.currentStageId = nextId;
    info.passMap = wayBack(stageId, (each) => xls.get('dateStage').get(each));
    records.add(id, info);
  }

  private synSrvMap({ engageInfo }: pb.sc_engagement_notify): void {
    const date = engageInfo && xls.get('date').get(engageInfo.id);
    if (!date) return;
    this.updateSrvMap(date.roleId, engageInfo);
    EventManager.event(globalEvent.AFFAIR_UPDATE);
  }
}
