/*
 * Shows the workshop window for flowers and houses, with production running for a newcomer and
 * stopped for an advanced player. Most scenes choose their subject by datum: the tea house, a
 * stored house, or one not given here.
 */
import { update } from '#proto/fields';
import type { Player, World } from '#server/core/World';
import { addItem, home } from '#server/gardens/homeData';
import { scenes } from '../Scene';

const TEA_HOUSE = 400001;
const STORED_HOUSE = 400010;
const LAST_HOUSE = 400018;
const LAST_FLOWER = 900011;

/**
 * The tea house must be in the player's home. Without it, both setups fail on reading the
 * workshop.
 */
const teaHouse = (player: Player) => home(player).items.find(({ buildId }) => buildId === TEA_HOUSE)!;

function atWork(world: World, player: Player): void {
  // At 600 per piece, 1400 elapsed means two pieces finished and the third 200 along; all nine
  // need 5400, so the queue is still running.
  update(teaHouse(player).workshop!, { total: 9, oneTime: 600, beginTime: world.clock.now - 1400 });
  addItem(player, STORED_HOUSE);
}

function idle(_world: World, player: Player): void {
  // A total of zero leaves nothing in production, which the recipe scenes need.
  teaHouse(player).workshop!.total = 0;
}

export default scenes(
  { open: 'produce.ProduceModule', as: 'newcomer', given: atWork },
  {
    flowers: {},
    lockedFlowers: { datum: LAST_FLOWER },
    flowerLevel: { taps: ['.list[0].btnInfo'] },
    lastLevel: { taps: ['.list[0].btnInfo', 'dialog.btnTips'] },
    queue: { taps: ['.tab2'] },
    speedUp: { datum: TEA_HOUSE, taps: ['.queuePanel.btnSheepUp'] },
    stored: { datum: STORED_HOUSE },
    forSale: { datum: LAST_HOUSE },
    upgrade: { datum: TEA_HOUSE, taps: ['.list[0].btnInfo'] },
    placing: { taps: ['.list[0].btnPlace'], once: true },
    recipe: { as: 'advanced', given: idle, datum: TEA_HOUSE },
    materials: {
      as: 'advanced',
      given: idle,
      datum: TEA_HOUSE,
      taps: ['.recipePanel.btnPro', 'dialog.btnMax'],
    },
    mayUpgrade: { as: 'advanced', given: idle, datum: TEA_HOUSE, taps: ['.list[0].btnLv'] },
  },
);
