/*
 * Plays real clips on a stage and records the gift ids that the figure hands over, to check their
 * order and that none is lost or repeated.
 */
import { Ticker } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { getPetAnimate } from '#core/res/pathConfig';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { PetFigure } from './PetFigure';

test('each gift is shown exactly once, even if the clips are interrupted', async () => {
  await stage.start(document.body);
  await BoneMgr.ins.preload(getPetAnimate(0, 1));
  // Faster clips let the gifts arrive before `waitFor` gives up.
  Ticker.shared.speed = 8;
  const shown: number[] = [];
  const gift = (id: number) => [new pb.Item({ id, cnt: 1 })];
  const pet = new PetFigure(stage.addChild(new Sprite()), (items) =>
    shown.push(...items.map(({ id }) => id)),
  );
  pet.show(0, 1);

  pet.act('touch', gift(1));
  expect(shown).toEqual([]);
  pet.act('feed', gift(2));
  expect(shown).toEqual([1]);
  // Gift 2 is still pending, so talking must not interrupt its clip.
  pet.talk();
  await vi.waitFor(() => expect(shown).toEqual([1, 2]));

  pet.act('eat', gift(3));
  // The new level changes the figure, which hands over gift 3 at once.
  pet.show(0, 2);
  expect(shown).toEqual([1, 2, 3]);
  pet.dispose();
});
