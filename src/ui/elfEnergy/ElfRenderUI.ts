/*
 * Describes one orb in its two states, with a button below. `imgFairy` is the sleeping state and
 * `boxNum` the awakened one. They overlap and neither is hidden here, so the code that fills the
 * orb has to choose between them. Within `boxNum`, the layers go from the glow through the glass
 * and the liquid to the gloss, and this order makes the liquid look enclosed.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * The round inside of the glass. The liquid's mask has to match it: its box starts at y 57 and the
 * circle's centre is 43 lower, at 100, which is also the ball's centre, 15 + 85. Only x and width
 * are taken from here, so a change of y has to be repeated in the box. The mask is a sibling of
 * `imgProgress`, and stays in place when the liquid moves.
 */
const BALL = { x: 41, y: 15, width: 170, height: 170 } as const;
/**
 * Both lights share this place, so the pulsing one lies exactly on the steady one. The centre is
 * that of the ball, -14 + 140 = 126 and -40 + 140 = 100.
 */
const GLOW = { skin: 'elfEnergy/glow.png', x: -14, y: -40, width: 280, height: 280 } as const;
/**
 * Links `imgLight_1` to `aniPulse`, whose `target` has to be the same number. The light's alpha
 * goes from 0 to 1 and back in 48 frames, two seconds, and ends where it began, so a repeat shows
 * no jump.
 */
const PULSING = 1;
const amount = { y: 204, height: 44, valign: 'middle', fontSize: 26, bold: true } as const;

/** An orb of elf energy. Until it is awakened, it shows a sleeping fairy. */
export const ElfRenderUI = {
  type: 'View',
  props: { width: 252, height: 380 },
  child: [
    {
      type: 'Image',
      props: { var: 'imgFairy', skin: 'elfEnergy/sleeper.png', x: 11, y: 0, width: 230, height: 230 },
    },
    {
      type: 'Box',
      props: { var: 'boxNum', width: 252, height: 300 },
      child: [
        { type: 'Image', props: { ...GLOW, var: 'imgLight_0' } },
        { type: 'Image', props: { ...GLOW, var: 'imgLight_1' }, compId: PULSING },
        { type: 'Image', props: { skin: 'elfEnergy/glass.png', x: 27, y: 1, width: 198, height: 198 } },
        {
          type: 'Box',
          props: { x: BALL.x, y: 57, width: BALL.width, height: 128 },
          child: [
            {
              type: 'Image',
              props: { var: 'imgProgress', skin: 'elfEnergy/liquid.png', width: 170, height: 170 },
            },
            { type: 'Circle', props: { renderType: 'mask', x: 85, y: 43, radius: 85 } },
          ],
        },
        { type: 'Image', props: { ...BALL, skin: 'elfEnergy/gloss.png' } },
        ground('paper', { x: 36, y: 202, width: 180, height: 48 }),
        label('txtNum', { ...amount, x: 36, width: 84, align: 'right' }),
        label('txtTotal', { ...amount, x: 121 }),
        {
          type: 'Box',
          props: { var: 'imgTime', x: -14, y: 256, width: 280, height: 48 },
          child: [
            ground('dark', { width: 280, height: 48 }),
            {
              type: 'HTMLDivElement',
              props: { ...CENTRED, var: 'txtTime', width: 280, height: 48, fontSize: 20 },
            },
          ],
        },
      ],
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btn',
        skin: 'commonBtn/btn_l_y.png',
        fontSkin: 'elfEnergy/full.png',
        x: 126,
        y: 344,
        width: 180,
        height: 70,
        fontX: 26,
        fontY: 13,
        sizeGrid: '0,30,0,30',
        isScale: true,
      },
    },
  ],
  animations: [
    {
      name: 'aniPulse',
      frameRate: 24,
      action: 2,
      nodes: [
        {
          target: PULSING,
          keyframes: {
            alpha: [
              { index: 0, value: 0, tween: true },
              { index: 24, value: 1, tween: true },
              { index: 48, value: 0 },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
