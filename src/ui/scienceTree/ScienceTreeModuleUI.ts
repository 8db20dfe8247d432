/*
 * Lays out a plant of eleven nodes on the left and the details of one node on the right. The plant
 * is generated: NODE_IDS is mapped to a branch picture and a node box for each id, with places
 * worked out from VINE. The details are a fixed list of parts, spread into the screen after the
 * plant. An id added to VINE thus gets its branch and node here, but also needs a branch picture
 * with its number.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, outlined, words } from '../commonUI/text';
import { textButton } from '../commonUI/textButton';
import { ground, screenHead } from '../commonUI/windowParts';
import { RewardNodeUI } from './RewardNodeUI';
import { TreeNodeUI } from './TreeNodeUI';
import { branchArea, NODE_IDS, type NodeId, VINE } from './vine';

/**
 * For id 5, which starts from node 1 at 440, 622 and ends at 196, 610, branchArea gives x 136, y
 * 550, width 364 and height 132. The picture has to be drawn for that area, as it is stretched to
 * it. The const type parameter keeps the names as literal types instead of plain strings.
 */
const branch = <const Id extends NodeId>(id: Id) =>
  ({
    type: 'Image',
    props: { var: `tree_${id}`, skin: `scienceTree/branch${id}.png`, ...branchArea(id) },
  }) as const;

/**
 * VINE holds the middle of a node, while a box is placed by its upper left corner. 61 and 60 are
 * half of TreeNodeUI's 123 by 121, rounded down: node 1 at 440, 622 is placed at 379, 562.
 */
const node = <const Id extends NodeId>(id: Id) =>
  ({
    type: 'Box',
    props: { var: `node_${id}`, runtime: TreeNodeUI, x: VINE[id].x - 61, y: VINE[id].y - 60 },
  }) as const;

/**
 * Leaves 30 free on both sides of the window, which spans 836 to 1318.
 */
const CARD = { x: 866, width: 422 } as const;
/**
 * Keeps the two pieces of rich text in the same font and size.
 */
const RICH = { font: '汉仪中圆简', fontSize: 24 } as const;

/**
 * Order matters, as later parts cover earlier ones. boxFactor spans y 360 to 702, over the inBloom
 * picture and the words at 604, so hiding that one box uncovers both. effectBG has no height here:
 * from y 54 it must stay below 214 high to leave the sprig at 268 clear. The effect list holds
 * exactly two rows, 2 * 97 = 194.
 */
const details = [
  ground('window', { x: 836, y: 24, width: 482, height: 708 }),
  // Below the cards. They are visible where the cards leave room.
  { type: 'Image', props: { skin: 'scienceTree/sprig.png', x: 927, y: 268, width: 300, height: 70 } },
  { type: 'Image', props: { skin: 'scienceTree/inBloom.png', x: 967, y: 370, width: 220, height: 220 } },
  words('已经完全盛开啦', { ...CARD, ...CENTRED, y: 604, fontSize: 26, color: INK.soft }),
  {
    type: 'Image',
    props: { ...CARD, var: 'effectBG', skin: 'commonUI/ground_mint.png', sizeGrid: '24,24,24,24', y: 54 },
  },
  { type: 'Image', props: { skin: 'scienceTree/head.png', x: 916, y: 76, width: 360, height: 60 } },
  { type: 'Image', props: { var: 'currIco', x: 878, y: 62, width: 88, height: 88 } },
  label('lbName', { ...outlined('green', 30), x: 976, y: 76, height: 56, valign: 'middle' }),
  {
    type: 'HTMLDivElement',
    props: { ...RICH, var: 'htmlTx', x: 1152, y: 91, width: 102, height: 30, align: 'right' },
  },
  {
    type: 'List',
    props: { var: 'effectList', x: 888, y: 156, width: 380, height: 194, repeatX: 1 },
    child: [
      {
        type: 'Box',
        props: { renderType: 'render', width: 380, height: 97 },
        child: [
          label('title', { name: 'title', color: INK.good }),
          label('desc', { name: 'desc', y: 30, width: 380, wordWrap: true, leading: 4 }),
        ],
      },
    ],
  },
  {
    type: 'Box',
    props: { ...CARD, var: 'boxFactor', y: 360, height: 342 },
    child: [
      ground('inset', { width: 422, height: 342 }),
      label('lbFactorTitle', { ...CENTRED, y: 14, width: 422, height: 40, fontSize: 26 }),
      { type: 'Image', props: { skin: 'scienceTree/rule.png', x: 30, y: 58, width: 362, height: 6 } },
      {
        type: 'Image',
        props: { var: 'imgZs1', skin: 'scienceTree/leaf.png', x: 44, y: 74, width: 36, height: 36 },
      },
      {
        type: 'HTMLDivElement',
        props: { ...RICH, var: 'htmlFacter', x: 10, y: 78, width: 402, height: 30, align: 'center' },
      },
      {
        type: 'List',
        props: { var: 'list', centerX: 0, y: 126, height: 114, repeatY: 1, spaceX: 40 },
        child: [{ type: 'Box', props: { renderType: 'render', runtime: RewardNodeUI } }],
      },
      textButton('btnUpgrade', 'commonBtn/btn_l_p.png', 'commonBtn/l_p_bloom.png', { x: 211, y: 286 }),
    ],
  },
] as const;

/**
 * All branches come before all nodes, because a branch picture reaches 60 beyond both its ends and
 * would otherwise be drawn over the flowers there.
 */
export const ScienceTreeModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'unpack/scienceTree/vine.png', width: 840, height: 750 } },
    ...NODE_IDS.map(branch),
    ...NODE_IDS.map(node),
    ...details,
    ...screenHead('家园绿萝藤', 'btnBack'),
  ],
} as const satisfies ViewDescription;
