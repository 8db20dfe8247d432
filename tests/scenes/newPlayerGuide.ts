/*
 * Starts the newcomer's guide at chosen points by writing the progress into the saved data,
 * instead of playing up to them.
 */
import { update } from '#proto/fields';
import type { Player as Saved, World } from '#server/core/World';
import { guide } from '#server/guide/pupil';
import { followGuide, OVERLAY } from '../inGuide';
import { scenes } from '../Scene';

/**
 * Returns the setup function itself: standingAt(1, 3) puts a player at part 1, step 3, from where
 * the talk scene goes on to 1-4.
 */
const standingAt = (main: number, step: number) => (_world: World, player: Saved) =>
  update(guide(player), { isPupil: true, main, step });

export default scenes(
  { as: 'newcomer', once: true },
  {
    walk: { given: standingAt(0, 0), play: (player) => player.waitFor(`${OVERLAY}.mcTalkCon`) },
    talk: { given: standingAt(1, 3), play: (player) => followGuide(player, '1-4') },
    skip: { given: standingAt(2, 1), taps: [`${OVERLAY}.btnSkip`] },
  },
);
