import type { pb } from '#pb';
import { SIDE_SIZE } from '#rules/battle';
import { fighterRowOf, type SkillInfo, skillOf } from './tables';

/** One fighter as the model holds it. */
export class FighterInfo {
  readonly totalBlood: number;
  readonly xlsInfo: ReturnType<typeof fighterRowOf>;
  readonly skillInfos: SkillInfo[];

  /** `idx` is its place in the order of turns, `realPos` its stand. */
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

  /** As the fighter came; the icons follow the later changes by themselves. */
  get buffList(): pb.BattleBuffInfo[] {
    return this.srvInfo.buffList;
  }
}
