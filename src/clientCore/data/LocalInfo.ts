import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { type LevelInfo, levelByExp, vipByExp } from '#rules/level';
import { FEMALE } from '#rules/sex';
import { ClothData } from './ClothData';
import type { ClothInfo } from './ClothInfo';
import { itemIconUrl } from './itemIconUrl';
import { RainbowInfo } from './RainbowInfo';
import { UserInfo } from './UserInfo';

const FACE_KINDS = [102, 103, 104, 3];

/** Data of the player who uses this client. */
export class LocalInfo {
  static readonly userInfo = new UserInfo();
  static readonly rainbowInfo = new RainbowInfo();
  /** The player's data that other players can see, too. Undefined before the login. */
  static srvUserInfo: pb.UserBase | undefined;
  static sex = FEMALE;
  /** The age from the real-name check, or 0 until its result is known. */
  static age = 0;
  static treeLv = 1;
  /** Level of the warehouse. */
  static pkglvl = 1;
  /** Whether the account already has a character. */
  static createdFlg = false;
  /** Unix time in seconds when the character was created. */
  static createRoleTime = 0;
  /** Whether the player refuses all friend requests. */
  static friendRefuse = false;

  private static readonly owned = new HashMap<ClothInfo>();
  private static readonly wearing = new Set<number>();

  static get uid(): number {
    return LocalInfo.userInfo.uid;
  }
  static set uid(uid: number) {
    LocalInfo.userInfo.uid = uid;
  }

  static get pkgSize(): number {
    return LocalInfo.userInfo.pkgSize;
  }
  static set pkgSize(size: number) {
    LocalInfo.userInfo.pkgSize = size;
  }

  static setUserCreate(entry: pb.sc_gateway_enter_server): void {
    LocalInfo.createdFlg = entry.isCreate === 1;
  }

  static initLoginInfo(base: pb.UserBase): void {
    LocalInfo.srvUserInfo = base;
    if (base.sex) LocalInfo.sex = base.sex;
    LocalInfo.createRoleTime = base.regtime;
    Object.assign(LocalInfo.userInfo, { nick: base.nick, constellation: base.constellation });
    LocalInfo.updateExp(base.exp);
  }

  // ---- levels

  static get userLv(): number {
    return LocalInfo.userInfo.userLv;
  }

  static updateExp(exp: number): void {
    LocalInfo.userInfo.exp = exp;
    if (LocalInfo.srvUserInfo) LocalInfo.srvUserInfo.exp = exp;
    LocalInfo.refreshUserLv();
  }

  /** Updates the level. Fires one event if it has risen, even by several levels. */
  static refreshUserLv(): void {
    const before = LocalInfo.userInfo.userLv;
    LocalInfo.userInfo.userLv = LocalInfo.getLvInfo().lv;
    if (before > 0 && LocalInfo.userLv > before) EventManager.event(globalEvent.USER_LEVEL_UP);
  }

  static getLvInfo(): LevelInfo {
    return LocalInfo.parseLvInfoByExp(LocalInfo.userInfo.exp);
  }

  static parseLvInfoByExp(exp: number): LevelInfo {
    return levelByExp(xls.get('characterLevel').getValues(), exp);
  }

  /** The VIP level, or 0 until the player's data and the table have loaded. */
  static get vipLv(): number {
    return LocalInfo.parseVipInfoByExp(LocalInfo.srvUserInfo?.vipExp ?? 0).lv;
  }

  static get isVip(): boolean {
    return LocalInfo.vipLv > 0;
  }

  static parseVipInfoByExp(exp: number): LevelInfo {
    return vipByExp(xls.get('vipLevel')?.getValues() ?? [], exp);
  }

  // ---- clothes

  /**
   * Adds or updates owned clothes. Pieces that are not in the catalogue are skipped. The existing `ClothInfo` objects
   * are changed and not replaced, so code that uses them sees the new data.
   */
  static addClothes(clothes: readonly Pick<pb.Clothes, 'clothesid'>[]): void {
    for (const record of clothes) {
      const piece = ClothData.getCloth(record.clothesid);
      if (!piece) continue;
      // If the new record contains only the id, keep the other values from the server.
      piece.serverInfo = { ...piece.serverInfo, ...record } as pb.Clothes;
      LocalInfo.owned.add(piece.id, piece);
    }
  }

  static get allClothes(): ClothInfo[] {
    return LocalInfo.owned.getValues();
  }

  static checkHaveCloth(id: number): boolean {
    return LocalInfo.owned.has(id);
  }

  static get wearingClothIdArr(): number[] {
    return [...LocalInfo.wearing];
  }
  static set wearingClothIdArr(ids: readonly number[]) {
    LocalInfo.wearing.clear();
    for (const id of ids) LocalInfo.wearing.add(id);
  }

  /** Returns the worn eyebrows, eyes, mouth and face. */
  static getFaceIdArr(): number[] {
    const kindOf = (id: number) => xls.get('itemCloth').get(id)?.kind;
    return FACE_KINDS.flatMap((kind) => LocalInfo.wearingClothIdArr.filter((id) => kindOf(id) === kind));
  }

  // ---- head image and frame

  static get headImgUrl(): string {
    return itemIconUrl(LocalInfo.srvUserInfo?.headImage ?? 0, LocalInfo.sex);
  }

  static get frameImgUrl(): string {
    return itemIconUrl(LocalInfo.srvUserInfo?.headFrame ?? 0, LocalInfo.sex);
  }
}
