/*
 * Lays out the levelling page from four components, title, attributes, skills and potions, plus a
 * hidden tip for a skill. The first three have no place set here and would all lie at the top
 * left, so code has to arrange them. The potions are fixed at 449 and end at 603, within the
 * page's 604.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { AttrCompUI } from './AttrCompUI';
import { ExpCompUI } from './ExpCompUI';
import { WIDTH } from './parts';
import { SkillCompUI } from './SkillCompUI';
import { TitleCompUI } from './TitleCompUI';

/**
 * Box and ground share this size, so the anchor, a share of the box, fits the visible tip. It lies
 * near the lower right corner, at about 346 and 160, so the tip opens up and to the left of the
 * point it is given.
 */
const TIP = { width: 360, height: 170 } as const;

export const LevelPanelUI = {
  type: 'View',
  props: { width: WIDTH, height: 604 },
  child: [
    { type: 'Box', props: { var: 'title', runtime: TitleCompUI } },
    { type: 'Box', props: { var: 'attr', runtime: AttrCompUI } },
    { type: 'Box', props: { var: 'skill', runtime: SkillCompUI } },
    { type: 'Box', props: { var: 'exp', runtime: ExpCompUI, y: 449 } },
    {
      type: 'Box',
      props: { ...TIP, var: 'boxTips', anchorX: 0.96, anchorY: 0.94, visible: false },
      child: [
        ground('cream', TIP),
        label('txtSkillType', { x: 22, y: 16, fontSize: 24, color: INK.good }),
        label('txtDes', { x: 22, y: 54, width: 316, fontSize: 20, wordWrap: true, leading: 6 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
