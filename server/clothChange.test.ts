/*
 * Calls the handlers for saved looks directly, for a newcomer who is created afresh before each
 * test. The helpers wrap a request in `refusal`, which yields the error code, or 0 if the request
 * went through, and `looks` reads the stored result back.
 */
import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { cutLookName } from '#rules/clothSave';
import { newcomer, refusal } from '../tests/inServer';
import clothChange from './clothChange';
import type { Player, World } from './core/World';
import { give } from './item';

const [HAIR, TOP, OTHER_HAIR, MENS_HAIR, NOT_OWNED] = [115004, 115008, 100904, 101134, 101104];
const handlers = clothChange.handlers!;

let world: World;
let player: Player;
beforeEach(() => {
  ({ world, player } = newcomer());
  // Owning this piece is what lets the test for the other sex reach its error: `checkOutfit` tests
  // ownership first and would otherwise answer 1200006.
  give(world, player, [{ id: MENS_HAIR, cnt: 1 }]);
});

const save = (posId: number, clothesid: number[], name = '晨装') =>
  refusal(() =>
    handlers.save_user_image!(world, player, new pb.cs_save_user_image({ posId, clothesid, name })),
  );
const rename = (posId: number, name: string) =>
  refusal(() =>
    handlers.modify_user_image_name!(world, player, new pb.cs_modify_user_image_name({ posId, name })),
  );
const remove = (posId: number) =>
  refusal(() => handlers.delete_user_image!(world, player, new pb.cs_delete_user_image({ posId })));
const looks = () => handlers.get_user_image!(world, player, new pb.cs_get_user_image())?.userImage;

test('a look is saved, replaced, renamed and deleted', () => {
  save(1, [HAIR]);
  save(2, [HAIR]);
  save(2, [OTHER_HAIR, TOP]);
  rename(2, '晚装');
  remove(1);
  expect(looks()).toMatchObject([{ posId: 2, clothesid: [OTHER_HAIR, TOP], name: '晚装' }]);
});

test.each([
  ['a slot that needs a passed stage', () => save(3, [HAIR]), 1200013],
  ['a slot that needs friends', () => save(4, [HAIR]), 1200013],
  ['a slot for VIPs', () => save(5, [HAIR]), 1200013],
  ['a slot that does not exist', () => save(9, [HAIR]), 1200013],
  ['a piece that is not owned', () => save(1, [NOT_OWNED]), 1200006],
  ['a piece of the other sex', () => save(1, [MENS_HAIR]), 1311000],
  ['two of a kind', () => save(1, [HAIR, OTHER_HAIR]), 1200002],
  ['an empty name', () => rename(1, ''), 1200011],
  ['a long name', () => rename(1, '一二三四五六七'), 1200011],
  ['naming an empty slot', () => rename(2, '晚装'), 1200021],
  ['emptying an empty slot', () => remove(2), 1200022],
])('%s is refused', (_, act, error) => {
  // A look is already in slot 1, so the last line can show that a refused request changed nothing.
  save(1, [TOP]);
  expect(act()).toBe(error);
  expect(looks()).toMatchObject([{ posId: 1, clothesid: [TOP], name: '晨装' }]);
});

test('a long name is cut before an emoji, and a joined emoji that is cut apart is accepted', () => {
  // The flower takes two UTF-16 units. Five characters and a flower make seven, so the flower is
  // dropped whole; four and a flower make six and stay.
  expect(['一二三四五🌸', '一二三四🌸六'].map(cutLookName)).toEqual(['一二三四五', '一二三四🌸']);
  save(1, [HAIR]);
  // The cut falls inside the joined family emoji and leaves an invisible joiner at the end, which
  // `checkName` has to tolerate.
  expect(rename(1, cutLookName('👨‍👩‍👧‍👦'))).toBe(0);
});
