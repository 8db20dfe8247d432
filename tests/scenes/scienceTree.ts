/*
 * Shows the science tree opened directly, and the tree in the garden reached by walking the player
 * there.
 */
import { update } from '#proto/fields';
import type { Player as Saved, World } from '#server/core/World';
import { goToTree, SCIENCE, treeOpened } from '../inScience';
import { type Steps, scenes } from '../Scene';

function grown(_world: World, player: Saved): void {
  // Keys are node numbers and values their levels. Node 10 stands at 9, while node 9 has no entry
  // and serves as the locked one.
  update(player.data, { scienceTree: { levels: { 1: 15, 2: 8, 3: 5, 4: 12, 7: 2, 10: 9 } } });
}

const overgrown = (_world: World, player: Saved) => void update(player.data, treeOpened(false));

/**
 * Returns only the play step, so a scene can spread it and add its own given or once. The taps run
 * in order after the tree is reached.
 */
const atTree = (...taps: string[]): Steps => ({
  async play(player) {
    await goToTree(player);
    for (const path of taps) await player.tap(path);
  },
});

export default scenes(
  { given: grown },
  {
    growing: { open: SCIENCE, taps: ['.node_10'] },
    locked: { open: SCIENCE, taps: ['.node_9'] },
    top: { open: SCIENCE },
    garden: { ...atTree(), once: true },
    first: { ...atTree('scienceTree'), given: undefined, once: true },
    overgrown: { ...atTree(), given: overgrown, once: true },
  },
);
