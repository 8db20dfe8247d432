/*
 * Describes the overview of the elf energy. Each orb is a box that runs its own `ElfRenderUI`, so
 * the orbs have separate fields of the same names, and this view adds only the total and the help
 * button.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { label } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { ElfRenderUI } from './ElfRenderUI';

/**
 * The orbs are 252 wide. The outer two are both 170 from their side of the screen, and the middle
 * one is centred: 541 + 126 = 667.
 */
const orb = <const Name extends string>(name: Name, x: number, y: number) =>
  ({ type: 'Box', props: { var: name, runtime: ElfRenderUI, x, y } }) as const;

/**
 * Keeps both numbers on one line. `txtNum` is aligned right and ends at 547 + 112 = 659, just
 * before `txtTotal`, so longer numbers grow away from the seam.
 */
const amount = { y: 246, height: 56, valign: 'middle', fontSize: 32, bold: true } as const;

/** The three orbs, around a gem with the total of their energy. */
export const ElfEnergyModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'elfEnergy/glow.png', x: 527, y: 22, width: 280, height: 280 } },
    { type: 'Image', props: { skin: 'elfEnergy/energy.png', x: 592, y: 88, width: 150, height: 150 } },
    ground('lilac', { x: 547, y: 244, width: 240, height: 60 }),
    label('txtNum', { ...amount, x: 547, width: 112, align: 'right' }),
    label('txtTotal', { ...amount, x: 660 }),
    {
      type: 'VelaButton',
      props: { var: 'btnDetail', skin: 'commonBtn/btn_help.png', x: 826, y: 274, isScale: true },
    },
    orb('elf_0', 170, 210),
    orb('elf_1', 541, 346),
    orb('elf_2', 912, 210),
    ...screenHead('精灵能量', 'btnClose'),
  ],
} as const satisfies ViewDescription;
