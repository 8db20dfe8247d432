import type { Bone } from '#clientCore/bone/Bone';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { RoleManager } from '#clientCore/data/RoleManager';
import * as pathConfig from '#core/res/pathConfig';
import { Sprite } from '#engine/Sprite';

/**
 * Scale of the player's roles. At full size, they would cover the health bars, because they are drawn taller than
 * monsters.
 */
export const ROLE_SIZE = 0.82;

/** A role in its battle pose, with its feet at the origin. It can be moved before its picture has loaded. */
export class RoleFigure extends Sprite {
  private readonly bone: Bone;

  constructor(roleId: number) {
    super();
    const look = RoleManager.instance.getRoleById(roleId)?.skinId ?? roleId;
    const body = this.addChild(new Sprite()).scale(ROLE_SIZE, ROLE_SIZE);
    this.bone = BoneMgr.ins.play(pathConfig.getRoleBattleSk(look), 'idle', true, body);
  }

  override dispose(): void {
    this.bone.dispose();
    super.dispose();
  }
}
