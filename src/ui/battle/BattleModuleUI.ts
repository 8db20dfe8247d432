import type { ViewDescription } from '#engine/view/ViewDescription';
import { GroundUI } from './comp/GroundUI';
import { MovePointUI } from './comp/MovePointUI';
import { SeqUI } from './comp/SeqUI';
import { SetUI } from './comp/SetUI';
import { SkillUI } from './comp/SkillUI';
import { TargetUI } from './comp/TargetUI';
import { FILL } from './parts';

/**
 * The module makes this view as wide as the stage. The parts at the sides stay at its edges, the others in its middle.
 */
export const BattleModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Box', props: { ...FILL, var: 'boxBg' } },
    { type: 'Box', props: { ...FILL, var: 'fightGroundComp', runtime: GroundUI } },
    { type: 'Box', props: { var: 'targetComp', runtime: TargetUI, left: 14, y: 10 } },
    { type: 'Box', props: { var: 'seqComp', runtime: SeqUI, centerX: 14, y: 6 } },
    { type: 'Box', props: { var: 'movePointComp', runtime: MovePointUI, centerX: -120, y: 652 } },
    { type: 'Box', props: { var: 'skillComp', runtime: SkillUI, right: 196, y: 618 } },
    { type: 'Box', props: { var: 'setComp', runtime: SetUI, right: 12, y: 12 } },
  ],
} as const satisfies ViewDescription;
