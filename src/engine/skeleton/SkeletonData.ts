import type { AtlasData } from '../loader';

/**
 * A skeleton file (`.sk`). Bones form a tree, slots draw a picture at a bone, skins define these pictures, and
 * animations move bones and slots. Angles are in degrees, times are in frames, and y points down.
 */
export interface SkeletonData {
  /**
   * Pictures that are packed into one image. They are 8 pixels apart, so that they do not mix when a figure is shown
   * small. All other pictures are loaded as single files.
   */
  atlas?: AtlasData;
  /** Each bone comes after its parent. */
  bones: BoneData[];
  /** From back to front. */
  slots: SlotData[];
  /** Pictures by the names of skin and slot. If a skin has no picture for a slot, the one from `default` is used. */
  skins: Record<string, Record<string, PictureData>>;
  /** The order of the animations matters, because the game also plays them by index. */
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
  /** Opacity of the slot in animations that do not change it. */
  alpha?: number;
}

/**
 * A picture file. `x` and `y` are its top left corner, relative to the slot's bone. Without `width` and `height`, it
 * has its original size.
 */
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
  /** Number of frames in which the bones move from their last pose into this animation. Without it, they jump. */
  blend?: number;
  /**
   * Keyframes, ordered by frame. They change the bone's own pose: its scale is multiplied, and the other values are
   * added.
   */
  bones?: Record<string, PoseKey[]>;
  slots?: Record<string, SlotKey[]>;
  labels?: { frame: number; name: string }[];
}

export interface PoseKey extends Pose {
  frame: number;
  /** Easing function until the next keyframe, by its name in `Ease`. */
  ease?: string;
}

export interface SlotKey {
  frame: number;
  alpha?: number;
  /** Path of the picture that the slot shows from this keyframe on. A picture that was set with `setPicture` stays. */
  path?: string;
  ease?: string;
}
