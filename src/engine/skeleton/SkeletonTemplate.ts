import type { Texture } from 'pixi.js';
import { loadAtlas, loadFile, loadTexture } from '../loader';
import { Ease } from '../Tween';
import type { AnimationData, PictureData, Pose, PoseKey, SkeletonData, SlotKey } from './SkeletonData';

export interface FullPose {
  x: number;
  y: number;
  rotation: number;
  scaleX: number;
  scaleY: number;
}
export interface BoneKey extends FullPose {
  frame: number;
  ease: (amount: number) => number;
}
export interface Bone {
  /** Index of the parent bone, or -1. */
  parent: number;
  pose: FullPose;
}
export interface Animation {
  name: string;
  frameRate: number;
  duration: number;
  blend: number;
  /** Keyframes of each bone, by the index of the bone. */
  bones: (BoneKey[] | undefined)[];
  /** Keyframes of each slot, by the index of the slot. */
  slots: (SlotKey[] | undefined)[];
  labels: { frame: number; name: string }[];
}

/** A loaded skeleton file with its pictures. All players of the file share it. */
export class SkeletonTemplate {
  readonly bones: Bone[];
  readonly slots: { name: string; bone: number; alpha: number }[];
  readonly animations: Animation[];

  private constructor(
    private readonly data: SkeletonData,
    private readonly textures: ReadonlyMap<string, Texture>,
  ) {
    const places = new Map(data.bones.map((bone, place) => [bone.name, place]));
    const placeOf = (bone: string | undefined) => places.get(bone ?? '') ?? -1;
    this.bones = data.bones.map((bone) => ({ parent: placeOf(bone.parent), pose: fullPose(bone) }));
    this.slots = data.slots.map(({ name, bone, alpha = 1 }) => ({ name, bone: placeOf(bone), alpha }));
    this.animations = data.animations.map((animation) => prepare(animation, data));
  }

  /** Loads a skeleton file. While the file is loading or in the cache, each call returns the same template. */
  static async load(path: string): Promise<SkeletonTemplate | null> {
    const data = (await loadFile(path, { type: 'json', cache: false })) as SkeletonData | null;
    if (!data) return null;
    let template = templates.get(data);
    if (!template) {
      template = SkeletonTemplate.make(data).catch((error) => {
        console.error(path, error);
        return null;
      });
      templates.set(data, template);
    }
    return template;
  }

  private static async make(data: SkeletonData): Promise<SkeletonTemplate> {
    const packed = data.atlas ? await loadAtlas(data.atlas) : new Map<string, Texture>();
    const single = [...pathsOf(data)].filter((path) => !packed.has(path));
    const loaded = await Promise.all(single.map(async (path) => [path, await loadTexture(path)] as const));
    for (const [path, texture] of loaded) if (texture) packed.set(path, texture);
    return new SkeletonTemplate(data, packed);
  }

  find(nameOrIndex: string | number): Animation | undefined {
    if (typeof nameOrIndex === 'number') return this.animations[nameOrIndex];
    return this.animations.find((animation) => animation.name === nameOrIndex);
  }

  /** Frees the graphics memory of the pictures. PixiJS allocates it again when they are next shown. */
  unload(): void {
    for (const { source } of this.textures.values()) source.unload();
  }

  /**
   * Returns the picture of a slot in a skin. If the skin has none, the slot has its picture from the skin `default`.
   */
  pictureOf(skin: string, slot: string): PictureData | undefined {
    return this.data.skins[skin]?.[slot] ?? this.data.skins['default']?.[slot];
  }

  textureOf(path: string): Texture | undefined {
    return this.textures.get(path);
  }
}

const templates = new WeakMap<SkeletonData, Promise<SkeletonTemplate | null>>();

function fullPose({ x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 }: Pose): FullPose {
  return { x, y, rotation, scaleX, scaleY };
}

function prepare(animation: AnimationData, { bones, slots }: SkeletonData): Animation {
  const key = (each: PoseKey): BoneKey => ({
    ...fullPose(each),
    frame: each.frame,
    ease: Ease[each.ease as keyof typeof Ease] ?? Ease.linearNone,
  });
  return {
    name: animation.name,
    frameRate: animation.frameRate,
    duration: animation.duration,
    blend: animation.blend ?? 0,
    bones: bones.map(({ name }) => animation.bones?.[name]?.map(key)),
    slots: slots.map(({ name }) => animation.slots?.[name]),
    labels: [...(animation.labels ?? [])].sort((a, b) => a.frame - b.frame),
  };
}

function pathsOf(data: SkeletonData): Set<string> {
  const pictures = Object.values(data.skins).flatMap((skin) => Object.values(skin));
  const changes = data.animations.flatMap((animation) => Object.values(animation.slots ?? {}).flat());
  return new Set([...pictures, ...changes].flatMap(({ path }) => path ?? []));
}
