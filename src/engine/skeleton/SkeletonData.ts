import type { AtlasData } from '../loader';

/**
 * A skeleton file (`.sk`): bones that hang on one another, slots that draw a picture at a bone, skins that say
 * which pictures, and animations that move bones and slots. Angles are degrees, times are frames of the
 * animation's rate, y points down.
 */
export interface SkeletonData {
  /**
   * Pictures that come packed in one, 8 pixels apart, since figures are often shown small. Each that is missing here
   * is loaded by its own path.
   */
  atlas?: AtlasData;
  /** Parents stand before their children. */
  bones: BoneData[];
  /** From back to front. */
  slots: SlotData[];
  /** By skin name, then slot name. What a skin lacks comes from `default`. */
  skins: Record<string, Record<string, PictureData>>;
  /** In order: features play them by name or index. */
  animations: AnimationData[];
}

export interface Pose {
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
}

export interface BoneData extends Pose {
  name: string;
  parent?: string;
}

export interface SlotData {
  name: string;
  bone: string;
  /** Holds in clips that say nothing of it. */
  alpha?: number;
}

/** A picture by its path; x and y place its top-left corner, in the slot's bone. It has its own size unless given one. */
export interface PictureData {
  path: string;
  x: number;
  y: number;
  width?: number;
  height?: number;
}

export interface AnimationData {
  name: string;
  frameRate: number;
  /** Length in frames. */
  duration: number;
  /** Frames in which the bones come over from wherever the clip before had left them. Otherwise they jump. */
  blend?: number;
  /** Keys in order of their frames. Poses are added to the bone's own; scales multiply. */
  bones?: Record<string, PoseKey[]>;
  slots?: Record<string, SlotKey[]>;
  labels?: { frame: number; name: string }[];
}

export interface PoseKey extends Pose {
  frame: number;
  /** Easing towards the next key, by the names of `Ease`. */
  ease?: string;
}

export interface SlotKey {
  frame: number;
  alpha?: number;
  /** Another picture in the same place from this key on. A slot that was given a picture of its own keeps that. */
  path?: string;
  ease?: string;
}
