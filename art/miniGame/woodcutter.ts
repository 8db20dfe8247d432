import { TRAINER } from '#ui/secretTrainingGame/secretTrainingStartPanelUI';
import { role } from '../people/cast';
import { clip, keys, PEOPLE_CLIPS } from '../skeletons/clips';
import { doll } from '../skeletons/doll';
import type { SkeletonDrawing } from '../skeletons/SkeletonDrawing';
import { place } from '../svg';
import { AXE } from './tree';

/** Size of the woodcutter. A branch at the cutting level touches her head, and the branch above it does not. */
const SCALE = 0.46;

const CLIPS = [
  { ...PEOPLE_CLIPS.find(({ name }) => name === 'static')!, name: 'idle' },
  clip('attack1', 9, {
    root: keys(
      { frame: 0, x: -40 },
      { frame: 2, x: -74, rotation: -9 },
      { frame: 4, x: -74, rotation: -9 },
      { frame: 9 },
    ),
    armRight: keys(
      { frame: 0, rotation: 120 },
      { frame: 2, rotation: 70 },
      { frame: 5, rotation: 64 },
      { frame: 9 },
    ),
    hand: keys(
      { frame: 0, rotation: -110 },
      { frame: 2, rotation: -115 },
      { frame: 5, rotation: -115 },
      { frame: 9 },
    ),
    hair: keys({ frame: 0 }, { frame: 3, rotation: -9 }, { frame: 9 }),
  }),
  // She falls and gets up again, since the player may have lives left.
  clip('dead', 30, {
    root: keys(
      { frame: 0, scaleY: 0.8 },
      { frame: 6, x: 26, rotation: 28, scaleY: 0.94 },
      { frame: 20, x: 26, rotation: 22 },
      { frame: 30 },
    ),
    head: keys(
      { frame: 0 },
      { frame: 8, rotation: 12 },
      { frame: 15, rotation: -12 },
      { frame: 22, rotation: 8 },
      { frame: 30 },
    ),
    armLeft: keys({ frame: 0 }, { frame: 6, rotation: 130 }, { frame: 22, rotation: 124 }, { frame: 30 }),
    eyes: keys({ frame: 0, scaleY: 0.08 }, { frame: 25, scaleY: 0.08 }, { frame: 30 }),
  }),
];

/** The host of the tree-chopping game. She strikes to the left, so she is mirrored to have her axe on that side. */
export function woodcutter(folder: string): SkeletonDrawing {
  const parts = { ...role(TRAINER), tool: undefined, staff: place(AXE, { x: 271, y: 380, rotate: 34 }) };
  const puppet = doll(folder, parts, CLIPS, SCALE);
  return {
    ...puppet,
    bones: puppet.bones.map((bone) => (bone.name === 'root' ? { ...bone, scaleX: -1 } : bone)),
  };
}
