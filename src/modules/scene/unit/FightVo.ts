import { RoleManager } from '#clientCore/data/RoleManager';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { BattleConstant, type Spot } from '../battle/BattleConstant';
import { CampEnum } from './enums';

/** The data that a fighter is created from. */
export interface FightVo {
  /** The position on a stage of the design's width. */
  place: Spot;
  campID: CampEnum;
  pos: number;
  blood: number;
  anger: number;
  skinID: number;
  scale: number;
  /** The element of the fighter. */
  identity: number;
  /** The battle type. Monsters have none. */
  career?: number;
}

export function gain(campID: CampEnum, { roleId, positionId: pos, blood, anger }: pb.role_pos): FightVo {
  const look = campID === CampEnum.MY ? ofRole(roleId, pos) : ofMonster(roleId, pos);
  return { campID, pos, blood, anger, ...look };
}

function ofRole(id: number, position: number) {
  const role = RoleManager.instance.getRoleById(id);
  const row = xls.get('characterId').get(id);
  return {
    place: BattleConstant.myPoints[position - 1],
    skinID: role?.skinId ?? id,
    scale: 1,
    identity: role?.Identity ?? row?.Identity ?? 1,
    career: row?.battleType,
  };
}

function ofMonster(id: number, position: number) {
  const { monAppear = id, monSize = 100, Identity = 1 } = xls.get('monsterBase').get(id) ?? {};
  const place = BattleConstant.otherPoints[position - 1];
  return { place, skinID: monAppear, scale: monSize / 100, identity: Identity };
}
