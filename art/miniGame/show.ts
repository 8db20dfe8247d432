import type { PoseKey, SlotKey } from '../../src/engine/skeleton/SkeletonData';
import { clip } from '../skeletons/clips';
import { cut, type Puppet } from '../skeletons/Puppet';

/** A picture with a bone of its own. */
export interface Prop {
  /** Round the point 0, 0; or one for each skin. */
  body: string | Record<string, string>;
  x?: number;
  y?: number;
  poses?: PoseKey[];
  alphas?: SlotKey[];
}

/** Seen from one frame to another, with a short fade at each end. */
export const seen = (from: number, until: number, fade = 3): SlotKey[] => [
  ...(from > 0
    ? [
        { frame: 0, alpha: 0 },
        { frame: from, alpha: 0 },
      ]
    : []),
  { frame: from > 0 ? from + fade : 0, alpha: 1 },
  { frame: until - fade, alpha: 1 },
  { frame: until, alpha: 0 },
];

/** A skeleton of one clip, whose props lie over one another in their order. */
export function show(folder: string, name: string, duration: number, props: Prop[]): Puppet {
  const puppet: Puppet = { bones: [], slots: [], skins: { default: {} }, animations: [], pictures: {} };
  const bones: Record<string, PoseKey[]> = {};
  const slots: Record<string, SlotKey[]> = {};
  const drawn = new Map<string, { path: string; x: number; y: number }>();
  const pictureOf = (body: string) => {
    if (!drawn.has(body)) {
      const { drawing, x, y } = cut(body, [0, 0], 1);
      const path = `${folder}/${drawn.size}.png`;
      puppet.pictures[path] = drawing;
      drawn.set(body, { path, x, y });
    }
    return drawn.get(body)!;
  };
  for (const [index, { body, x, y, poses, alphas }] of props.entries()) {
    const part = `p${index}`;
    puppet.bones.push({ name: part, x, y });
    puppet.slots.push({ name: part, bone: part });
    if (poses) bones[part] = poses;
    if (alphas) slots[part] = alphas;
    for (const [skin, each] of Object.entries(typeof body === 'string' ? { default: body } : body))
      puppet.skins[skin] = { ...puppet.skins[skin], [part]: pictureOf(each) };
  }
  return { ...puppet, animations: [clip(name, duration, bones, { slots })] };
}
