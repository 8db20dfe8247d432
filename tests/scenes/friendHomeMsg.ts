/*
 * Shows the player's own guest book after three neighbours have helped at one building. The
 * entries are written straight into the saved data before the window opens.
 */
import { update } from '#proto/fields';
import type { Player as Saved, World } from '#server/core/World';
import type { Player } from '../Player';
import { scenes } from '../Scene';

const MODULE = 'friendHomeMsg.FriendHomeMsgModule';
const NEIGHBOURS = [990001, 990002, 990003];
const TEA_HOUSE = 400001;

function neighboursHelped(_world: World, { data }: Saved): void {
  const logs = NEIGHBOURS.map((userid) => ({ userid, eventType: 1, buildId: TEA_HOUSE, reduceTime: 600 }));
  // Scores fall by 7 per place, giving 30, 23 and 16, so the ranking has no ties.
  const ranks = NEIGHBOURS.map((userid, place) => ({ userid, score: 30 - 7 * place }));
  update(data, { guestBook: { likes: 0, logs, ranks } });
}

/**
 * Needs the saved player's uid, known only at run time, so the window is opened from play.
 */
const openOwn = (player: Player, _world: World, { uid }: Saved) => player.open(MODULE, uid);

export default scenes(
  { given: neighboursHelped },
  {
    visits: { play: openOwn },
    helpers: {
      play: (player, world, saved) => openOwn(player, world, saved).then(() => player.tap('.mcTab_1')),
    },
  },
);
