/*
 * Checks which nodes of a `BaseLayer` take taps right after the hidden layer is shown again.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { reaction } from '#engine/reactionTime';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { BaseLayer } from './BaseLayer';

beforeAll(() => stage.start(document.body));
afterEach(() => {
  // Undoes the 50 that the test sets, because `reaction` is shared state.
  reaction.time = Number.NEGATIVE_INFINITY;
});

test('when a hidden layer returns, only nodes that have changed ignore taps for a moment', async () => {
  const layer = stage.addChild(new BaseLayer(0));
  const [kept, changed] = [0, 100].map((x) => {
    const button = layer.addChild(new Sprite()).size(50, 50).pos(x, 0);
    button.mouseEnabled = true;
    return button;
  });
  const taken = () => [10, 110].map((x) => stage.takesTap({ x, y: 10 }));
  changed.visible = false;
  reaction.time = 50;
  await vi.waitUntil(() => taken()[0]);
  layer.visible = false;
  changed.visible = true;
  // The pause is twice the reaction time, so the refusal below shows that the delay runs from the
  // layer's return, not from the moment when `changed` became visible.
  await new Promise((resolve) => setTimeout(resolve, 100));
  layer.visible = true;
  expect(taken()).toEqual([true, false]);
  await vi.waitUntil(() => taken()[1]);
  expect(kept.displayed).toBe(true);
});
