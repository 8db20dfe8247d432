/*
 * Lets simulated family members donate while the test clock runs, then checks what their families
 * have built. The same features are started for each test, and advancing the clock by days
 * triggers the donations. One test also reads the donations back through the chat and family
 * handlers, as a new member would. The last one starts a second world on the first one's data, to
 * check what happens after a pause.
 */
import { afterEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { ChatType } from '#rules/chat';
import { DAY, dayOf } from '#rules/day';
import { BaseBuild } from '#rules/family';
import { worldOf } from '../tests/inServer';
import account, { profile } from './account';
import chat from './chat';
import clothes from './clothes';
import type { World } from './core/World';
import family from './family';
import {
  addMember,
  type Family,
  families,
  levelOfBuilding,
  membersOf,
  newFamily,
  nextFamilyId,
  register,
} from './family/register';
import builds from './familyBuilds';
import folk from './familyFolk';
import neighbours from './neighbours';

const { TREE, GARDEN, SHOP, TAILOR } = BaseBuild;
const FEATURES = [account, clothes, family, folk, neighbours];
const TOP_LEVEL = 10;
/** Experience that each simulated player donates a day. */
const A_DAY = 225;

let world: World;
afterEach(() => world.clock.stop());

/** Creates a player's family with three simulated members, and unlocks its first buildings. */
function foundWithThree(): Family {
  const founder = world.playerOrNew(1);
  const look = { name: '新芽', declaration: '', badgeType: 1001, badgeBase: 2001 };
  const own = newFamily(nextFamilyId(world), founder.uid, look);
  register(world, own);
  // Keeps the three members in an array first, because the next two lines take them out of family
  // 10003 and put them into the new one. Without the deletion they would be listed in both.
  const three = membersOf(world, families(world).get('10003')!).slice(-3);
  for (const { uid } of three) delete families(world).get('10003')!.members[uid];
  for (const member of three) addMember(world, member, own);
  for (const buildId of [GARDEN, SHOP, TAILOR])
    builds.handlers!.unlock_family_build!(world, founder, new pb.cs_unlock_family_build({ buildId }));
  return own;
}

test("within five days every family can build its shop, and a new member can read the others' donations", () => {
  world = worldOf(FEATURES);
  world.clock.advance(5 * DAY);
  // Families whose tree is already at level 10 are left out, so the two checks below cover only
  // those that still had to grow.
  const growing = families(world)
    .readOnlyValues()
    .filter((each) => levelOfBuilding(each, TREE) < TOP_LEVEL);
  expect(growing).toHaveLength(24);
  expect(growing.filter(({ buildings }) => !buildings[SHOP].open)).toEqual([]);

  const deer = families(world).get('10001')!;
  // The names are read before the new player joins, since that player has donated nothing and
  // would count as silent.
  const members = membersOf(world, deer).map((member) => profile(member).nick);
  const player = world.playerOrNew(1);
  addMember(world, player, deer);
  const request = new pb.cs_get_chat_info({ chatType: ChatType.FAMILY });
  const notices = chat.handlers!.get_chat_info!(world, player, request)!.lastMsgs!;
  const silent = members.filter((nick) => !notices.some(({ content }) => content!.startsWith(nick)));
  expect(silent).toEqual([]);
  // Compares day numbers, not a span of 24 hours, so a donation from late yesterday is not
  // counted.
  const isOfToday = ({ content, sendTime }: Partial<pb.chat_msg_t>) =>
    content!.includes('捐献，建筑经验') && dayOf(sendTime!) === dayOf(world.clock.now);
  const { fmlInfo } = family.handlers!.get_family_base_info!(
    world,
    player,
    new pb.cs_get_family_base_info(),
  )!;
  expect(fmlInfo!.liveness).toBe(30 * notices.filter(isOfToday).length);
});

test("with three simulated members, a player's family gets its first building within a week", () => {
  world = worldOf(FEATURES);
  const own = foundWithThree();
  world.clock.advance(7 * DAY);
  // At 225 for each of three members, a day brings 675 experience and the week 4725. That
  // completes the shop's first level and leaves the garden begun but unfinished.
  expect([SHOP, GARDEN].map((buildId) => levelOfBuilding(own, buildId))).toEqual([1, 0]);
  expect(own.buildings[GARDEN].donate).toBeGreaterThan(0);
});

test('a server that was off makes up for a week of donations, and families of earlier versions get a garden', () => {
  world = worldOf(FEATURES);
  const own = foundWithThree();
  delete world.shared.familyWork;
  // A copy is needed, because the buildings of the running world change in place.
  const before = structuredClone(own.buildings);
  world.clock.stop();
  // Starts the features again on the stored data of the stopped world. No time has passed, so the
  // garden's new level comes from the start itself, and the shop must be as it was.
  world = worldOf(FEATURES, undefined, world);
  const { buildings } = families(world).get(own.id)!;
  expect([levelOfBuilding(families(world).get(own.id)!, GARDEN), buildings[SHOP]]).toEqual([1, before[SHOP]]);

  // Simulates that the server was off for a year.
  world.shared.familyWork = { until: world.clock.now - 365 * DAY };
  // One second is enough to start the catching up, which is limited to a week: 7 × 3 × 225 = 4725,
  // although 365 days went by. The garden is not in the sum, because the restart had already
  // raised it.
  world.clock.advance(1);
  const given = [TREE, SHOP, TAILOR].map((id) => buildings[id].donate - before[id].donate);
  expect(given.reduce((sum, each) => sum + each)).toBe(7 * 3 * A_DAY);
});
