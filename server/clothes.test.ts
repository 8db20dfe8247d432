/*
 * Saves outfits for a newcomer, who already owns 115004, and checks the codes that come back.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { newcomer, refusal } from '../tests/inServer';
import clothes from './clothes';

test('players can only wear pieces that they own, one of each kind', () => {
  const { world, player } = newcomer();
  const save = (...clothesid: number[]) =>
    refusal(() =>
      clothes.handlers!.save_user_clothes!(world, player, new pb.cs_save_user_clothes({ clothesid })),
    );
  expect(save(115004)).toBe(0);
  expect(save(115004, 100904)).toBe(1200002);
  expect(save(110504)).toBe(1200006);
  // An id without a row is refused before kinds or ownership are compared.
  expect(save(1)).toBe(1200000);
});
