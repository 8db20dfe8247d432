/*
 * Shows the order board, buying more orders, the wait after a refresh, and accepting without
 * materials.
 */
import type { Player, World } from '#server/core/World';
import { allMaterials, take } from '#server/item';
import { scenes } from '../Scene';

/**
 * Reads what the player holds at that moment and takes exactly that, whatever the starting stock.
 */
const emptyHanded = (world: World, player: Player) => take(world, player, allMaterials(player));

export default scenes(
  { open: 'orderSystem.OrderSystemModule' },
  {
    board: {},
    buying: { taps: ['.board.addCount', 'dialog.btnAdd'] },
    waiting: {
      taps: ['.board.taskPanel.refresh', 'dialog.btnSure'],
      play: (player) => player.waitFor('.board.waitPanel.btnSpeedUp'),
      once: true,
    },
    lacking: { given: emptyHanded, taps: ['.board.taskPanel.accept'] },
  },
);
