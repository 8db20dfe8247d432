/*
 * Lays out the quiz screen, 1334 by 750, around the centre line x = 667. The top line is made of
 * three capsules with fixed words and changing values laid over them, so moving a capsule means
 * moving its texts too. boxContain starts empty and ignores the mouse; a QAHeadUI centred on its
 * very edge would still lie within the field picture.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../commonUI/nodes';
import { CENTRED, INK, label, outlined, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';

const TOP_LINE = { y: 16, height: 48, fontSize: 24, valign: 'middle' } as const;
/**
 * Spread first at each use, so a label can still override it, as txtTime does with a font size of
 * 32.
 */
const VALUE = { ...TOP_LINE, color: INK.bad, align: 'center' } as const;

const capsule = (x: number, width: number) => ground('cream', { x, y: 14, width, height: 54 });

/**
 * `text` is the name of the label, not the words on it, as the answer has to be filled in for each
 * question. The tone picks both the button's picture and the outline of its text.
 */
function answer<const Name extends string, const Text extends string>(
  name: Name,
  text: Text,
  tone: 'blue' | 'pink',
  x: number,
) {
  // Shared by button and label, so that the answer is centred over the whole button.
  const size = { width: 400, height: 84 };
  return {
    type: 'VelaButton',
    props: { ...size, var: name, skin: `familyQA/${tone}.png`, x, y: 692, isScale: true },
    child: [label(text, { ...outlined(tone, 34), ...CENTRED, ...size, y: -4 })],
  } as const;
}

/** The field with its two sides, the question under it, and an answer for each side. */
export const FamilyQAModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'unpack/familyQA/field.png', x: 17, y: 84, width: 1300, height: 476 } },
    {
      type: 'Box',
      props: { var: 'boxContain', x: 127, y: 170, width: 1080, height: 316, mouseEnabled: false },
    },
    ground('paper', { x: 187, y: 566, width: 960, height: 74 }),
    label('txtQues', { ...CENTRED, x: 211, y: 566, width: 911, height: 72, fontSize: 30 }),
    capsule(567, 200),
    words('倒计时:', { ...TOP_LINE, x: 592 }),
    label('txtTime', { ...VALUE, x: 676, width: 76, fontSize: 32 }),
    capsule(890, 190),
    words('第', { ...TOP_LINE, x: 914 }),
    label('txtRound', { ...VALUE, x: 938, width: 94 }),
    words('题', { ...TOP_LINE, x: 1032 }),
    capsule(1096, 216),
    words('剩余人数:', { ...TOP_LINE, x: 1120 }),
    label('txtNum', { ...VALUE, x: 1230, width: 60 }),
    answer('btnLeft', 'txtAns_0', 'blue', 337),
    answer('btnRight', 'txtAns_1', 'pink', 997),
    picture('imgWatch', { ...MIDDLE, skin: 'familyQA/watch.png', x: 667, y: 692, width: 96, height: 100 }),
    ...screenHead('家族答题', 'btnClose'),
  ],
} as const satisfies ViewDescription;
