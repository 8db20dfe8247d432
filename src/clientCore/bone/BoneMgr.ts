import { HashMap } from '#core/util/HashMap';
import type { Sprite } from '#engine/Sprite';
import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';
import { Bone } from './Bone';

/** Plays skeleton files, each loaded once. */
export class BoneMgr {
  static readonly ins = new BoneMgr();
  private readonly templets = new HashMap<SkeletonTemplate>();

  /** The skeleton of a file that is known plays when this returns; any other once its file has come. */
  play(
    path: string,
    nameOrIndex: string | number,
    isLoop: boolean,
    parent: Sprite,
    extraData?: { buildType?: number; defaultSkinName?: string },
  ): Bone {
    const bone = Object.assign(new Bone(), { path, nameOrIndex, isLoop, parent }, extraData);
    const templet = this.templets.get(path);
    if (templet) this.addBone(templet, bone);
    else void SkeletonTemplate.load(path).then((loaded) => this.parseComplete(loaded, bone));
    return bone;
  }

  /** Fetches a file ahead, so that its first play starts at once. */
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

  /** Forgets a file, so that its next play loads it again. Skeletons that play it go on. */
  cleanTempLet(path: string): void {
    this.templets.remove(path);
  }
}
