/*
 * Lays out the encyclopedia in two halves: a scrolling grid of flowers at the left, and at the
 * right a panel for the selected one. The list has `selectEnable` set, and the panel's picture,
 * name and facts are separate nodes that have to be filled when the selection changes.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { scrollTrack } from '../commonUI/scrollTrack';
import { INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { albumPage, ornament, PAGE } from './albumParts';
import { GardenListRenderUI } from './GardenListRenderUI';

/**
 * Returns a rule, a fixed title and a label to fill, as a tuple that the page spreads into its
 * children. The value wraps at a width of 322, but the lines below do not move down for it.
 */
const fact = <const Name extends string>(title: string, name: Name, line: number) => {
  const y = 366 + line * 50;
  return [
    ornament('collection/garden/rule.png', { x: 782, y: y - 14, width: 452, height: 6 }),
    words(title, { x: 786, y, color: INK.good }),
    label(name, { x: 914, y, width: 322, leading: 6, wordWrap: true }),
  ] as const;
};

/** The garden's encyclopedia: all flowers, and the facts about the selected one. */
export const GardenPanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    ...albumPage('花园百科'),
    ground('inset', { x: 104, y: 118, width: 638, height: 588 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 116,
        y: 128,
        width: 592,
        height: 568,
        repeatX: 4,
        spaceX: 8,
        spaceY: 8,
        vScrollBarSkin: '',
        selectEnable: true,
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: GardenListRenderUI } }],
    },
    scrollTrack('imgBarBot', 'imgBar', { x: 717, y: 128, height: 568 }),
    ground('paper', { x: 756, y: 118, width: 504, height: 588 }),
    ground('mint', { x: 776, y: 136, width: 204, height: 204 }),
    picture('imgIcon', { x: 782, y: 142, width: 192, height: 192 }),
    label('txtName', { x: 1000, y: 190, fontSize: 36 }),
    label('txtTime', { x: 1000, y: 250, color: INK.soft }),
    ...fact('花语', 'txtLang', 0),
    ...fact('生长环境', 'txtArea', 1),
    ...fact('天气喜好', 'txtWeather', 2),
    ...fact('来源', 'txtSeed', 3),
    ...fact('可用来制作', 'txtMade', 4),
    ...fact('花朵描述', 'txtDes', 5),
  ],
} as const satisfies ViewDescription;
