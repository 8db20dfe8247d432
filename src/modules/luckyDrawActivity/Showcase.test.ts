/*
 * Checks from which side the hidden page enters after a swipe, and on which tick the pages turn by
 * themselves. The swipes are events sent to the real stage, which therefore has to be started
 * first.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { SpriteEvent } from '#engine/PointerInput';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Showcase } from './Showcase';

const pointer = (type: string, x: number, y: number) =>
  new SpriteEvent(type, stage, x, y, new PointerEvent('pointermove'));

function page(width: number, overhang: number, visible: boolean): Sprite {
  const box = Object.assign(new Sprite(), { width, visible });
  box.addChild(new Sprite()).x = -overhang;
  return box;
}

function showcaseOfTwo() {
  const [roles, suits] = [page(1450, 144, true), page(1523, 84, false)];
  return { roles, suits, showcase: new Showcase(roles, suits) };
}

beforeAll(() => stage.start(document.body));

// A swipe of 250, 260 fails because it is longer downwards than sideways, and 150, 0 because it
// stays below 200.
test.each([
  [150, 0, 'nowhere'],
  [250, 260, 'nowhere'],
  [250, 40, 'left'],
  [-250, 40, 'right'],
])('after a swipe by %i, %i the other page comes from: %s', (dx, dy, side) => {
  const { suits, showcase } = showcaseOfTwo();
  showcase.watchSwipe(showcase, pointer(Events.MOUSE_DOWN, 600, 300));
  stage.event(Events.MOUSE_MOVE, pointer(Events.MOUSE_MOVE, 600 + dx, 300 + dy));
  stage.event(Events.MOUSE_UP, pointer(Events.MOUSE_UP, 0, 0));
  const starts: Record<string, number> = { nowhere: 0, left: 84 - 1523, right: stage.width + 84 };
  expect([suits.visible, suits.x]).toEqual([side !== 'nowhere', starts[side]]);
});

test('the page turns every eight seconds unless it is paused, and arrows do nothing during a slide', async () => {
  const { roles, suits, showcase } = showcaseOfTwo();
  // Tick 8 would turn the page but is paused, so the count begins again and the next turn falls on
  // the sixteenth call, after this loop.
  for (let second = 1; second < 16; second++) showcase.tick(second === 8);
  expect(suits.visible).toBe(false);
  showcase.tick(false);
  // If this ran during the slide, the roles would come back.
  showcase.slide('right');
  await vi.waitFor(() => expect([roles.visible, suits.visible, suits.x]).toEqual([false, true, 0]));
});
