import type { Bone } from '#clientCore/bone/Bone';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { RoleManager } from '#clientCore/data/RoleManager';
import * as pathConfig from '#core/res/pathConfig';
import { Sprite } from '#engine/Sprite';

/** A role as it stands in battle, its feet at the origin. It can be moved before its file has come. */
export class RoleFigure extends Sprite {
  private readonly bone: Bone;

  constructor(roleId: number) {
    super();
    const look = RoleManager.instance.getRoleById(roleId)?.skinId ?? roleId;
    this.bone = BoneMgr.ins.play(pathConfig.getRoleBattleSk(look), 'idle', true, this);
  }

  override dispose(): void {
    this.bone.dispose();
    super.dispose();
  }
}
