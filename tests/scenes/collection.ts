/*
 * Shows the collection's pages, reached either by tapping the front page or directly through a
 * datum. The shared setup claims badges and gives a few items, so the pages have something to
 * show. One scene drops it to show flowers as a newcomer.
 */
import { claimBadge } from '#server/collection/badges';
import type { Player, World } from '#server/core/World';
import { give } from '#server/item';
import { scenes } from '../Scene';

/**
 * Passed as the datum, these numbers open a page without going through the front.
 */
const [CHRONICLE, CG, COLLECTIBLES, REPORT] = [1, 2, 4, 8] as const;
const [LEVEL, STAGES] = [2, 21];

function collector(world: World, player: Player): void {
  // Each call claims one step of a badge, so sixteen are asked for here and nine below.
  for (let step = 0; step < 16; step++) claimBadge(world, player, STAGES);
  for (let step = 0; step < 9; step++) claimBadge(world, player, LEVEL);
  give(
    world,
    player,
    [2100084, 2100017, 103304, 103310].map((id) => ({ id, cnt: 1 })),
  );
}

/**
 * The suit scenes start with this tap and add their own after it.
 */
const SUITS = ['.page.imgCloth'];

export default scenes(
  { open: 'collection.CollectionModule', given: collector },
  {
    front: {},
    badges: { taps: ['.page.imgBadge'] },
    adventureBadges: { taps: ['.page.imgBadge', '.page.tab_3'] },
    suits: { taps: SUITS },
    suitReward: { taps: [...SUITS, '.page.listView.list[0]', '.page.detailView.clipRwd'] },
    suitWanted: { taps: [...SUITS, '.page.listView.list[2]'] },
    flowers: { taps: ['.page.imgGarden', '.page.list[5]'] },
    characters: { taps: ['.page.imgRole'] },
    charactersMissing: { taps: ['.page.imgRole', '.page.btnNext'] },
    chronicle: { datum: CHRONICLE },
    report: { datum: REPORT, play: (player) => player.waitFor('.page.btnNext') },
    reportEnd: {
      datum: REPORT,
      taps: ['.page.btnNext', '.page.btnNext'],
      // Two taps on the next button must have led to the closing page.
      play: (player) => player.waitFor('.page.imgThanks'),
    },
    pictures: { datum: CG },
    collectibles: { datum: COLLECTIBLES },
    bonuses: { taps: ['.page.imgRole', '.page.btnRwd'], once: true },
    noFlowers: { as: 'newcomer', given: undefined, taps: ['.page.imgGarden', '.page.list[1]'] },
  },
);
