/*
 * Builds the skeleton, clips and pictures of a fighter from its id. The id decides between a
 * monster, made from one emblem picture, and a role, made as a doll of several parts. Either
 * result then goes through `fadingWhenDead`, which must come last because it reads the slot keys
 * that the `dead` clip already has.
 */
import type { SlotData, SlotKey } from '#engine/skeleton/SkeletonData';
import { SeededRandom } from '#rules/random';
import { monsterEmblem } from '../emblems';
import { knownMonster } from '../monsters/bestiary';
import { GROUND, hurtFace, SPACE } from '../monsters/parts';
import { role } from '../people/cast';
import { WINCE } from '../people/face';
import { beast } from '../skeletons/beast';
import { blink, FIGHTER_CLIPS } from '../skeletons/clips';
import { doll, FEET } from '../skeletons/doll';
import { cut, type SkeletonDrawing } from '../skeletons/SkeletonDrawing';
import { oval } from '../svg';

const ROLE_SCALE = 0.4;
const MONSTER_SCALE = 0.78;
const MONSTERS = 17;

const shadow = (x: number, y: number, rx: number, ry: number) => oval(x, y, rx, ry, '#4A3340', 0.2);

/** A monster stays over its shadow when it jumps, and screws up its eyes when it is hit. */
function monster(folder: string, id: number): SkeletonDrawing {
  const feet = [SPACE / 2, GROUND] as const;
  const { body } = monsterEmblem(id);
  const puppet = beast(folder, body, feet, MONSTER_SCALE);
  const [shadowPath, hurtPath] = [`${folder}/shadow.png`, `${folder}/hurt.png`];
  const { drawing, x, y } = cut(shadow(0, 0, 58, 12), [0, 0], 1);
  // Cut with the same feet and scale as the puppet, so that the face does not jump when the
  // pictures are swapped. Without a hurt version the usual body is used.
  const hurt = cut(knownMonster(id, hurtFace) ?? body, feet, MONSTER_SCALE).drawing;
  const flinching = { body: [{ frame: 0, path: hurtPath }] };
  // The shadow's bone has no parent, so the motions of the puppet's bones do not carry it along.
  return {
    bones: [{ name: 'shadow' }, ...puppet.bones],
    slots: [{ name: 'shadow', bone: 'shadow' }, ...puppet.slots],
    skins: { default: { ...puppet.skins.default, shadow: { path: shadowPath, x, y } } },
    animations: puppet.animations.map((clip) =>
      clip.name === 'hurt' || clip.name === 'dead' ? { ...clip, slots: flinching } : clip,
    ),
    pictures: { ...puppet.pictures, [shadowPath]: drawing, [hurtPath]: hurt },
  };
}

/** A role as a fighter. Each role blinks at a different time, since a team that blinks at once looks lifeless. */
function roleDoll(folder: string, id: number): SkeletonDrawing {
  // The id is the seed, so a role gets the same blink, between frames 4 and 108, each time it is
  // built.
  const eyes = blink(Math.round(new SeededRandom(id).between(4, 108)));
  const clips = FIGHTER_CLIPS.map((clip) =>
    clip.name === 'idle' ? { ...clip, bones: { ...clip.bones, eyes } } : clip,
  );
  const parts = { ...role(id), wince: WINCE, shadow: shadow(200, FEET - 6, 120, 28) };
  return doll(folder, parts, clips, ROLE_SCALE, FEET);
}

/** Fades out a defeated fighter at the end of the `dead` clip, since the client removes the fighter then. */
function fadingWhenDead(puppet: SkeletonDrawing): SkeletonDrawing {
  const animations = puppet.animations.map((clip) => {
    if (clip.name !== 'dead') return clip;
    const fade = (slot: SlotData): SlotKey[] => {
      // Keeps the picture and alpha that the slot has at the start of the clip, such as a
      // monster's hurt face. A slot without keys falls back to its own alpha, or to 1. Later keys
      // of the clip are replaced.
      const { path, alpha = 1 }: Partial<SlotKey> = clip.slots?.[slot.name]?.[0] ?? { alpha: slot.alpha };
      // Holds the alpha until 8 frames before the end, then drops to 0: a clip of 40 frames gets
      // keys at 0, 32 and 40. The clip must last longer than 8 frames, or the keys would be out of
      // order.
      return [0, clip.duration - 8, clip.duration].map((frame) => ({
        frame,
        path,
        alpha: frame < clip.duration ? alpha : 0,
      }));
    };
    return { ...clip, slots: Object.fromEntries(puppet.slots.map((slot) => [slot.name, fade(slot)])) };
  });
  return { ...puppet, animations };
}

export function fighter(folder: string, id: number): SkeletonDrawing {
  // The digits above the last five tell the kind: 1700001 gives 17, a monster.
  const isMonster = Math.floor(id / 100000) === MONSTERS;
  return fadingWhenDead(isMonster ? monster(folder, id) : roleDoll(folder, id));
}
