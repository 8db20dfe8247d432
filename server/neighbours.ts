import { newcomerRow, userBase } from './account';
import { piecesOfSuit, wear } from './clothes';
import { feature } from './core/feature';
import type { World } from './core/World';
import { furnish } from './gardens/furnish';
import { CLOUDS, type GardenPlan, WATERSIDE, WOODS } from './gardens/plans';
import { EXPERIENCE, give } from './item';
import { comeTo, homeKey } from './map';

interface Neighbour {
  uid: number;
  nick: string;
  sex: number;
  suit: number;
  exp: number;
  garden: GardenPlan;
  /** Where they potter about in it. */
  place: { x: number; y: number };
}

/** Players whom the world makes itself, so that there are friends from the first day on. */
export const NEIGHBOURS: readonly Neighbour[] = [
  {
    uid: 990001,
    nick: '小鹿阿栗',
    sex: 1,
    suit: 2100105,
    exp: 14000,
    garden: WOODS,
    place: { x: 1180, y: 800 },
  },
  {
    uid: 990002,
    nick: '渡口的白舟',
    sex: 2,
    suit: 2100106,
    exp: 40000,
    garden: WATERSIDE,
    place: { x: 1060, y: 880 },
  },
  {
    uid: 990003,
    nick: '云朵糖糖',
    sex: 1,
    suit: 2100107,
    exp: 90000,
    garden: CLOUDS,
    place: { x: 1000, y: 850 },
  },
];

function moveIn(world: World, { uid, nick, sex, suit, exp, garden }: Neighbour): void {
  const player = world.playerOrNew(uid, { profile: { nick, sex }, home: {} });
  furnish(world, player, garden);
  give(world, player, [
    { id: EXPERIENCE, cnt: exp },
    { id: suit, cnt: 1 },
  ]);
  const plain = piecesOfSuit(newcomerRow(player).cloth, sex);
  const face = userBase(world, player).curClothes.filter((id) => !plain.includes(id));
  wear(player, [...face, ...piecesOfSuit(suit, sex)]);
}

export default feature({
  start(world) {
    for (const neighbour of NEIGHBOURS) {
      if (!world.players.has(neighbour.uid)) moveIn(world, neighbour);
      const player = world.player(neighbour.uid);
      comeTo(world, player, homeKey(player), neighbour.place);
    }
  },
});
