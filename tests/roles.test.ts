/*
 * Roles are raised, prayer forms worn and roles picked in the real page, with the results read
 * from the server's records. Values that depend on the starting player are read first, and later
 * ones are checked as differences from them. The tests share one server, so each has its own uid.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { hasPiece } from '#server/clothes';
import { count } from '#server/item';
import { leadOf, roleLevel, roleOf } from '#server/role';
import { Playground } from './Playground';

const FOSTER = 'foster.FosterModule';
const PRAY = 'pray.PrayModule';
const TEAM = 'formation.FormationModule';
const PICKER = 'selectRole.SelectRoleModule';
const ROLE = 1410003;
const FRAGMENT = 1520001;
const SMALL_POTION = 1500001;
const FORM = 1400005;
const ITS_SPRITE = 2300001;
const ITS_HAIR = 110504;
const ITS_SUIT = 2100105;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);

test('a role is fed by tap and by hold, gains a star and is blessed', async () => {
  const uid = 1201;
  const player = await playground.enterAdvanced(uid);
  // A function and not a value, so that each use reads the role as it is at that moment, for
  // example its star after the upgrade.
  const role = () => roleOf(recordOf(uid), ROLE);
  const potions = () => count(recordOf(uid), SMALL_POTION);
  const [level, owned, fragments] = [
    roleLevel(recordOf(uid), role()),
    potions(),
    count(recordOf(uid), FRAGMENT),
  ];
  const potion = `${FOSTER}.level.exp.list[0]`;
  // Matches the whole text, so that `lv2` does not accept `lv21`. The text becomes a pattern
  // unescaped and must hold no special characters.
  const shows = (path: string, text: string | number) => player.waitForText(path, new RegExp(`^${text}$`));
  // Waits for the notice to appear first. Otherwise the condition for closing would already hold,
  // and a notice that comes late would cover the next tap.
  const dismissNotice = async () => {
    await player.waitFor('dialog.txtTo');
    await player.closeBoxesUntil("!game.where('dialog.txtTo')");
  };
  await player.open(FOSTER, ROLE);

  await player.tap(potion);
  await shows('dialog.txtTo', `lv${level + 1}`);
  await dismissNotice();
  expect(potions()).toBe(owned - 1);

  // If the server refuses a long press, the progress that was shown in advance is undone.
  const progress = await player.waitForText(`${FOSTER}.level.title.txProgress`, /./);
  await playground.control('fail', { uid, name: 'role_update_lvl', id: 1103005 });
  await player.press(potion);
  // Matches any text that is not exactly the old progress. That proves the page moved ahead before
  // the button is released.
  await player.waitForText(`${FOSTER}.level.title.txProgress`, new RegExp(`^(?!${progress}$)`));
  await player.page.mouse.up();
  await shows(`${FOSTER}.level.title.txProgress`, progress);
  // The potions spent in advance are back too: only the one from the single tap is missing.
  await shows(`${potion}.txtHave`, owned - 1);

  const power = await player.waitForText(`${FOSTER}.level.title.spPower`, /\d/);
  await player.tap(`${FOSTER}.tab_2`);
  await player.tap(`${FOSTER}.star.btnStar`);
  await dismissNotice();
  // The star took 15 fragments, and the next one asks for 30.
  await shows(`${FOSTER}.star.txtCost`, `${fragments - 15}/30`);
  expect(role().star).toBe(1);
  // The power is read again on the first tab, where it was noted before the star, and must differ.
  await player.tap(`${FOSTER}.tab_1`);
  await player.waitForText(`${FOSTER}.level.title.spPower`, new RegExp(`^(?!${power}$)`));

  await player.tap(`${FOSTER}.tab_3`);
  const blessedPower = await player.waitForText(`${FOSTER}.bless.txtFight`, /\d/);
  await player.tap(`${FOSTER}.bless.btnBlessing`);
  await player.waitForText(`${FOSTER}.bless.txtFight`, new RegExp(`^(?!${blessedPower}$)`));
  expect(role().attrs).toHaveLength(7);
});

test('a prayer form is unlocked and worn, and its suit is bought', async () => {
  const uid = 1202;
  const player = await playground.enterAdvanced(uid);
  const sprites = count(recordOf(uid), ITS_SPRITE);
  await player.open(FOSTER);
  await player.tap(`${FOSTER}.btnChange`);
  await player.tap(`${PRAY}.btnRight`);
  // Large numbers are shown with a comma, which `Number` would turn into NaN: 12,345 has to become
  // 12345.
  const health = async () => Number((await player.waitForText(`${PRAY}.txHp`, /\d/)).replace(',', ''));
  const before = await health();

  await player.tap(`${PRAY}.btnProcess`);
  await player.waitForText(`${PRAY}.imgProcess`, /swzd/);
  // Unlocking alone adds 5000 health. The form is not worn yet, which takes a second tap on the
  // same button.
  expect(await health()).toBe(before + 5000);
  expect(count(recordOf(uid), ITS_SPRITE)).toBe(sprites - 1);
  expect(leadOf(recordOf(uid)).curPray).not.toBe(FORM);
  // The prayer screen is closed before the reply comes, so the team screen behind it has to take
  // over the new form.
  await playground.beforeReply(uid, 'use_pray_skin', async () => {
    await player.tap(`${PRAY}.btnProcess`);
    await player.tap(`${PRAY}.btnClose`);
  });
  await player.waitForText(`${TEAM}.roleSelf.imgRoleRect`, new RegExp(`${FORM}`));
  expect(leadOf(recordOf(uid)).curPray).toBe(FORM);
  await player.tap(`${TEAM}.roleSelf`);

  await player.tap(`${PRAY}.btnBuy`);
  await player.tap('dialog.list[0].buy');
  await player.waitFor('dialog.list[0].imgHas');
  expect(hasPiece(recordOf(uid), ITS_HAIR)).toBe(true);
  // One piece is already owned, and buying the rest must still complete the suit, counted exactly
  // once.
  await player.tap('dialog.btnAllBuy');
  await expect.poll(() => count(recordOf(uid), ITS_SUIT)).toBe(1);
});

test('the picker keeps placed roles last and out of reach, and a required choice chosen', async () => {
  const player = await playground.enterAdvanced(1203);
  const [placed, first, second] = [1410001, 1410002, 1410003];
  // The placed role is passed first in the list but has to appear last, at `list[2]`. The initial
  // choice is then at `list[0]`.
  await player.open(PICKER, {
    list: [placed, first, second],
    filterIds: [0, placed],
    initSelectId: first,
    mustSelect: true,
  });
  await player.waitForText(`${PICKER}.list[2].imgRoleRect`, new RegExp(`${placed}`));
  // Has no visible effect to wait for. The next tap shows that the first role is still the chosen
  // one, since taking it away is what gets refused.
  await player.tap(`${PICKER}.list[2]`);
  await player.tap(`${PICKER}.list[0]`);
  await player.waitForText('words', /不能撤下所选角色/);
  await player.tap(`${PICKER}.list[1]`);
  await player.waitFor(`${PICKER}.list[1].imgSelect`);
  await player.waitUntilGone(`${PICKER}.list[0].imgSelect`);
});
