import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { type LevelInfo, levelByExp, vipByExp } from '#rules/level';
import { FEMALE } from '#rules/sex';
import { ClothData } from './ClothData';
import type { ClothInfo } from './ClothInfo';
import { ItemsInfo } from './ItemsInfo';
import { RainbowInfo } from './RainbowInfo';
import { UserInfo } from './UserInfo';

const FACE_KINDS = [102, 103, 104, 3];

/** The player of this client. */
export class LocalInfo {
  static readonly userInfo = new UserInfo();
  static readonly rainbowInfo = new RainbowInfo();
  /** What the server tells everybody of this player; nothing before the login. */
  static srvUserInfo: pb.UserBase | undefined;
  static sex = FEMALE;
  /** By the real-name check, 0 until it has answered. */
  static age = 0;
  /** The spirit tree's level. */
  static treeLv = 1;
  /** The warehouse's level. */
  static pkglvl = 1;
  /** The account has a role. */
  static createdFlg = false;
  /** Seconds. */
  static createRoleTime = 0;
  /** Friend requests are refused. */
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

  /** Tells once when the level has risen, by however many levels it was. */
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

  /** 0 until the player's data have come, and the table with them. */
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

  /** Only pieces of the catalogue count. Whoever holds a piece sees its marks change. */
  static addClothes(clothes: readonly Pick<pb.Clothes, 'clothesid'>[]): void {
    for (const record of clothes) {
      const piece = ClothData.getCloth(record.clothesid);
      if (!piece) continue;
      // A record that names only the id leaves the mark that the server has told.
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

  /** The worn eyebrows, eyes, mouth and face. */
  static getFaceIdArr(): number[] {
    const kindOf = (id: number) => xls.get('itemCloth').get(id)?.kind;
    return FACE_KINDS.flatMap((kind) => LocalInfo.wearingClothIdArr.filter((id) => kindOf(id) === kind));
  }

  // ---- head

  static get headImgUrl(): string {
    return ItemsInfo.getItemIconUrl(LocalInfo.srvUserInfo?.headImage ?? 0);
  }

  static get frameImgUrl(): string {
    return ItemsInfo.getItemIconUrl(LocalInfo.srvUserInfo?.headFrame ?? 0);
  }
}
