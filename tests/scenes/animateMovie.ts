/*
 * Opens one story at its talk, its log and its exit.
 */
import type { Player } from '../Player';
import { scenes } from '../Scene';

/**
 * Waits for eight characters, so the line is well under way.
 */
const hearTalk = (player: Player) => player.waitForText('.mcTalkDialog.txtTalk', /.{8}/);

export default scenes(
  { open: 'animateMovie.AnimateMovieModule', datum: 101011 },
  {
    talk: { play: hearTalk },
    log: { play: (player) => hearTalk(player).then(() => player.tap('.btnShowLog')) },
    leaving: { taps: ['.btnClose'] },
  },
);
