/*
 * Walks one world through role creation by calling the handlers directly for two clients that have
 * an account id but no player yet. The steps build on each other: a role needs a chosen name
 * first, and the names held at each moment decide what is refused next.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import account, { userBase } from './account';
import clothes from './clothes';
import type { Requester } from './core/Connection';
import { World } from './core/World';
import role from './role';
import roleCreate from './roleCreate';

const NEWCOMER = { uid: 7 } as Requester;
const OTHER = { uid: 8 } as Requester;
const FACE = { eyebrow: 4100214, eye: 4100209, mouth: 4100222 };

test('an account without a role takes a free name, becomes a player once, and may change the name', () => {
  const world = new World();
  for (const { newPlayer } of [account, clothes, role]) if (newPlayer) world.onNewPlayer(newPlayer);
  world.playerOrNew(1, { profile: { nick: '白舟' } });
  const { set_user_name, create_role_set_attrs, get_recommend_nick } = roleCreate.entry!;
  const name = (asker: Requester, uname: string) => () =>
    set_user_name!(world, asker, new pb.cs_set_user_name({ uname }));
  const make = (fields: object) => () =>
    create_role_set_attrs!(world, NEWCOMER, new pb.cs_create_role_set_attrs({ sex: 2, ...FACE, ...fields }));

  expect(make({})).toThrow();
  // The zero-width space must count as empty, and six characters exceed the first limit of five.
  // The last four names are short enough, so only `checkName` can refuse them.
  for (const refused of [
    '',
    ' \u200b',
    '白舟',
    '一二三四五六',
    '小鹿阿栗',
    '淋雨的山雀',
    '橡果议会',
    '家族公告',
  ])
    expect(name(NEWCOMER, refused), refused).toThrow();
  expect(name(NEWCOMER, '小鱼')()).toEqual({ result: 0 });
  expect(name(OTHER, '小鱼')).toThrow();
  // The recommendations are shuffled, so one draw would prove little. Each accepted nick replaces
  // the one OTHER chose before.
  for (let time = 0; time < 20; time++) {
    const { nicks } = get_recommend_nick!(world, OTHER, new pb.cs_get_recommend_nick())!;
    expect(nicks!.length).toBeGreaterThan(3);
    for (const nick of nicks!) expect(name(OTHER, nick)(), nick).toEqual({ result: 0 });
  }

  for (const refused of [{ sex: 3 }, { sex: 1 }, { eye: 115004 }]) expect(make(refused)).toThrow();
  expect(world.players.has(NEWCOMER.uid)).toBe(false);
  const made = make({})();
  // The role exists by now, so the other eye is ignored and the same registration time comes back.
  expect(make({ eye: 4100215 })()).toEqual(made);
  const { nick, sex, curClothes } = userBase(world, world.player(NEWCOMER.uid));
  expect({ nick, sex }).toEqual({ nick: '小鱼', sex: 2 });
  expect(curClothes).toEqual(expect.arrayContaining(Object.values(FACE)));

  for (const refused of ['白舟', '一二三四五六七八']) expect(name(NEWCOMER, refused), refused).toThrow();
  name(NEWCOMER, '一二三四五六七')();
  expect(userBase(world, world.player(NEWCOMER.uid)).nick).toBe('一二三四五六七');
  // 小鱼 is free again: its reservation was deleted when the role was made, and the player has since
  // been renamed.
  expect(name(OTHER, '小鱼')()).toEqual({ result: 0 });
  // The client removes 🌶️ but leaves its second, invisible character.
  name(NEWCOMER, '辣椒\ufe0f')();
  expect(userBase(world, world.player(NEWCOMER.uid)).nick).toBe('辣椒');
});
