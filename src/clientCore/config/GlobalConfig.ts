import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as xls from '#core/xls/xls';
import { storage } from '#engine/storage';
import { slotLevels } from '#rules/formation';
import type { Item } from '#rules/owned';

/** The level that a player has reached with a number of points. */
interface PointInfo {
  point: number;
  lv: number;
  /** Points that the player has gained since this level began. */
  currLvPoint: number;
  /** Points between the start of this level and the next level. */
  currLvTotalPoint: number;
}

interface RewardCell {
  txtName: { visible: boolean; text: string };
  imgBg: { skin: string };
  num: { value: string | number };
  ico: { skin: string };
}

const ALLOW_NOTICE = 'allowNotice';

/** Settings of the whole client: where it runs, switches, who is logged in, and values of the table `global`. */
export class GlobalConfig {
  // ---- where the client runs, read from the page's address

  /** Host name of the public game. A build can set another one, see `src/env.d.ts`. */
  static domain: string = import.meta.env.VITE_DOMAIN ?? location.host;
  /** Host name of the external test server. Only set by a build. */
  static testHost: string | undefined = import.meta.env.VITE_TEST_HOST;

  static get isApp(): boolean {
    return window.shell !== undefined;
  }
  /** Whether the client runs in review mode. The iOS shop checks the game in this mode. */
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

  /** Whether the player is in a battle. */
  static battleCopy = false;
  /** True from the request for a story until it has ended. */
  static isStoryPlaying = false;
  static isAllowStrangerChat = false;
  static isPayFunctionOpen = true;
  static isGuideOpen = true;
  /** Whether the guide for new players plays by itself. Only a debug key turns this on. */
  static guideAutoPlay = false;
  /** Time for which the automatic guide shows a panel or step before it goes on, in milliseconds. */
  static readonly AUTO_PLAY = 600;

  // ---- the login, which sets these values step by step

  static uid: number;
  static token: string;
  static serverId: number;
  static serverName: string;
  static serverShowName: string;
  static onlineId: number;

  private static values: xls.Row<'global'>;
  private static notice?: number;

  /** Call this when the table `global` has loaded. */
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
  /** Number of places for partners that are open at the player's level. */
  static get maxSolt(): number {
    return GlobalConfig.slotLevels.filter((level) => level <= LocalInfo.userLv).length;
  }
  /** The level that opens the next place for a partner, or 0 if all are open. */
  static get nextSlotLv(): number {
    return GlobalConfig.slotLevels.find((level) => level > LocalInfo.userLv) ?? 0;
  }
  /** The levels at which the places for partners open, in order. */
  static get slotLevels(): number[] {
    return slotLevels(GlobalConfig.values);
  }
  /** The times of day at which free stamina can be claimed, such as "12:00_15:00/18:00_21:00". */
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
  /** Wisdom has no levels, so only `point` is set. */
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
