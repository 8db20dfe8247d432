import { afterAll, beforeAll, expect, test } from 'vitest';
import { enterBattle } from './inBattle';
import type { Player } from './Player';
import { Playground } from './Playground';
import { REAL } from './pace';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const MEADOW = 'gallery.MeadowModule';
const SEED = 'gallery.SeedModule';
/** A wide screen with few pixels, since the processor has to draw each of them without a graphics card. */
const PHONE = { width: 812, height: 375 };
const REFUSED = ['get_flower_baby_buy_history', 'enter_map'];

// The only journey that really draws its screen and runs at normal speed.
test('screens stack, ask the server, and close by their buttons and by taps beside them', async () => {
  const player = await playground.enter(7, PHONE, REAL);
  await player.open(MEADOW);
  await player.tap(`${MEADOW}.btnPopup`);
  await player.tap(`${SEED}.btnAsk`);
  await player.waitForText('dialog.txt', /\d+:\d+/);
  expect(playground.server.interceptor?.received.map((each) => each.name)).toContain('sync_user_online');
  await player.waitForModules(MEADOW, SEED, 'SeedDialog');

  await player.tap('dialog.btnSure');
  await player.waitForModules(MEADOW, SEED);
  await player.tapPlace(5, PHONE.height - 5);
  await player.waitForModules(MEADOW);

  await player.tap(`${MEADOW}.btnNext`);
  await player.waitForText(`${MEADOW}.txtHeading`, /2$/);
  await player.tap(`${MEADOW}.btnClose`);
  await player.waitForText(`${MEADOW}.txtHeading`, /1$/);
});

test('a start that fails twice continues where it failed, and adds no listener twice', async () => {
  const listeners = async (player: Player) => {
    // Some things on the map load after the arrival, and add listeners then.
    await player.settle();
    return player.page.evaluate(() => window.game.held().listeners);
  };
  const expected = await listeners(await playground.enter(9));
  await playground.control('player', { uid: 10 });
  for (const name of REFUSED) await playground.control('fail', { uid: 10, name, id: 1102001, desc: '' });
  const player = await playground.visit();
  const arrived = player.enter(player.page.url(), 10);
  for (const name of REFUSED) {
    await expect.poll(() => playground.sent(10, name)).toHaveLength(1);
    await player.waitForText('dialog.txt', /再试一次/);
    await player.tap('dialog.btnSure');
  }
  await arrived;
  expect(playground.sent(10, 'enter_map')).toHaveLength(2);
  expect(await listeners(player)).toBe(expected);
});

/** Window sizes: an upright phone, the same phone turned, a tablet, and desktop screens. */
const WINDOWS = [
  { width: 375, height: 812 },
  PHONE,
  { width: 1024, height: 768 },
  { width: 1334, height: 750 },
  { width: 1920, height: 1080 },
  { width: 2560, height: 1080 },
];

/**
 * Returns how far a node is from its place on the stage, in design pixels, and whether the stage fills the window. The
 * place is given as a share of the stage's width.
 */
function placeOf(player: Player, path: string, share: number) {
  return player.page.evaluate(
    ([thing, part]) => {
      const { stage, where } = window.game;
      const place = where(thing);
      const x = place && (place.x + place.width / 2 - stage.toPage(0, 0).x) / stage.pageScale;
      const fills = document.elementFromPoint(2, 2)?.tagName === 'CANVAS';
      return { away: x && Math.round(x - stage.width * part), fills };
    },
    [path, share] as const,
  );
}

test('after the phone is turned or the window resized, the game fills it and everything is in its place', async () => {
  const player = await playground.enterAdvanced(8);
  const resize = async (side: 'left' | 'middle' | 'right', path: string) => {
    const share = { left: 0, middle: 0.5, right: 1 }[side];
    await player.waitFor(path);
    await player.settle();
    const { away } = await placeOf(player, path, share);
    for (const size of WINDOWS) {
      await player.page.setViewportSize(size);
      const fills = size.width / size.height > 1.7;
      await expect.poll(() => placeOf(player, path, share)).toEqual({ away, fills });
    }
  };
  const turn = async (...node: Parameters<typeof resize>) => {
    await resize(...node);
    await player.tap(node[1]);
  };
  await turn('right', 'main.btnProduce');
  await player.waitForModules('produce.ProduceModule');
  await turn('middle', 'produce.ProduceModule.btnClose');
  await player.waitForModules();
  await player.open('clothChange.ClothChangeModule');
  await turn('left', 'clothChange.ClothChangeModule.btnStore');
  await player.waitForModules('sellStore.SellStoreModule');
  await turn('left', 'sellStore.SellStoreModule.btnClose');
  // The stage fades to black first. Then the main screen ignores taps for a moment, because it has changed meanwhile.
  await player.settle();
  await player.tap('main.btnEdit');
  await turn('right', 'mapEditor.btnShowGrid');
  await turn('left', 'mapEditor.btnHide');
  await player.waitFor('main.btnEdit');
  await enterBattle(player, 10602);
  // Pauses first. Otherwise the battle could end while the window changes.
  await player.tap('battle.btnPause');
  await resize('right', 'battle.btnPause');
  await turn('middle', 'dialog.btnBack');
});
