/*
 * Builds the window with the vault's rules out of three bulleted texts.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { words } from '../../commonUI/text';
import { popupWindow } from '../../commonUI/windowParts';

/**
 * The bullet starts 4 above the text to sit level with its first line. Rules are placed by hand,
 * 96 apart (80, 176, 272), so a text that wraps past that height runs into the next one.
 */
const rule = (text: string, y: number) =>
  [
    { type: 'Image', props: { skin: 'fightInfo/bullet.png', x: 44, y: y - 4, width: 34, height: 34 } },
    words(text, { x: 90, y, width: 616, wordWrap: true, leading: 10 }),
  ] as const;

/** The rules of the gold vault. */
export const InfoPanelUI = {
  type: 'View',
  props: { width: 750, height: 400 },
  child: [
    ...popupWindow('挑战规则'),
    ...rule('挑战5回合内如果己方有角色存活，挑战成功，并获得挑战奖励。', 80),
    ...rule(
      '挑战5回合内，如果成功击败关卡中的所有怪物，则关卡挑战通关，下次出现的怪物等级会提升，并携带更多的仙豆。',
      176,
    ),
    ...rule('每次挑战都有一定几率发现铃铛怪，在3回合内成功击败铃铛怪，可以额外获得仙豆', 272),
  ],
} as const satisfies ViewDescription;
