/*
 * Describes a gallery page of skeleton animations with buttons to control them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from './button';
import { card } from './card';

/**
 * The players written here have a fixed url, while crowd and effect are empty boxes that only mark
 * where code adds its own nodes. The effect box stands at 460, 170 in its card, so whatever is
 * added at 0, 0 appears there, above the button.
 */
export const SkeletonsUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('动作、快慢、换装', 20, 20, 638, 640, [
      {
        type: 'SkeletonPlayer',
        props: { var: 'woman', url: 'res/dragonBone/woman.sk', x: 190, y: 280, scaleX: 0.55, scaleY: 0.55 },
      },
      {
        type: 'SkeletonPlayer',
        props: { var: 'man', url: 'res/dragonBone/man.sk', x: 450, y: 280, scaleX: 0.55, scaleY: 0.55 },
      },
      { type: 'Label', props: { var: 'txtClip', x: 20, y: 500, fontSize: 20 } },
      button('btnClip', '下一个动作', 20, 550),
      button('btnRate', '换个快慢', 220, 550),
      button('btnDress', '换一身', 420, 550),
    ]),
    card('三十个人', 676, 20, 638, 310, [{ type: 'Box', props: { var: 'crowd' } }]),
    card('宠物和特效', 676, 350, 638, 310, [
      {
        type: 'SkeletonPlayer',
        props: { var: 'pet', url: 'res/animate/pet/mossel4.sk', x: 160, y: 200, scaleX: 0.67, scaleY: 0.67 },
      },
      { type: 'Box', props: { var: 'effect', x: 460, y: 170 } },
      button('btnEffect', '放一次', 420, 236),
    ]),
  ],
} as const satisfies ViewDescription;
