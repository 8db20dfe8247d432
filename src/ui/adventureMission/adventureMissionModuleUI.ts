/*
 * Composes the mission screen from a window, a column of team tabs, a framed map, a strip for
 * choosing maps and three role places. Children are drawn in order, so the frame covers the map's
 * edges and the roles stand in front of both. The roles take their positions from the `teamPos`
 * animation, whose frames hold one pose for each state of the team.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { decor } from '../adventure/parts';
import { listOf, picture } from '../commonUI/nodes';
import { closeButton, paper } from '../commonUI/windowParts';
import { ABOVE_MAP, BIG_MAP, MAP_WINDOW, SCREEN, skinOf, title } from './parts';
import { RoleInfoPanelUI } from './RoleInfoPanelUI';
import { TabPanelUI } from './TabPanelUI';

const WINDOW = { x: 24, y: 36, width: 1286, height: 712 } as const;
export const MAP_FRAME = { width: MAP_WINDOW.width + 12, height: MAP_WINDOW.height + 12 } as const;
/** The place inside `boxMaps`. */
export const MAP_LIST = { x: 53, repeatY: 1, spaceX: 7 } as const;

/** The position of each role while the team is waiting, away, and back. */
const STANDS = [
  { x: [460, 453, 445], y: [269, 299, 297] },
  { x: [647, 623, 556], y: [293, 299, 258] },
  { x: [833, 792, 750], y: [269, 299, 292] },
];
/**
 * Turns the list position into the frame number: [460, 453, 445] gives 460 at frame 0, 453 at
 * frame 1 and 445 at frame 2. The keys have no tween, so a role jumps between poses.
 */
const frames = (values: number[]) => values.map((value, index) => ({ index, value }));

/**
 * Sets no x or y, because `teamPos` places the role. The `compId` must match the animation's
 * target, which is also the place plus 1.
 */
const stand = <const Place extends number>(place: Place) =>
  ({ type: 'View', props: { var: `role_${place}`, runtime: RoleInfoPanelUI }, compId: place + 1 }) as const;

/**
 * The middle place, 1, comes before 0 and 2, so its neighbours are drawn over it. This order does
 * not affect the animation, which finds the roles by `compId`.
 */
export const adventureMissionModuleUI = {
  type: 'View',
  props: { width: SCREEN.width, height: SCREEN.height },
  child: [
    {
      type: 'Box',
      props: WINDOW,
      child: [paper, decor(skinOf('探索关卡'), { centerX: 0, y: -30, width: 340, height: 72 }), closeButton],
    },
    listOf('listTeam', TabPanelUI, { x: 54, y: ABOVE_MAP.y, repeatX: 1, spaceY: 11 }),
    {
      type: 'Box',
      props: { ...MAP_WINDOW, var: 'boxMap' },
      child: [picture('imgMapCopy', BIG_MAP), picture('imgMap', BIG_MAP)],
    },
    decor(skinOf('frame'), { ...MAP_FRAME, x: MAP_WINDOW.x - 6, y: MAP_WINDOW.y - 6 }),
    {
      type: 'Box',
      props: { ...ABOVE_MAP, var: 'boxMaps' },
      child: [title('选择章节', { x: 24, y: ABOVE_MAP.height / 2 })],
    },
    stand(1),
    stand(0),
    stand(2),
  ],
  animations: [
    {
      name: 'teamPos',
      frameRate: 24,
      nodes: STANDS.map(({ x, y }, place) => ({
        target: place + 1,
        keyframes: { x: frames(x), y: frames(y) },
      })),
    },
  ],
} as const satisfies ViewDescription;
