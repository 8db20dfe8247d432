/*
 * Plays the three small games far enough to show their start, instructions, boards and results.
 * The shared setup makes the games reachable for a newcomer, a datum picks the stage, and the
 * helpers then make real moves. Most wait for the start dialog to go first, since it would be in
 * the way of the board.
 */
import {
  CARD_GAME,
  cardsOf,
  chainsOf,
  chop,
  dragOver,
  LINK_GAME,
  link,
  matchPair,
  passTime,
  RESULT,
  reachGames,
  startFirstStage,
  TREE_GAME,
} from '../inGames';
import type { Player } from '../Player';
import { scenes } from '../Scene';

const stage = (stageId: number) => ({ stageId, type: 0 });
const START = ['dialog.btnStart'];

async function drawChain(player: Player): Promise<void> {
  await player.waitUntilGone('dialog');
  // The board changes once a chain is linked, so the chains are read again for the second move.
  await link(player, (await chainsOf(player))[0].cells);
  // Drags over at most seven cells, and fewer if the chain is shorter.
  await dragOver(player, (await chainsOf(player))[0].cells.slice(0, 7));
}

async function turnCards(player: Player): Promise<void> {
  await startFirstStage(player);
  await matchPair(player);
  await matchPair(player);
  // Read after both matches, so the tapped card belongs to a group still in play.
  await player.tap((await cardsOf(player))[0][0]);
}

async function chopAWhile(player: Player): Promise<void> {
  await player.waitUntilGone('dialog');
  for (let cuts = 0; cuts < 5; cuts++) await chop(player);
}

/**
 * Makes the same five cuts whatever the outcome; the stage decides it. Stage 10904 is expected to
 * end in boxLose and 10206 in boxWin.
 */
const untilTimeIsUp = (panel: string) => async (player: Player) => {
  await chopAWhile(player);
  await passTime(player, 60);
  await player.waitFor(`${RESULT}.${panel}`);
};

const howTo = async (player: Player) => {
  await player.waitFor('dialog.boxShow');
  await player.waitFor('dialog.btnStart');
};

export default scenes(
  { as: 'newcomer', given: reachGames },
  {
    linkStart: { open: LINK_GAME },
    linkHowTo: { open: LINK_GAME, taps: START, play: howTo },
    linkBoard: { open: LINK_GAME, datum: stage(10304), taps: START },
    linkGrowing: { open: LINK_GAME, datum: stage(10805) },
    cardStart: { open: CARD_GAME },
    cardHowTo: { open: CARD_GAME, taps: START, play: howTo },
    cards: { open: CARD_GAME, play: turnCards },
    treeStart: { open: TREE_GAME, datum: stage(10904) },
    tree: { open: TREE_GAME, datum: stage(10904), taps: START, play: chopAWhile },
    lost: { open: TREE_GAME, datum: stage(10904), taps: START, play: untilTimeIsUp('boxLose') },
    won: { open: TREE_GAME, datum: stage(10206), taps: START, play: untilTimeIsUp('boxWin') },
    linkChain: { open: LINK_GAME, datum: stage(10805), taps: START, play: drawChain, once: true },
  },
);
