import type { BoneData, Pose, PoseKey, SlotKey } from '#engine/skeleton/SkeletonData';
import { SeededRandom } from '#rules/random';
import { TONES } from '../colour';
import { loosePetal, species } from '../nature/blossoms';
import { butterfly } from '../nature/butterfly';
import { grown } from '../nature/flower';
import { FIRST_SUIT, inSuit } from '../people/cast';
import { puff } from '../places/growth';
import { round } from '../svg';
import { clip, PEOPLE_CLIPS, swing } from './clips';
import { doll, FEET } from './doll';
import { cut, type SkeletonDrawing } from './SkeletonDrawing';

/** Length of the loop in frames. */
const ROUND = 440;
const GARDENER = { suit: FIRST_SUIT, x: -410, y: 330, scale: 0.66 };
const FAIRY = { suit: 2100110, x: 318, y: 176, scale: 0.46 };
const CLOUDS = [
  [-560, -250, 0.9],
  [-90, -318, 0.6],
  [560, -286, 1.15],
] as const;

/** Flowers in front, from left to right: kind, position and scale. */
const BED = [
  ['雏菊', -496, 400, 0.74],
  ['玫瑰', -316, 400, 0.86],
  ['郁金香', -270, 410, 0.7],
  ['向日葵', 316, 414, 0.78],
  ['郁金香', 372, 404, 0.72],
  ['桔梗', 424, 410, 0.84],
  ['百合', 500, 400, 0.8],
] as const;

const BUTTERFLIES = [
  [-250, 40, 0.42],
  [270, 120, 0.34],
] as const;
/** How often the butterflies flap their wings during the loop. */
const FLAPS = 40;
const PETALS = 7;
const STEP = 22;

const clipOf = (name: string) => PEOPLE_CLIPS.find((each) => each.name === name)!;

/** Joins clips of one figure, each with the given number of frames. */
function inTurn(...turns: readonly (readonly [name: string, frames: number])[]): Record<string, PoseKey[]> {
  const joined: Record<string, PoseKey[]> = {};
  let start = 0;
  for (const [name, frames] of turns) {
    const { duration, bones = {} } = clipOf(name);
    for (const [bone, poses] of Object.entries(bones)) {
      joined[bone] ??= [];
      for (const pose of poses)
        joined[bone].push({ ...pose, frame: start + Math.round((pose.frame * frames) / duration) });
    }
    start += frames;
  }
  return joined;
}

const repeated = (name: string): Record<string, PoseKey[]> =>
  inTurn(
    ...Array.from({ length: ROUND / clipOf(name).duration }, () => [name, clipOf(name).duration] as const),
  );

/**
 * Moving figures of the morning garden: a gardener who greets, a fairy, flowers in the wind, butterflies, petals and
 * clouds.
 */
