import type { pb } from '#pb';
import { SIDE_SIZE } from '#rules/battle';
import { fighterRowOf, type SkillInfo, skillOf } from './tables';

/** A fighter in `BattleModel`. */
export class FighterInfo {
  readonly totalBlood: number;
  readonly xlsInfo: ReturnType<typeof fighterRowOf>;
  readonly skillInfos: SkillInfo[];

  /** `idx` is the fighter's index in the order of turns, `realPos` its position on the ground. */
  constructor(
    public idx: number,
    readonly realPos: number,
    readonly srvInfo: pb.BattleRoleInfo,
  ) {
    this.totalBlood = srvInfo.blood;
    this.xlsInfo = fighterRowOf(srvInfo.roleId);
    this.skillInfos = this.xlsInfo?.skillId.map(skillOf) ?? [];
  }

  get id(): number {
    return this.srvInfo.roleId;
  }

  get isEnemy(): boolean {
    return this.realPos > SIDE_SIZE;
  }

  get blood(): number {
    return this.srvInfo.blood;
  }
  set blood(value: number) {
    this.srvInfo.blood = Math.max(0, value);
  }

  /** The buffs that the fighter started with. Later changes are not stored here: they only update the icons. */
  get buffList(): pb.BattleBuffInfo[] {
    return this.srvInfo.buffList;
  }
}
