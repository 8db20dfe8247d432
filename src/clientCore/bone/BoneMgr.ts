import { HashMap } from '#core/util/HashMap';
import type { Sprite } from '#engine/Sprite';
import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';
import { Bone } from './Bone';

/** Plays skeleton animations, and caches their files. */
export class BoneMgr {
  static readonly ins = new BoneMgr();
  private readonly templets = new HashMap<SkeletonTemplate>();

  /** Plays a clip of a skeleton file. A cached file shows at once, any other as soon as it has loaded. */
  play(
    path: string,
    nameOrIndex: string | number,
    isLoop: boolean,
    parent: Sprite,
    extraData?: { buildType?: number; defaultSkinName?: string },
  ): Bone {
    const bone = new Bone((file) => this.cleanTempLet(file));
    Object.assign(bone, { path, nameOrIndex, isLoop, parent }, extraData);
    const templet = this.templets.get(path);
    if (templet) this.addBone(templet, bone);
    else void SkeletonTemplate.load(path).then((loaded) => this.parseComplete(loaded, bone));
    return bone;
  }

  /** Loads a file in advance, so that it plays without delay. */
  async preload(path: string): Promise<void> {
    const templet = this.templets.get(path) ?? (await SkeletonTemplate.load(path));
    if (templet) this.templets.add(path, templet);
  }

  parseComplete(templet: SkeletonTemplate | null, bone: Bone): void {
    if (templet) this.templets.add(bone.path, templet);
    this.addBone(templet, bone);
  }

  addBone(templet: SkeletonTemplate | null, bone: Bone): void {
    if (!bone.disposed) bone.build(templet);
  }

  /** Removes a file from the cache, so that its next use loads it again. Bones that already play it go on. */
  cleanTempLet(path: string): void {
    this.templets.remove(path);
  }
}
