import { showFWords, showSystemOpen } from '#clientCore/alert/messages';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { eventOf, guardOf, OPENS_BY } from '#rules/opening';
import { UNLOCK_KIND } from '#rules/shop';
import { EventWindows } from './EventWindows';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.SYSTEM_OPEN_CHANGED]: [featureId: number, isOpen: boolean];
    system_alert_close: [];
    /** Fired when the times of the timed events may have changed. */
    event_windows_told: [];
  }
}

const FAMILY = 17;
/** Event: the player has closed the panel that announces a new level or feature. */
const PANEL_CLOSED = 'system_alert_close';

type Feature = xls.Row<'systemTable'>;

export interface StageProgress {
  isPassed(stageId: number): boolean;
  /** Whether the stage is passed and its first reward has been claimed. */
  isRewarded(stageId: number): boolean;
}

/** Which features the player has unlocked, and which timed events run. */
export class SystemOpenManager {
  /**
   * True while the event ADVENTURE_STAGE_INFO_UPDATE reports a battle that the player has won. Only then does a panel
   * announce the features that the stage unlocks.
   */
  static fightSuccFlag?: boolean;
  private static _ins?: SystemOpenManager;
  private readonly _openHash = new HashMap<boolean>();
  private readonly windows = new EventWindows();
  private _xlsArr: Feature[] = [];
  private stages!: StageProgress;

  static get ins(): SystemOpenManager {
    SystemOpenManager._ins ??= new SystemOpenManager();
    return SystemOpenManager._ins;
  }

  async setup(stages: StageProgress): Promise<void> {
    this.stages = stages;
    await Promise.all([xls.load('systemTable'), xls.load('eventControl')]);
    this._xlsArr = xls.get('systemTable').getValues();
    this.windows.fill(xls.get('eventControl').getValues());
    for (const { id } of this._xlsArr) this.debugOpen(id, this.checkIsOpen(id));

    EventManager.on(globalEvent.CHECK_SYSTEM_OPEN, this, this.onCheckOpen);
    EventManager.on(globalEvent.SHOW_SYSTEM_LOCK_INFO, this, this.showLockInfo);
    EventManager.on(globalEvent.USER_LEVEL_UP, this, this.checkAfterExpChange);
    EventManager.on(globalEvent.ADVENTURE_STAGE_INFO_UPDATE, this, this.onAdvInfoChange);
    EventManager.on('reconnected', this, this.reloadWindows);
    net.listen(pb.sc_event_control_info_notify, this, this.onAdvOpenStateChange);
    EventManager.event(globalEvent.SYSTEM_OPEN_MANAGER_INIT_COMPLETE);
  }

  /** Whether a feature was open at the last check. False for an unknown id. */
  getIsOpen(id: number): boolean {
    return this._openHash.get(id) ?? false;
  }

  /** Checks whether the player's level or stages unlock the feature now. */
  checkIsOpen(id: number): boolean {
    const { v1: kind, v2: value } = this.featureOf(id)!.unlockRequire;
    if (kind === OPENS_BY.LEVEL) return LocalInfo.userLv >= value;
    if (kind === OPENS_BY.STAGE) return this.stages.isPassed(value);
    return true;
  }

  /** Whether the screen with this id in the table `moduleOpen` may be opened. True if no feature or event limits it. */
  checkOpenByModuleId(moduleOpenId: number, needAlertReason = false): boolean {
    const screen = xls.get('moduleOpen').get(moduleOpenId);
    if (!screen) return true;
    const feature = guardOf(screen, this._xlsArr);
    const isLocked = feature !== undefined && !this.getIsOpen(feature.id);
    const isOver = this.checkActOver(eventOf(screen));
    if (isLocked && needAlertReason) this.showLockInfo(feature.id);
    else if (isOver && needAlertReason) showFWords('活动已经结束了');
    return !isLocked && !isOver;
  }

  showLockInfo(id: number): void {
    const { v1: kind, v2: value } = this.featureOf(id)!.unlockRequire;
    if (kind === OPENS_BY.LEVEL) showFWords(`等级达到${value}级后开启！`);
    if (kind === OPENS_BY.STAGE) {
      const chapter = Math.floor(value / 100) % 100;
      showFWords(`通过主线${chapter}-${value % 100}后开启！`);
    }
  }

  onCheckOpen(id: number): void {
    EventManager.event(globalEvent.SYSTEM_OPEN_CHANGED, [id, this.getIsOpen(id)]);
  }

  /** The level that unlocks families, or 0 if something else unlocks them. */
  get familyOpenLv(): number {
    const { v1: kind, v2: value } = this.featureOf(FAMILY)!.unlockRequire;
    return kind === OPENS_BY.LEVEL ? value : 0;
  }

