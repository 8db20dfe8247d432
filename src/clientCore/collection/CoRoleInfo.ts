import { RoleManager } from '#clientCore/data/RoleManager';
import type * as xls from '#core/xls/xls';

/** A set of characters that share a picture. */
export class CoRoleInfo {
  constructor(
    readonly xlsInfo: xls.Row<'collectCharactercg'>,
    public rewarded: boolean,
  ) {}

  get id(): number {
    return this.xlsInfo.id;
  }

  get progress(): { have: number; total: number } {
    const ids = this.xlsInfo.characerID;
    return { have: ids.filter((id) => RoleManager.instance.getRoleById(id)).length, total: ids.length };
  }

  get isClaimable(): boolean {
    const { have, total } = this.progress;
    return have >= total && !this.rewarded;
  }
}
