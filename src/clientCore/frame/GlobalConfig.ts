import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as xls from '#core/xls/xls';
import { storage } from '#engine/storage';
import { slotLevels } from '#rules/formation';
import type { Item } from '#rules/owned';

/** Where a number of points stands on a curve of levels. */
interface PointInfo {
  point: number;
  lv: number;
  /** Points above this level's threshold, and from there to the next level's. */
  currLvPoint: number;
  currLvTotalPoint: number;
}

interface RewardCell {
  txtName: { visible: boolean; text: string };
  imgBg: { skin: string };
  num: { value: string | number };
  ico: { skin: string };
}

const ALLOW_NOTICE = 'allowNotice';

/** What the whole client needs to know of where it runs, who is logged in, and the single values of tables. */
export class GlobalConfig {
  // ---- where the client runs; told by the page's address

  /** Parts of the address of the public game and of its outside test. A build for another place names its own. */
  static domain: string = import.meta.env.VITE_DOMAIN ?? location.host;
  static testHost: string | undefined = import.meta.env.VITE_TEST_HOST;

  static get isApp(): boolean {
    return window.shell !== undefined;
  }
  /** The review mode of the iOS shop. */
  static get isIosTest(): boolean {
    return location.href.includes('ios');
  }
  static get isInnerNet(): boolean {
    return !location.href.includes(GlobalConfig.domain);
  }
  static get isTestOut(): boolean {
    return Boolean(GlobalConfig.testHost) && location.href.includes(GlobalConfig.testHost!);
  }

  // ---- switches

  /** The player is in a battle. */
  static battleCopy = false;
  /** From the asking for a story until its caller has heard of its end. */
  static isStoryTold = false;
  static isAllowStrangerChat = false;
  static isPayFunctionOpen = true;
  static isGuideOpen = true;
  /** The new-player guide takes its own steps. */
  static guideAutoPlay = false;
  /** In milliseconds, how long what it steps over can be seen. */
  static readonly AUTO_PLAY = 600;

  // ---- the login, each value there once its step has been taken

  static uid: number;
  static token: string;
  static serverId: number;
  static serverName: string;
  static serverShowName: string;
  static onlineId: number;

  private static values: xls.Row<'global'>;
  private static notice?: number;

  /** The table `global` must be loaded. */
  static setup(): void {
    GlobalConfig.values = xls.get('global').getValues()[0];
    GlobalConfig.notice = Number.parseInt(storage.getItem(ALLOW_NOTICE) || '1', 10);
  }

  static get allowNotice(): boolean {
    return GlobalConfig.notice === 1;
  }
  static set allowNotice(allowed: boolean) {
    GlobalConfig.notice = allowed ? 1 : 0;
    storage.setItem(ALLOW_NOTICE, String(GlobalConfig.notice));
  }

  // ---- the table `global`

  static get maxAnger(): number {
    return GlobalConfig.values.angerMax;
  }
  static get maxReiki(): number {
    return GlobalConfig.values.reikiMax;
  }
  static get critCoeff(): number {
    return GlobalConfig.values.combatCritCoeff;
  }
  static get maxFriendPower(): number {
    return GlobalConfig.values.friendPower;
  }
  /** How many places for partners the player's level has opened. */
  static get maxSolt(): number {
    return GlobalConfig.slotLevels.filter((level) => level <= LocalInfo.userLv).length;
  }
  /** The level that opens the next place, 0 when all are open. */
  static get nextSlotLv(): number {
    return GlobalConfig.slotLevels.find((level) => level > LocalInfo.userLv) ?? 0;
  }
  /** The levels that open the places, one after another. */
  static get slotLevels(): number[] {
    return slotLevels(GlobalConfig.values);
  }
  /** "12:00_15:00/18:00_21:00" */
  static get getPhysicalTime(): string {
    return GlobalConfig.values.RewardTime;
  }

  // ---- levels by points

  static lovePointInfo(point: number): PointInfo {
    return pointInfo(
      point,
      xls.get('friendLevel').getValues(),
      (row) => row.friendLevel,
      (row) => row.friendNum,
    );
  }
  static beatuyPointInfo(point: number): PointInfo {
    return pointInfo(
      point,
      xls.get('beautifulLevel').getValues(),
      (row) => row.beautiLevel,
      (row) => row.beautifulNum,
    );
  }
  /** Wisdom has no levels. */
  static wisdomPointInfo(point: number): PointInfo {
    return { point, lv: 0, currLvPoint: 0, currLvTotalPoint: 0 };
  }

  // ---- the reward cell that many screens share

  static setRewardUI(
    cell: RewardCell,
    { id, cnt, showName, isExchanged }: Item & { showName: boolean },
  ): void {
    cell.txtName.visible = showName;
    if (showName) cell.txtName.text = `${isExchanged ? '分解:' : ''}${ItemsInfo.getItemName(id)}`;
    cell.imgBg.skin = ItemsInfo.getItemIconBg(id);
    cell.num.value = String(cnt);
    cell.ico.skin = ItemsInfo.getItemIconUrl(id);
  }
}

function pointInfo<Row>(
  point: number,
  rows: readonly Row[],
  levelOf: (row: Row) => number,
  thresholdOf: (row: Row) => number,
): PointInfo {
  const index = Math.max(
    0,
    rows.findLastIndex((row) => thresholdOf(row) <= point),
  );
  const threshold = thresholdOf(rows[index]);
  const next = thresholdOf(rows[index + 1] ?? rows[index]);
  return {
    point,
    lv: levelOf(rows[index]),
    currLvPoint: point - threshold,
    currLvTotalPoint: next - threshold,
  };
}
