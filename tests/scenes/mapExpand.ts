/*
 * Expands a newcomer's map, once with the server refusing and once as far as the reward box. Both
 * go through the same debug key shortcut, so the tasks need not be played.
 */
import type { Player as Saved, World } from '#server/core/World';
import { openedAreas } from '#server/gardens/areas';
import type { Player } from '../Player';
import { scenes } from '../Scene';

const DIALOG = 'mapExpand.MapExpandModule';

/** There is a reward box in the next area. */
const secondExpansion = (_world: World, player: Saved) => void openedAreas(player).push(105);

async function expandAtOnce(player: Player): Promise<void> {
  // The key press below does nothing useful until the debug keys are bound, and the dialog must be
  // open before its button is tapped.
  await player.page.evaluate(() => window.game.bindDebugKeys());
  await player.open(DIALOG);
  await player.page.keyboard.press('d');
  await player.tap(`${DIALOG}.btnExpand`);
}

export default scenes(
  { as: 'newcomer' },
  {
    tasks: { open: DIALOG },
    flag: {
      once: true,
      async play(player, world) {
        // The server refuses, after the map has moved to the flag.
        world.isInternal = false;
        await expandAtOnce(player);
        await player.tap('area.105.imgFlg');
        // Restored for whatever uses this world next.
        world.isInternal = true;
      },
    },
    reward: {
      once: true,
      given: secondExpansion,
      async play(player) {
        await expandAtOnce(player);
        await player.waitFor('dialog.boxTitle');
      },
    },
  },
);
