import type { AnimationData, BoneData, PictureData, SlotData, SlotKey } from '#engine/skeleton/SkeletonData';
import { LIDS } from '../people/face';
import { type Parts, SLOTS, type SlotName } from '../people/slots';
import { cut, pairOfBones, type SkeletonDrawing } from './SkeletonDrawing';

interface Joint {
  parent?: string;
  /** Point round which the bone turns, in the space of figures. */
  at: readonly [x: number, y: number];
  /** Creates a left and a right bone that mirror each other. */
  pair?: boolean;
}

const JOINTS: Record<string, Joint> = {
  root: { at: [200, 548] },
  shadow: { at: [200, 548] },
  body: { parent: 'root', at: [200, 548] },
  wing: { parent: 'body', at: [190, 306], pair: true },
  leg: { parent: 'root', at: [181, 376], pair: true },
  trunk: { parent: 'body', at: [200, 366] },
  head: { parent: 'trunk', at: [200, 238] },
  hair: { parent: 'head', at: [200, 110] },
  eyes: { parent: 'head', at: [200, 182] },
  ear: { parent: 'head', at: [112, 200], pair: true },
  arm: { parent: 'trunk', at: [153, 276], pair: true },
};

const MIDDLE = 200;
/** Position of the right hand, which holds things. Its bone is mirrored back, so that texts on them are readable. */
const HAND = [130, 372] as const;

/** Height of a figure's origin: the middle of its body, or its feet. */
export const CENTRE = 300;
export const FEET = 548;

const nameOn = (side: '' | 'Left' | 'Right', name: string) => name + side;

function bones(scale: number, origin: number): BoneData[] {
  const made: BoneData[] = [];
  for (const [name, { parent, at, pair }] of Object.entries(JOINTS)) {
    const from = parent ? JOINTS[parent].at : [MIDDLE, origin];
    const [x, y] = [(at[0] - from[0]) * scale, (at[1] - from[1]) * scale];
    made.push(...(pair ? pairOfBones(name, parent, x, y) : [{ name, parent, x, y }]));
  }
  const [armX, armY] = JOINTS.arm.at;
  const hand = { x: (HAND[0] - armX) * scale, y: (HAND[1] - armY) * scale, scaleX: -1 };
  return [...made, { name: 'hand', parent: 'armRight', ...hand }];
}

/** Returns the sides for which a layer has a slot in the skeleton: one slot, or one for each side. */
function sidesOf(layer: (typeof SLOTS)[number]): ('' | 'Left' | 'Right')[] {
  return 'pair' in layer ? ['Left', 'Right'] : [''];
}

const slots = (): SlotData[] =>
  SLOTS.flatMap((layer) =>
    sidesOf(layer).map((side) => ({
      name: nameOn(side, layer.name),
      bone: 'pair' in layer ? nameOn(side, layer.bone) : layer.bone,
      alpha: 'hidden' in layer ? 0 : undefined,
    })),
  );

const jointOf = (layer: (typeof SLOTS)[number]) =>
  layer.bone === 'hand' ? ([2 * MIDDLE - HAND[0], HAND[1]] as const) : JOINTS[layer.bone].at;

/** The pictures of a figure's parts, each with its position and the slots that show it. */
export function partPictures(parts: Parts, scale: number) {
  return SLOTS.flatMap((layer) => {
    const body = parts[layer.name];
    if (!body) return [];
    const { drawing, x, y } = cut(body, jointOf(layer), scale);
    return [
      {
        name: layer.name as SlotName,
        drawing,
        x,
        y,
        slots: sidesOf(layer).map((side) => nameOn(side, layer.name)),
      },
    ];
  });
}

/** An eye counts as closed if it is scaled to this height or less. */
const SHUT = 0.12;
/** Frames for the change between eyes and lids. It is so short that they never show together. */
const AT_ONCE = 0.1;

/**
 * Adds lids to a clip that closes the eyes. They replace the eyes halfway, since eyes that are pressed flat would leave
 * a face without any.
 */
function withLids(clip: AnimationData): AnimationData {
  const eyes: SlotKey[] = [];
  const lids: SlotKey[] = [];
  const show = (frame: number, areShut: boolean) => {
    eyes.push({ frame, alpha: Number(!areShut) });
    lids.push({ frame, alpha: Number(areShut) });
  };
  let [last, wereShut] = [0, false];
  for (const { frame, scaleY = 1 } of clip.bones?.eyes ?? []) {
    const areShut = scaleY <= SHUT;
    if (areShut !== wereShut && frame) {
      const halfway = (last + frame) / 2;
      show(halfway - AT_ONCE, wereShut);
      show(halfway, areShut);
    }
    show(frame, areShut);
    [last, wereShut] = [frame, areShut];
  }
  return lids.length ? { ...clip, slots: { eyes, lids, ...clip.slots } } : clip;
}

/** A figure with movable parts. `folder` is the beginning of its pictures' paths. */
export function doll(
  folder: string,
  parts: Parts,
  animations: AnimationData[],
  scale: number,
  origin = FEET,
): SkeletonDrawing {
  const skin: Record<string, PictureData> = {};
  const pictures: SkeletonDrawing['pictures'] = {};
  for (const { name, drawing, x, y, slots } of partPictures({ lids: LIDS, ...parts }, scale)) {
    const path = `${folder}/${name}.png`;
    pictures[path] = drawing;
    for (const slot of slots) skin[slot] = { path, x, y };
  }
  return {
    bones: bones(scale, origin),
    slots: slots(),
    skins: { default: skin },
    animations: animations.map(withLids),
    pictures,
  };
}
