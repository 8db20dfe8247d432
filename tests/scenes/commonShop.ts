/*
 * Opens the shops by their datum, as a newcomer who has already bought some goods. The family shop
 * is different: an advanced player reaches it through the family's map, so that scene clears the
 * module to open.
 */
import { pb } from '#pb';
import { update } from '#proto/fields';
import { BaseBuild } from '#rules/family';
import commonShop from '#server/commonShop';
import type { Player, World } from '#server/core/World';
import { familyOf, levelRowsOf } from '#server/family/register';
import { scenes } from '../Scene';

function boughtAllCookies(world: World, player: Player): void {
  // Buying through the handler records the purchase as a player's own would be.
  const request = new pb.cs_common_shop_buy_item({ id: 50005, num: 5 });
  commonShop.handlers!.common_shop_buy_item!(world, player, request);
}

function familyOfLevelTwo(world: World, player: Player): void {
  for (const id of [BaseBuild.TREE, BaseBuild.SHOP]) {
    const endOfFirstLevel = levelRowsOf(id).find(({ level }) => level === 1)!.item[0].v2;
    // The player must already be in a family, or this throws. The donated sum becomes the v2 of
    // the building's level 1 row.
    update(familyOf(world, player)!.buildings[id], { open: true, donate: endOfFirstLevel });
  }
}

export default scenes(
  { open: 'commonShop.CommonShopModule', as: 'newcomer', given: boughtAllCookies },
  {
    mall: { datum: 1 },
    offer: { datum: 1, taps: ['.list[1]'] },
    activity: { datum: 2, taps: ['.mcTab_1'] },
    friendship: { datum: 3 },
    locked: { datum: 4 },
    tree: { datum: 5 },
    family: {
      as: 'advanced',
      given: familyOfLevelTwo,
      open: undefined,
      taps: ['main.btnFamily'],
      async play(player) {
        await player.waitFor('main.btnDonate');
        // The shop button belongs to the map, so the map must be there first.
        await player.tap('main.btnShop');
        await player.waitFor('commonShop.CommonShopModule.list[0].imgQuality');
      },
      once: true,
    },
  },
);