  debugOpen(id: number, isOpen: boolean): void {
    this._openHash.add(id, isOpen);
    EventManager.event(globalEvent.SYSTEM_OPEN_CHANGED, [id, isOpen]);
  }

  checkAfterExpChange(): void {
    const level = LocalInfo.userLv;
    const byLevel = this._xlsArr.filter(
      ({ unlockRequire: { v1, v2 } }) => v1 === OPENS_BY.LEVEL && v2 <= level,
    );
    const ofThisLevel = byLevel.filter(({ unlockRequire }) => unlockRequire.v2 === level);
    const announced = ofThisLevel.filter(({ id, show }) => show > 0 && !this.getIsOpen(id));
    const items = this.findUnlockMapItemInfo(level);
    for (const feature of byLevel) {
      if (!announced.includes(feature) && !this.getIsOpen(feature.id)) this.debugOpen(feature.id, true);
    }

    this.afterPanel(announced.length > 0 || items.length > 0, guide.levelReached);
    for (const { id } of announced) this.notifyAndAlertOpen(id, items, level);
    const isSilent = ofThisLevel.length > 0 && items.length === 0;
    if (announced.length === 0 && !isSilent) this.notifyAndAlertOpen(0, items, level);
  }

  /** Returns the items that the shops start to sell at this level. */
  findUnlockMapItemInfo(level: number): number[] {
    return xls
      .get('shop')
      .getValues()
      .filter(({ unlockConditions: [first] }) => first?.v1 === UNLOCK_KIND.PLAYER && first.v2 === level)
      .map((row) => row.itemId);
  }

  isSystemOpenPanelShow(features: readonly Feature[]): boolean {
    return features.some((each) => each.show > 0);
  }

  onAdvInfoChange(stageId: number): void {
    const isWon = SystemOpenManager.fightSuccFlag === true && !this.stages.isRewarded(stageId);
    if (!isWon && !this.stages.isPassed(stageId)) return;
    const reached = this._xlsArr.filter(
      ({ id, unlockRequire: { v1, v2 } }) => v1 === OPENS_BY.STAGE && v2 === stageId && !this.getIsOpen(id),
    );
    if (reached.length === 0) return;
    const isAnnounced = isWon && this.isSystemOpenPanelShow(reached);
    this.afterPanel(isAnnounced, () => guide.stageCompleted(stageId));
    for (const { id } of reached) {
      if (isWon) this.notifyAndAlertOpen(id, [], 0);
      else this.debugOpen(id, true);
    }
  }

  /**
   * Unlocks the feature `id`, or none if `id` is 0. Afterwards, shows a panel that announces the feature, new items and
   * the level.
   */
  notifyAndAlertOpen(id: number, items: number[], level: number): void {
    if (this.getIsOpen(id) && items.length === 0) return;
    if (id > 0) this.debugOpen(id, true);
    const isAnnounced = id > 0 && this.featureOf(id)!.show > 0;
    if (!isAnnounced && items.length === 0 && level === 0) return;
    const onClose = () => EventManager.event(PANEL_CLOSED);
    showSystemOpen(id, items, level, { caller: this, funArr: [() => {}, onClose] });
  }

  onAdvOpenStateChange({ eventInfo }: pb.sc_event_control_info_notify): void {
    this.updateWindows(
      eventInfo.map(({ id, eventTime, off }) => ({ eventId: id, eventTime, eventOff: off })),
    );
  }

  private updateWindows(rows: Parameters<EventWindows['fill']>[0]): void {
    this.windows.fill(rows);
    EventManager.event('event_windows_told');
  }

  /** Whether a timed event is switched off or does not run now. An event without times always runs. */
  checkActOver(eventId: number): boolean {
    return this.windows.isOver(eventId);
  }

  /**
   * Returns the start and end of a timed event as Unix times in seconds, or an empty array for an event without times.
   */
  getActTimeZone(eventId: number): number[] {
    return this.windows.timesOf(eventId);
  }

  /** Loads the times again, because they may have changed while the connection was lost. */
  private async reloadWindows(): Promise<void> {
    await xls.reload('eventControl');
    this.updateWindows(xls.get('eventControl').getValues());
  }

  private featureOf(id: number): Feature | undefined {
    return this._xlsArr.find((each) => each.id === id);
  }

  private afterPanel(hasPanel: boolean, check: () => void): void {
    // Pass a new function each time: the same handler would be registered only once.
    if (hasPanel) EventManager.once(PANEL_CLOSED, this, () => check());
    else check();
  }
}
