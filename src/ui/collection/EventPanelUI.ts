/*
 * Lays out the chronicle page: four tabs, a scrolling list of `EventListRenderUI` rows, and two
 * report buttons below it. The track at the right starts hidden.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { scrollTrack } from '../commonUI/scrollTrack';
import { ground } from '../commonUI/windowParts';
import { albumPage, PAGE, TAB, TAB_CAPTION, tabPlace } from './albumParts';
import { EventListRenderUI } from './EventListRenderUI';

/**
 * Passed to `scrollTrack` and added to its height: 467 + 33 = 500, the height of the list.
 */
const THUMB = 33;

/**
 * Stacks a caption on a ground. The two clips have a `name` and no `var`, because the same names
 * recur in each of the four tabs. The tab's own name picks the caption's picture: `btn_1` loads
 * `collection/event/btn_1.png`.
 */
const tab = <const Name extends string>(name: Name, index: number) =>
  ({
    type: 'Box',
    props: { ...tabPlace(index), var: name },
    child: [
      { type: 'Clip', props: { ...TAB, name: 'ground' } },
      {
        type: 'Clip',
        props: { ...TAB_CAPTION, name: 'caption', skin: `collection/event/${name}.png`, clipY: 2 },
      },
    ],
  }) as const;

/**
 * The size grid keeps 30 at the left and right unstretched, so the ends hold their shape at a
 * width of 240.
 */
const reportButton = <const Name extends string>(name: Name, skin: string, fontSkin: string, x: number) =>
  ({
    type: 'VelaButton',
    props: {
      var: name,
      skin,
      sizeGrid: '0,30,0,30',
      x,
      y: 680,
      width: 240,
      height: 62,
      fontSkin,
      fontX: 30,
      fontY: 10,
      isScale: true,
    },
  }) as const;

/** The chronicle: the player's milestones of four kinds. */
export const EventPanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    ...albumPage('大纪事'),
    tab('btn_1', 0),
    tab('btn_2', 1),
    tab('btn_3', 2),
    tab('btn_4', 3),
    ground('inset', { x: 104, y: 118, width: 1156, height: 520 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 126,
        y: 128,
        width: 1112,
        height: 500,
        repeatX: 1,
        spaceY: 10,
        vScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: EventListRenderUI } }],
    },
    scrollTrack('boxScroll', 'scrollBar', { x: 1241, y: 128, height: 467 + THUMB, visible: false }, THUMB),
    reportButton('btnLastWeek', 'commonBtn/btn_l_g.png', 'collection/event/查看上周周报.png', 540),
    reportButton('btnHistory', 'commonBtn/btn_l_b.png', 'collection/event/查看历史周报.png', 824),
  ],
} as const satisfies ViewDescription;
