/*
 * Shows the prize draw window, its previews and one ten-fold draw whose results are fixed
 * beforehand, so the picture does not depend on chance.
 */
import { DRAW_TICKET } from '#rules/luckyDrawActivity';
import { give } from '#server/item';
import { arrangePrizes } from '../inDraws';
import { scenes } from '../Scene';

const TEN_THINGS = [139, 141, 142, 144, 146, 148, 151, 155, 156, 159];

export default scenes(
  { open: 'luckyDrawActivity.LuckyDrawActivityModule' },
  {
    roles: {},
    suits: { taps: ['.btnRight'], play: (player) => player.waitUntilGone('.boxPet') },
    firstRole: { taps: ['.npcDetail1'] },
    secondRole: { taps: ['.npcDetail2'] },
    tryOn: { taps: ['.btnRight', '.btnTry1'], play: (player) => player.settle(8) },
    pack: { taps: ['.imgRewardBox'] },
    preview: { taps: ['.btnShowRewardDetail'] },
    tenDrawn: {
      async play(player, world, saved) {
        // One ticket for each arranged prize, ten in all. Tickets and prizes must both be in place
        // before the tap that draws.
        give(world, saved, [{ id: DRAW_TICKET, cnt: TEN_THINGS.length }]);
        arrangePrizes(world, saved, TEN_THINGS);
        await player.tap('.btnCallTen');
        await player.waitFor('dialog.imgClose');
        // The closing image can be there before the picture has come to rest, hence the extra
        // settling.
        await player.settle(8);
      },
    },
  },
);
