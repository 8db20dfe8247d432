/*
 * Turns the path of a skeleton file into its data or into its picture sheet. `puppet` finds the
 * maker by the first matching rule, and the two exported functions each call it and pack the
 * pictures anew. Nothing is kept between the calls, so a maker must give the same pictures each
 * time for one path, or the positions in the data would not fit the sheet.
 */
import type { SkeletonData } from '#engine/skeleton/SkeletonData';
import { pack } from '../atlas';
import { actionFighter, skillHit } from '../battle/actionBattle';
import { battleEffect } from '../battle/effects';
import { fighter } from '../battle/fighters';
import { cardLight, chips, flowerBreak } from '../miniGame/bursts';
import { cardDemonstration, linkDemonstration, tapHint } from '../miniGame/demonstrations';
import { woodcutter } from '../miniGame/woodcutter';
import { role } from '../people/cast';
import { body } from '../people/person';
import type { Drawing } from '../svg';
import { awakening } from './awakening';
import { PEOPLE_CLIPS } from './clips';
import { crowd } from './crowd';
import { CENTRE, doll } from './doll';
import { effect } from './effect';
import { favourBurst, favourTide } from './favour';
import { glint } from './glint';
import { draggingHand, ripples } from './guide';
import { morningGarden } from './morning';
import { pet } from './pet';
import { fertilising, watering } from './pouring';
import { congratulation, entrance, glory, treeCrystal, wings } from './prizeShow';
import { puff } from './puff';
import { burstingBall, newMark } from './reveal';
import type { SkeletonDrawing } from './SkeletonDrawing';
import { openingShow } from './show';
import { smoke } from './smoke';

/** Avatars are drawn large enough to be sharp in the wardrobe. Maps show them at a quarter of this size. */
export const AVATAR_SCALE = 1.36;
/**
 * 1.36 / 4 = 0.34, used for the people of random events.
 */
const MAP_SCALE = AVATAR_SCALE / 4;
/** Resolution of avatars on maps. It is enough for a map that is zoomed in, and for small figures on screens. */
const CROWD_SHARPNESS = 0.4;

/**
 * `match` is the first group of the pattern. A pattern without a group passes undefined there, so
 * its maker must need the folder alone.
 */
type Rule = readonly [pattern: RegExp, make: (folder: string, match: string) => SkeletonDrawing];

/** Skeletons by path. All other paths are effects. */
const RULES: Rule[] = [
  [
    /^res\/dragonBone\/(woman|man)\.sk$/,
    (folder, sex) =>
      doll(folder, body(sex === 'man' ? 'male' : 'female'), PEOPLE_CLIPS, AVATAR_SCALE, CENTRE),
  ],
  [/^res\/dragonBone\/crowd\.sk$/, (folder) => crowd(folder, AVATAR_SCALE, CROWD_SHARPNESS)],
  [/^res\/animate\/awake\/skeleton\.sk$/, awakening],
  [/^res\/animate\/favor\/heart\.sk$/, favourTide],
  [/^res\/animate\/favor\/effect\.sk$/, favourBurst],
  [/^res\/animate\/people\/puff\.sk$/, puff],
  [/^res\/animate\/product\/smoke\.sk$/, smoke],
  [/^res\/animate\/product\/watering\.sk$/, watering],
  [/^res\/animate\/product\/Apply fertilizer\.sk$/, fertilising],
  [/^res\/animate\/guide\/hand\.sk$/, draggingHand],
  [/^res\/animate\/guide\/guideLight\.sk$/, ripples],
  [/^res\/animate\/mcPick\/pickup\.sk$/, glint],
  [/^res\/animate\/pet\/\D+(\d+)\.sk$/, (folder, form) => pet(folder, Number(form), 1.35)],
  [/^res\/battle\/role\/(\d+)\.sk$/, (folder, id) => fighter(folder, Number(id))],
  [/^res\/battle\/fighter\/(\d+)\.sk$/, (folder, id) => actionFighter(folder, Number(id))],
  [
    /^res\/battle\/effect\/skillHit\/(\w+)\.sk$/,
    (folder, name) => skillHit(battleEffect(folder, name) ?? effect(`${folder}.sk`)),
  ],
  [
    /^res\/battle\/effect\/(\w+)\.sk$/,
    (folder, name) => battleEffect(folder, name) ?? effect(`${folder}.sk`),
  ],
  [
    /^res\/itemUI\/roleAni\/(\d+)\.sk$/,
    (folder, id) => doll(folder, role(Number(id)), PEOPLE_CLIPS, 1.25, CENTRE),
  ],
  [
    /^res\/animate\/randomEvent\/(\d+)\//,
    (folder, id) => doll(folder, role(Number(id)), PEOPLE_CLIPS, MAP_SCALE, CENTRE),
  ],
  [/^res\/game\/secretTrain\/role1\.sk$/, woodcutter],
  [/^res\/game\/secretTrain\/dianji\.sk$/, tapHint],
  [/^res\/game\/secretTrain\/chips\.sk$/, chips],
  [/^res\/animate\/linkGame\/flowerBreak\.sk$/, flowerBreak],
  [/^res\/animate\/linkGame\/gameGuide\.sk$/, linkDemonstration],
  [/^res\/animate\/cardGame\/light\.sk$/, cardLight],
  [/^res\/animate\/gameGuide\/Demonstration\.sk$/, cardDemonstration],
  [/^res\/animate\/spirittree\/tree\.sk$/, treeCrystal],
  [/^unpack\/spirittree\/getSpiritKing\.sk$/, entrance],
  [/^unpack\/spirittree\/getOne\.sk$/, glory],
  [/^unpack\/spirittree\/chibang\.sk$/, wings],
  [/^unpack\/spirittree\/zi\.sk$/, congratulation],
  [/^unpack\/drawReward\/Bubble\.sk$/, burstingBall],
  [/^unpack\/drawReward\/new\.sk$/, newMark],
  [/^unpack\/login2\/login\.sk$/, morningGarden],
  [/^res\/animate\/gameStart\/\D+(\d+)\.sk$/, (folder, part) => openingShow(folder, Number(part))],
];

function puppet(path: string): SkeletonDrawing {
  // The first match wins, so a narrow pattern has to stand before a wider one that also fits. The
  // patterns have no `g` flag and thus keep no position from one call to the next.
  for (const [pattern, make] of RULES) {
    const match = pattern.exec(path);
    // For `res/battle/role/12.sk` the maker gets the folder `res/battle/role/12` and the text
    // `12`, which the rule turns into a number.
    if (match) return make(path.replace(/\.sk$/, ''), match[1]);
  }
  // Gets the whole path with its ending, unlike the makers. This is why the battle rules add `.sk`
  // again before they fall back to `effect`.
  return effect(path);
}

/** Returns the content of a skeleton file, with the positions of its pictures on their common sheet. */
export function skeleton(path: string): SkeletonData {
  // A drawing without `sheetOf` has a sheet under its own path. The opening story sets it:
  // `part03.sk` names `part01.sk`, and the image becomes `part01.sk.png`.
  const { pictures, sheetOf = path, bones, slots, skins, animations } = puppet(path);
  // The positions come from the pictures of this path, even if the image belongs to another one.
  // Skeletons that share a sheet must therefore have drawings that pack in the same way.
  const atlas = { image: `${sheetOf}.png`, frames: pack(pictures).frames };
  return { atlas, bones, slots, skins, animations };
}

/** The sheet that belongs to a skeleton file. */
export const skeletonSheet = (path: string): Drawing => pack(puppet(path).pictures).sheet;
