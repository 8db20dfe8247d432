/*
 * Shows the recharge activity window for a player who has paid, spent leaves and already claimed
 * two gifts. The state comes from server calls in that order. One scene instead alters a table on
 * its way to the page, and so opens the window itself.
 */
import { pb } from '#pb';
import { LEAVES } from '#rules/item';
import { ACTIVITY } from '#rules/rechargeActivity';
import type { Player, World } from '#server/core/World';
import { take } from '#server/item';
import { deliver } from '#server/recharge';
import rechargeActivity from '#server/rechargeActivity';
import type { Player as Hand } from '../Player';
import { scenes } from '../Scene';

const WINDOW = 'rechargeActivity.RechargeActivityModule';
const FOR_128_YUAN = 7;

function hasPaidAndSpent(world: World, player: Player): void {
  deliver(world, player, FOR_128_YUAN);
  take(world, player, [{ id: LEAVES, cnt: 1800 }]);
  // The claims follow the delivery, because they are claims on what was paid.
  for (const giftId of [1, 2]) {
    const request = new pb.cs_get_activity_gift_pay_reward({ type: ACTIVITY.RECHARGE, giftId });
    rechargeActivity.handlers!.get_activity_gift_pay_reward!(world, player, request);
  }
}

async function scrollToEnd(player: Hand): Promise<void> {
  await player.settle();
  const { x, y } = (await player.page.evaluate(() => window.game.where('.panel.view.rewardList')))!;
  // The wheel acts on whatever lies under the pointer, so it first moves 20 pixels inside the
  // list. Ten turns of 400 then scroll up to 4000 pixels.
  await player.page.mouse.move(x + 20, y + 20);
  for (let turn = 0; turn < 10; turn++) await player.page.mouse.wheel(0, 400);
}

export default scenes(
  { open: WINDOW, given: hasPaidAndSpent },
  {
    sequence: {},
    laterDay: { taps: ['.panel.view.btnDay_5'] },
    spending: { datum: 1 },
    recharging: { datum: 2, play: scrollToEnd },
    pet: { taps: ['.btnTabHide_5'], play: (player) => player.waitFor('.panel.view.btnGo') },
    singlePayment: {
      open: undefined,
      /** Changes the table, which keeps this activity closed. */
      async play(player) {
        // The route has to be in place before the page asks for the table, which is why the shared
        // open is cleared. It serves one request only, so later loads get the real table.
        await player.page.route(
          '**/rechargeActivity.json*',
          async (route) => {
            const steps = await (await route.fetch()).json();
            // The first step now closes when the last one does, which keeps it open as long as the
            // table runs.
            steps[0].closeDate = steps.at(-1).closeDate;
            await route.fulfill({ json: steps });
          },
          { times: 1 },
        );
        await player.open(WINDOW);
        await player.waitFor('.btnTabShow_1');
        await scrollToEnd(player);
      },
    },
  },
);