export function morningGarden(folder: string): SkeletonDrawing {
  const garden: SkeletonDrawing = {
    bones: [],
    slots: [],
    skins: { default: {} },
    animations: [],
    pictures: {},
  };
  const bones: Record<string, PoseKey[]> = {};
  const slots: Record<string, SlotKey[]> = {};

  /** Adds one picture that moves round its joint. */
  const add = (
    name: string,
    body: string,
    joint: readonly [number, number],
    scale: number,
    place: Partial<BoneData>,
    motion: PoseKey[],
    alpha?: SlotKey[],
  ) => {
    const path = `${folder}/${name}.png`;
    const { drawing, x, y } = cut(body, joint, scale);
    garden.pictures[path] = drawing;
    garden.bones.push({ name, ...place });
    garden.slots.push({ name, bone: name });
    garden.skins.default[name] = { path, x, y };
    bones[name] = motion;
    if (alpha) slots[name] = alpha;
  };

  const addDoll = (
    name: string,
    suit: number,
    scale: number,
    place: Pose,
    motion: Record<string, PoseKey[]>,
  ) => {
    const play = clip('play', ROUND, motion);
    const figure = doll(`${folder}/${name}`, inSuit(suit, 'female'), [play], scale, FEET);
    const own = (part: string) => `${name}.${part}`;
    garden.bones.push({ name, ...place });
    for (const bone of figure.bones)
      garden.bones.push({ ...bone, name: own(bone.name), parent: bone.parent ? own(bone.parent) : name });
    for (const slot of figure.slots)
      garden.slots.push({ ...slot, name: own(slot.name), bone: own(slot.bone) });
    for (const [slot, picture] of Object.entries(figure.skins.default))
      garden.skins.default[own(slot)] = picture;
    Object.assign(garden.pictures, figure.pictures);
    const [acted] = figure.animations;
    for (const [bone, poses] of Object.entries(acted.bones ?? {})) bones[own(bone)] = poses;
    for (const [slot, looks] of Object.entries(acted.slots ?? {})) slots[own(slot)] = looks;
  };

  CLOUDS.forEach(([x, y, scale], index) => {
    const drift = swing(ROUND, {}, { x: 46 - index * 14 }, {});
    add(`cloud${index}`, puff(0, 0, 1), [0, 0], scale, { x, y }, drift);
  });

  addDoll('fairy', FAIRY.suit, FAIRY.scale, { x: FAIRY.x, y: FAIRY.y }, repeated('fly'));
  bones.fairy = swing(ROUND, {}, { x: -26, y: -22 }, { x: 10, y: 6 }, { x: 22, y: -14 }, {});
  const greeting = inTurn(['static', 120], ['wave', 80], ['static', 120], ['static', 120]);
  addDoll('gardener', GARDENER.suit, GARDENER.scale, { x: GARDENER.x, y: GARDENER.y }, greeting);

  const random = new SeededRandom('morning');
  BED.forEach(([name, x, y, scale], index) => {
    const plant = grown({ ...species(index, name), count: 1 }, true);
    const lean = random.between(2, 4);
    const wind = swing(
      ROUND,
      ...Array.from({ length: 9 }, (_, beat) => ({ rotation: beat % 2 ? lean : -lean })),
    );
    add(`flower${index}`, plant, [100, 200], scale, { x, y }, wind);
  });

  const flap = swing(
    ROUND,
    ...Array.from({ length: 2 * FLAPS + 1 }, (_, beat) => ({ scaleX: beat % 2 ? 0.3 : 1 })),
  );
  BUTTERFLIES.forEach(([x, y, scale], index) => {
    const way = Array.from({ length: 5 }, () => ({ x: random.between(-90, 90), y: random.between(-50, 50) }));
    garden.bones.push({ name: `way${index}`, x, y, rotation: 14 - index * 30 });
    bones[`way${index}`] = swing(ROUND, {}, ...way, {});
    const [upper, lower] = index ? [TONES.blue, TONES.purple] : [TONES.pink, TONES.yellow];
    add(`butterfly${index}`, butterfly(upper, lower), [50, 50], scale, { parent: `way${index}` }, flap);
  });

  for (let index = 0; index < PETALS; index++) {
    const { pose, alpha } = flight((index * ROUND) / PETALS, random.between(-60, 60));
    const petal = loosePetal(species(index, '樱'));
    add(
      `petal${index}`,
      petal,
      [0, 0],
      0.2 + (index % 3) * 0.05,
      { x: random.between(-760, 360), y: -380 },
      pose,
      alpha,
    );
  }
  garden.animations.push(clip('play', ROUND, bones, { slots }));
  return garden;
}

/** Path of a petal that the wind carries through the picture, once in the loop. It appears at the frame `start`. */
function flight(start: number, turn: number): { pose: PoseKey[]; alpha: SlotKey[] } {
  const frames = Array.from({ length: ROUND / STEP + 1 }, (_, index) => index * STEP);
  const way = (frame: number) => ((frame - start + ROUND) % ROUND) / ROUND;
  return {
    pose: frames.map((frame) => ({
      frame,
      x: round(way(frame) * 460 + Math.sin(way(frame) * 16) * 34),
      y: round(way(frame) * 800),
      rotation: round(turn + way(frame) * 540),
    })),
    alpha: frames.map((frame) => ({
      frame,
      alpha: round(Math.max(0, Math.sin(way(frame) * Math.PI) * 1.2 - 0.2)),
    })),
  };
}
