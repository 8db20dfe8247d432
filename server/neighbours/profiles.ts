import { LAND } from '#rules/mapGround';
import { FEMALE, MALE } from '#rules/sex';
import { row } from '../core/tables';
import type { Player } from '../core/World';
import { CLOUDS, type GardenPlan, type Spot, WATERSIDE, WOODS } from '../gardens/plans';

export interface Neighbour {
  uid: number;
  nick: string;
  sex: number;
  /** Index of the face among those that new players can choose. */
  face: number;
  suit: number;
  /** Portrait that matches the suit. */
  head: number;
  /** Frame around the portrait, for example in the chat. */
  frame: number;
  exp: number;
  garden: GardenPlan;
  /** Where the neighbour stands in the garden. */
  place: { x: number; y: number };
}

/** Returns the garden plan with these flowers in its beds on land. */
function withFlowers(plan: GardenPlan, flowers: readonly number[]): GardenPlan {
  const isBed = (id: number) => row('flowerPlant', id) && row('manageBuildingId', id)!.mapArea === LAND;
  const sow = ([id, ...rest]: Spot, index: number): Spot => [
    isBed(id) ? flowers[index % flowers.length] : id,
    ...rest,
  ];
  return { ...plan, spots: plan.spots.map(sow) };
}

/** Simulated players that every world has, so that new players have friends from the first day on. */
export const NEIGHBOURS: readonly Neighbour[] = [
  {
    uid: 990001,
    nick: '小鹿阿栗',
    sex: FEMALE,
    face: 0,
    suit: 2100105,
    head: 3100005,
    frame: 2500002,
    exp: 14000,
    garden: WOODS,
    place: { x: 1180, y: 1070 },
  },
  {
    uid: 990002,
    nick: '渡口的白舟',
    sex: MALE,
    face: 1,
    suit: 2100106,
    head: 3100008,
    frame: 2500004,
    exp: 40000,
    garden: WATERSIDE,
    place: { x: 1060, y: 1150 },
  },
  {
    uid: 990003,
    nick: '云朵糖糖',
    sex: FEMALE,
    face: 2,
    suit: 2100107,
    head: 3100009,
    frame: 2500003,
    exp: 90000,
    garden: CLOUDS,
    place: { x: 1000, y: 1120 },
  },
  {
    uid: 990004,
    nick: '蘑菇屋的米粒',
    sex: FEMALE,
    face: 1,
    suit: 2100052,
    head: 3100001,
    frame: 2500001,
    exp: 2400,
    garden: withFlowers(WOODS, [900002, 900001]),
    place: { x: 1180, y: 1070 },
  },
  {
    uid: 990005,
    nick: '追风筝的阿远',
    sex: MALE,
    face: 0,
    suit: 2100012,
    head: 3100010,
    frame: 2500005,
    exp: 6500,
    garden: withFlowers(CLOUDS, [900005, 900002]),
    place: { x: 1000, y: 1120 },
  },
  {
    uid: 990006,
    nick: '草莓不加糖',
    sex: FEMALE,
    face: 2,
    suit: 2100011,
    head: 3100013,
    frame: 2500002,
    exp: 9800,
    garden: withFlowers(WATERSIDE, [900003, 900009]),
    place: { x: 1060, y: 1150 },
  },
  {
    uid: 990007,
    nick: '爱打盹的墨墨',
    sex: MALE,
    face: 2,
    suit: 2100015,
    head: 3100002,
    frame: 2500001,
    exp: 18500,
    garden: withFlowers(WOODS, [900004, 900010]),
    place: { x: 1180, y: 1070 },
  },
  {
    uid: 990008,
    nick: '青禾听雨',
    sex: FEMALE,
    face: 0,
    suit: 2100017,
    head: 3100007,
    frame: 2500004,
    exp: 27000,
    garden: withFlowers(WATERSIDE, [900008, 900006, 900001]),
    place: { x: 1060, y: 1150 },
  },
  {
    uid: 990009,
    nick: '钟表匠老栎',
    sex: MALE,
    face: 1,
    suit: 2100054,
    head: 3100014,
    frame: 2500005,
    exp: 52000,
    garden: withFlowers(WOODS, [900005, 900009, 900008]),
    place: { x: 1180, y: 1070 },
  },
  {
    uid: 990010,
    nick: '樱桃小铃',
    sex: FEMALE,
    face: 1,
    suit: 2100053,
    head: 3100005,
    frame: 2500003,
    exp: 4200,
    garden: withFlowers(CLOUDS, [900003, 900006]),
    place: { x: 1000, y: 1120 },
  },
  {
    uid: 990011,
    nick: '守灯的北辰',
    sex: MALE,
    face: 0,
    suit: 2100064,
    head: 3100006,
    frame: 2500004,
    exp: 70000,
    garden: withFlowers(WATERSIDE, [900010, 900004]),
    place: { x: 1060, y: 1150 },
  },
  {
    uid: 990012,
    nick: '蜜罐圆圆',
    sex: FEMALE,
    face: 2,
    suit: 2100063,
    head: 3100011,
    frame: 2500003,
    exp: 125000,
    garden: withFlowers(CLOUDS, [900005, 900009, 900002]),
    place: { x: 1000, y: 1120 },
  },
];

/** Neighbours who are friends of each new player from the start. The others send friend requests later. */
export const FIRST_FRIENDS = [990001, 990002, 990003];

export const isNeighbour = ({ uid }: Pick<Player, 'uid'>) =>
  NEIGHBOURS.some((neighbour) => neighbour.uid === uid);
