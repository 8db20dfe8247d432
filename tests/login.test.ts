import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Player, Playground } from './play';

const LOGIN = 'login2.LoginModule';
const CREATION = 'roleCreate.RoleCreateModule';
const PASSWORD = 'flowers&trees';
/** The way is long, and other players are on it. */
const LONG = 240_000;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const HOME = 'game.ready()';
const isHome = (player: Player) => player.page.waitForFunction(`window.${HOME}`);

async function visit(): Promise<Player> {
  const player = await playground.visit();
  player.page.setDefaultTimeout(LONG / 3);
  return player;
}

async function signIn(player: Player, account: string): Promise<void> {
  await player.tap('dialog.btnSure');
  await player.tap(`${LOGIN}.boxStart.txTips`);
  await player.write(`${LOGIN}.inputZh`, account);
  await player.write(`${LOGIN}.inputPw`, PASSWORD);
  await player.tap(`${LOGIN}.btnLogin`);
  await player.waitFor(`${LOGIN}.imgServer`);
}

/** Skips the story up to where the player has something to do. */
async function skipTo(player: Player, place: string): Promise<void> {
  while (!(await player.page.evaluate(place))) {
    const skip = await player.page.evaluate(() => window.game.reach('story.movie.btnSkip'));
    if (skip) await player.page.mouse.click(skip.x, skip.y);
    await player.page.waitForTimeout(300);
  }
}

test('from the bare address to the own garden, and back with the password alone', {
  timeout: LONG,
}, async () => {
  const player = await visit();
  await signIn(player, '600001');
  await player.tap(`${LOGIN}.imgServer`);
  await player.tap('dialog.serverList[4]');
  await player.tap('dialog.btnSure');
  await player.waitForText(`${LOGIN}.txSrvName`, /^薰衣草小镇$/);
  await player.tap(`${LOGIN}.boxServer.txTips`);

  const name = `${CREATION}._mcEnterNamePanel.btnSure`;
  await skipTo(player, `game.reach('${name}')`);
  await player.tap(name);
  await skipTo(player, `game.reach('${CREATION}.btnCreate')`);
  await player.tap(`${CREATION}.btnCreate`);
  await skipTo(player, HOME);
  expect(playground.server.world.isOnline(600001)).toBe(true);

  await player.page.reload();
  expect(await player.page.evaluate(() => JSON.stringify(localStorage))).not.toContain(PASSWORD);
  await signIn(player, '');
  await player.tap(`${LOGIN}.boxServer.txTips`);
  await isHome(player);
});
