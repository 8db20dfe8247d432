/*
 * Shows the reward list with its tabs, and the preview of a suit and a fairy. One made-up pool
 * feeds most scenes.
 */
import { piecesOfSuit } from '#server/clothes';
import { scenes } from '../Scene';

/**
 * Gives consecutive ids: from(1500001, 4) is 1500001 to 1500004.
 */
const from = (first: number, length: number) => Array.from({ length }, (_, index) => first + index);
const CLOTHES = [2100061, 2100062, 2100063].flatMap((suit) => piecesOfSuit(suit, 1));
const OTHERS = [...from(1510011, 20), ...from(1500001, 4)];
/**
 * The position in rewardArr is the group, so empty groups must stay as empty arrays. Index 0 is
 * empty here, and the order scene fills index 4 alone.
 */
const POOL = { rewardArr: [[], from(2300012, 8), from(2300001, 5), CLOTHES, OTHERS, from(1410001, 6)] };
const PREVIEW = 'rewardDetail.PreviewModule';

export default scenes(
  { open: 'rewardDetail.RewardDetailModule', datum: POOL },
  {
    fairies: {},
    kings: { taps: ['.listTab[1]'] },
    clothes: { taps: ['.listTab[2]'] },
    roles: { taps: ['.listTab[3]'] },
    others: { taps: ['.listTab[4]'] },
    order: { datum: { rewardArr: [[], [], [], [], from(1500001, 4), []] } },
    king: { taps: ['.listTab[1]', '.mcPanelCon.page2.listFairy[0].btnPreview'] },
    tryingOn: { taps: ['.listTab[1]', '.mcPanelCon.page2.listFairy[0].btnTryCloth'] },
    suit: { open: PREVIEW, datum: 2100147 },
    fairy: { open: PREVIEW, datum: 2300017 },
  },
);
