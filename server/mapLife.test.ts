/*
 * Tests the simulated players on shared maps by letting a real player enter and then advancing the
 * world's clock. All that the player would see arrives in `told`, which the tests empty before
 * each period they look at. The first test replays these messages to follow each figure and check
 * its route. The second one follows the talk with the player and the way home.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pb } from '#pb';
import { EXPERIENCE } from '#rules/item';
import { MAP_TYPE } from '#rules/map';
import { codeAt, groundOf, WATER } from '#rules/mapGround';
import { worldOf } from '../tests/inServer';
import account from './account';
import chat from './chat';
import clothes from './clothes';
import type { Player, World } from './core/World';
import family from './family';
import { addMember, families } from './family/register';
import folk from './familyFolk';
import friends from './friends';
import { layoutOfMap } from './gardens/ground';
import { give } from './item';
import map, { homeKey, mapKey, mapOf, playersOn, visitOf } from './map';
import mapLife from './mapLife';
import neighbours from './neighbours';
import { NEIGHBOURS } from './neighbours/profiles';

const LAKE = 11;
const FAMILY = '10005';
/** Distance from the middle of a figure down to its feet, in map pixels. */
const FEET = 84;

let world: World;
let player: Player;
let told: object[];

beforeEach(() => {
  // With a fixed time, the walks are the same in each run, because their random numbers are seeded with the map's key.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2031, 2, 5, 12) });
  told = [];
  const features = [account, chat, clothes, family, folk, friends, map, mapLife, neighbours];
  // `player` is still undefined while the first world is being created, hence the `?.`.
  world = worldOf(features, (uid, message) => uid === player?.uid && told.push(message));
  player = world.playerOrNew(1);
  give(world, player, [{ id: EXPERIENCE, cnt: 100_000 }]);
});
afterEach(() => {
  world.clock.stop();
  vi.useRealTimers();
});

/**
 * Enters through the real handler, which also starts the walks. The reply already contains the
 * first walkers.
 */
function enter(type: number, mapId: number, mapData = '') {
  const xy = new pb.Point({ x: 1200, y: 900 });
  return map.handlers!.enter_map!(world, player, new pb.cs_enter_map({ type, mapId, mapData, xy }))!.users!;
}

test.each([
  ...[11, 12, 13, 14, 16, 18].map((id) => ({ type: MAP_TYPE.WORLD, id, owner: '' })),
  { type: MAP_TYPE.FAMILY, id: 2, owner: FAMILY },
])('a few simulated players walk about map $id and never step into water', ({ type, id, owner }) => {
  // The player joins the family before entering its map. World maps have no owner and skip this.
  if (owner) addMember(world, player, families(world).get(owner)!);
  const layout = layoutOfMap(id);
  // This is more lenient than `PathFinder`, which also keeps figures off the shore and the hedge.
  const isGround = (x: number, y: number) => y > layout.horizon && groundOf(codeAt(layout, x, y)) !== WATER;
  const places = new Map(enter(type, id, owner).map(({ userid, x, y }) => [userid, { x, y }]));
  expect(places.size).toBe(3);
  const astray: unknown[] = [];
  let guests = 0;
  for (let minute = 0; minute < 20; minute++) {
    told = [];
    world.clock.advance(60);
    // The messages are replayed in the order they were sent, as each move starts where the
    // previous message left the figure.
    for (const news of told) {
      if (news instanceof pb.sc_notify_user_enter_map) {
        places.set(news.user!.userid, news.user!);
        guests++;
      }
      if (news instanceof pb.sc_notify_user_quit_map) places.delete(news.uid);
      if (!(news instanceof pb.sc_notify_user_move_in_map)) continue;
      const [from, to] = [places.get(news.uid)!, news.pos!];
      // Checks points along the whole line, since a walk between two dry places could still cross
      // a pond. `FEET` is added because messages contain the middle of the figure.
      for (let share = 0; share <= 1; share += 0.05) {
        const [x, y] = [from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share];
        if (!isGround(x, y + FEET)) astray.push({ from, to, x, y });
      }
      places.set(news.uid, to);
    }
    // The crowd has at most four walkers at a time, however many come and go.
    expect(places.size).toBeLessThan(5);
  }
  expect(astray).toEqual([]);
  expect(guests).toBeGreaterThan(3);
});

test('simulated players greet and answer a player, and go home once the player has left', () => {
  const said = () =>
    told.flatMap((news) => (news instanceof pb.sc_notify_chat_msg ? [news.msg!.content] : []));
  enter(MAP_TYPE.WORLD, LAKE);
  told = [];
  world.clock.advance(1200);
  // Twenty minutes would allow several greetings, but a player who has not moved since the last
  // one is not greeted again.
  expect(said()).toEqual([expect.stringContaining('园丁1')]);

  told = [];
  const msg = new pb.chat_msg_t({ chatType: 2, content: '谢谢你！' });
  chat.handlers!.send_chat_msg!(world, player, new pb.cs_send_chat_msg({ msg }));
  // Stop after the answer, since the one who answered walks on later.
  for (let second = 0; second < 20 && said().length < 2; second++) world.clock.advance(1);
  expect(said()).toEqual(['谢谢你！', expect.stringMatching(/客气/)]);
  const [answerer] = told
    .flatMap((news) => (news instanceof pb.sc_notify_chat_msg ? [news.msg!] : []))
    .slice(1);
  // A walker normally stops 115 pixels to the side of the speaker, who stands at x 1200.
  expect(Math.abs(visitOf(world, world.player(answerer.sendUid))!.x - 1200)).toBeLessThan(200);

  enter(MAP_TYPE.HOME, 1, '1');
  told = [];
  // The crowd notices that nobody is watching when its next timer runs. The one for arrivals takes
  // 60 seconds at most.
  world.clock.advance(60);
  expect(playersOn(world, mapKey(MAP_TYPE.WORLD, LAKE))).toEqual([]);
  const owners = NEIGHBOURS.map(({ uid }) => world.player(uid));
  expect(owners.filter((owner) => mapOf(world, owner) !== homeKey(owner))).toEqual([]);
});
