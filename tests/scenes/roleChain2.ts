/*
 * Shows the role window: forms, gifts, dates and battles. One setup leaves three neighbouring
 * roles in different states, and a scene picks its role by how often it taps the next button: not
 * at all, once or twice.
 */
import { update } from '#proto/fields';
import { goToStage } from '#server/date';
import { roleOf } from '#server/role';
import { type Scene, scenes } from '../Scene';

const FORM = '.awakePanel.boxCardCon.card1.edge';
const DATES = '.imgTab_0';
const FIRST_DATE = '.affairPanel.chapterList[0]';
const NEXT_ROLE = '.btnRight';
/**
 * Stage ids are part of the path, so a scene can only tap stages on the map of the role it has
 * moved to.
 */
const stage = (id: number) => `.affairPanel.stageMap.stages.${id}`;

/** Past the branch with the first role, before a battle with the second, and no date yet with the third. */
const given: Scene['given'] = (world, player) => {
  update(roleOf(player, 1410001), { favorLvl: 4, favor: 1200 });
  goToStage(world, player, 80009);
  goToStage(world, player, 81006);
};

export default scenes(
  { open: 'roleChain2.RoleChainModule', given },
  {
    form: { taps: [FORM] },
    back: { taps: ['.awakePanel.boxCardCon.card0', '.imgRoleVoice'] },
    source: { taps: [FORM, '.awakePanel.boxCardCon.card1.boxFairy'] },
    gifts: { taps: ['.imgTab_3', '.btnGift', '.giftPanel.list[0]'] },
    collapsed: { taps: ['.btnChild'], play: (player) => player.waitUntilGone('.awakePanel.boxCardCon') },
    dates: { taps: [DATES], play: (player) => player.waitFor(FIRST_DATE) },
    locked: { taps: [NEXT_ROLE, NEXT_ROLE, DATES, FIRST_DATE] },
    map: { taps: [NEXT_ROLE, DATES, FIRST_DATE] },
    reset: { taps: [DATES, FIRST_DATE, stage(80007)] },
    battle: {
      taps: [NEXT_ROLE, DATES, FIRST_DATE, stage(81006), '.affairPanel.btnChallenge'],
      play: (player) => player.waitFor('dialog.btnFight'),
    },
    awakened: {
      taps: [FORM, '.awakePanel.btnAwake'],
      play: (player) => player.waitFor('dialog.btnSee'),
      once: true,
    },
  },
);
