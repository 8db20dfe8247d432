import { newcomerRow } from './account';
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
  /** Which of the faces that newcomers can choose. */
  face: number;
  suit: number;
  /** The portrait that comes with the suit. */
  head: number;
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
    face: 0,
    suit: 2100105,
    head: 3100005,
    exp: 14000,
    garden: WOODS,
    place: { x: 1180, y: 1070 },
  },
  {
    uid: 990002,
    nick: '渡口的白舟',
    sex: 2,
    face: 1,
    suit: 2100106,
    head: 3100008,
    exp: 40000,
    garden: WATERSIDE,
    place: { x: 1060, y: 1150 },
  },
  {
    uid: 990003,
    nick: '云朵糖糖',
    sex: 1,
    face: 2,
    suit: 2100107,
    head: 3100009,
    exp: 90000,
    garden: CLOUDS,
    place: { x: 1000, y: 1120 },
  },
];

function moveIn(world: World, { uid, nick, sex, face, suit, head, exp, garden }: Neighbour): void {
  const player = world.playerOrNew(uid, { profile: { nick, sex }, heads: { image: head }, home: {} });
  furnish(world, player, garden);
  const { eyebrow, eye, mouth } = newcomerRow(player);
  const clothes = [eyebrow[face], eye[face], mouth[face], ...piecesOfSuit(suit, sex)];
  give(world, player, [{ id: EXPERIENCE, cnt: exp }, ...clothes.map((id) => ({ id, cnt: 1 }))]);
  wear(player, clothes);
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
