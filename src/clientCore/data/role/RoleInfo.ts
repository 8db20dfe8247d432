import type { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import type { LevelInfo } from '#rules/level';
import { buffSum, levelBase, MAX_STAR, stageBonus, stageBonuses, starBonus, strength } from '#rules/role';
import { GoodsInfo } from '../GoodsInfo';
import { LocalInfo } from '../LocalInfo';
import { RoleExtAttr } from './RoleExtAttr';

export interface AttrInfo {
  total: number;
  base: number;
  starAdd: number;
  blessAdd: number;
  chainAdd: number;
  pray: number;
  collect: number;
}

/** A role that the player owns. */
export class RoleInfo {
  readonly id: number;
  readonly xlsId: xls.Row<'characterId'>;
  /** The attributes that blessings raise, with their values and the limits of the bless stage. */
  readonly extAttr: RoleExtAttr[];

  static get xlsIdData(): HashMap<xls.Row<'characterId'>> {
    return xls.get('characterId');
  }
  static get xlsAwakeData(): HashMap<xls.Row<'awakeBase'>> {
    return xls.get('awakeBase');
  }
  static get xlsGlobalData(): xls.Row<'global'> {
    return xls.get('global').get(1)!;
  }

  static parseLvInfoByExp(exp: number): LevelInfo {
    return LocalInfo.parseLvInfoByExp(exp);
  }

  /** Whether the id belongs to the player's own character or one of its forms. */
  static isMajor(id: number): boolean {
    return id > 1400000 && id < 1409999;
  }

  constructor(readonly srvData: pb.Role) {
    this.id = srvData.id;
    this.xlsId = xls.get('characterId').get(srvData.id)!;
    this.extAttr = this.listBlessings();
  }

  get isLead(): boolean {
    return RoleInfo.isMajor(this.id);
  }

  get name(): string {
    return this.isLead ? LocalInfo.userInfo.nick : this.xlsId.name;
  }

  get exp(): number {
    return this.isLead ? LocalInfo.userInfo.exp : this.srvData.exp;
  }

  get lv(): number {
    return this.isLead ? LocalInfo.userLv : RoleInfo.parseLvInfoByExp(this.exp).lv;
  }

  get quality(): number {
    return this.xlsId.quality;
  }

  // ---- the worn prayer form

  get xlsPray(): xls.Row<'godprayBase'> | null {
    return xls.get('godprayBase').get(this.srvData.curPray);
  }

  changePray(form: number): void {
    this.srvData.curPray = form;
  }

  get skinId(): number {
    return this.srvData.curPray || this.id;
  }

  /** Id of the role's element, see `IdentityEnum`. */
  get Identity(): number {
    return (this.xlsPray ?? this.xlsId).Identity;
  }

  get skillInfos(): xls.Row<'SkillBase'>[] {
    const ids = (this.xlsPray ?? this.xlsId).skillId;
    return ids.flatMap((id) => xls.get('SkillBase').get(id) ?? []);
  }

  // ---- stars

  get star(): number {
    return this.srvData.star;
  }

  get xlsStar(): xls.Row<'characterStar'> {
    return xls.get('characterStar').get(this.id)!;
  }

  get maxStar(): number {
    return this.xlsStar.maxStarLevel;
  }

  get nextStarNeedLv(): number {
    return this.nextStar.levelLimit;
  }

  get nextStarNeedItem(): GoodsInfo {
    const { v1, v2 } = this.nextStar.starNeed;
    return new GoodsInfo(v1, v2);
  }

  private get nextStar(): xls.Row<'characterStarNeed'> {
    const star = Math.min(this.star + 1, MAX_STAR);
    const needs = xls.get('characterStarNeed').getValues();
    return needs.find((need) => need.countryId === this.xlsId.Identity && need.star === star)!;
  }

  // ---- attributes and strength

  /**
   * Returns the bonus to an attribute at a number of stars. `v1` is the growth of the base value, `v2` the sum of the
   * special effects from the table.
   */
  getStarAttr(attribute: number, star: number): xls.pair {
    return starBonus(this.xlsStar, attribute, star, this.baseOf(attribute));
  }

  getAttrInfo(attribute: number): AttrInfo {
    const base = this.baseOf(attribute);
    const star = this.getStarAttr(attribute, this.star);
    const valueIn = (list: pb.ExtAttr[]) => list.find((each) => each.attr === attribute)?.value ?? 0;
    const buffs = this.srvData.allPray.flatMap((form) => xls.get('godprayBase').get(form)?.skinBuff ?? []);
    const parts = {
      base,
      starAdd: star.v1 + star.v2,
      blessAdd: valueIn(this.srvData.attrs) + stageBonus(this.xlsBless, attribute, this.bless),
      chainAdd: 0,
      pray: buffSum(buffs, attribute, base),
      collect: valueIn(this.srvData.achvAttrs),
    };
    return { ...parts, total: Object.values(parts).reduce((sum, part) => sum + part, 0) };
  }

  get fight(): number {
    return strength(RoleInfo.xlsGlobalData, (attribute) => this.getAttrInfo(attribute).total);
  }

  private baseOf(attribute: number): number {
    return levelBase(this.xlsId, attribute, this.lv);
  }

  // ---- blessing

  /** The bless stage, starting at 1. */
  get bless(): number {
    return this.srvData.blessLvl || 1;
  }

  /** The bonuses of bless stages 2 to 5. */
  get extSpecialAttr(): RoleExtAttr[] {
    return stageBonuses(this.xlsBless).map(({ v1, v2 }) => Object.assign(new RoleExtAttr(v1), { value: v2 }));
  }

  get canUpBlessStage(): boolean {
    const lastStage = RoleInfo.xlsGlobalData.blessCostItem.length;
    return this.bless < lastStage && this.extAttr.every(({ value, limit }) => value >= limit);
  }

  /** The cost of the next blessing. If all attributes are at their limits, the cost of the next bless stage. */
  get upBlessNeedGoods(): GoodsInfo {
    const { blessAddAttr, blessCostItem } = RoleInfo.xlsGlobalData;
    const { v1, v2 } = (this.canUpBlessStage ? blessAddAttr : blessCostItem)[this.bless - 1];
    return new GoodsInfo(v1, v2);
  }

  private get xlsBless(): xls.Row<'characterBless'> {
    return xls.get('characterBless').get(this.id)!;
  }

  private listBlessings(): RoleExtAttr[] {
    const row = this.xlsBless;
    const limits = [row.stage1Limit, row.stage2Limit, row.stage3Limit, row.stage4Limit, row.stage5Limit];
    return row.type.map((id, i) => {
      const attribute = new RoleExtAttr(id, limits[this.bless - 1][i], limits[this.bless - 2]?.[i]);
      attribute.value = this.srvData.attrs.find(({ attr }) => attr === id)?.value ?? 0;
      return attribute;
    });
  }

  // ---- favour

  get faverLv(): number {
    return this.isLead ? 0 : this.srvData.favorLvl;
  }

  get faver(): number {
    return this.srvData.favor;
  }

  /** The favour that is needed for the next level. */
  get needFaver(): number {
    if (this.isLead) return 0;
    const { relationShip } = xls.get('characterId').get(this.xlsId.mutexId)!;
    return relationShip[Math.min(this.faverLv, relationShip.length) - 1].v1;
  }

  get faverPercent(): number {
    return this.isLead ? 0 : Math.min(this.faver / this.needFaver, 1);
  }
}
