/*
 * Keeps one flag per player for messages from strangers, adds it to the player's description, and
 * lets a client read the flag of another player but change only its own.
 */
import { describePlayer } from './account';
import { feature } from './core/feature';
import { playerData } from './core/World';
import { areFriends } from './friend';

const letters = playerData('privateChat', () => ({
  /** 1 when strangers may write to the player. */
  fromStrangers: 1,
}));

describePlayer((_world, player) => ({ strangerChat: letters(player).fromStrangers }));

/** Who may turn to whom. */
export default feature({
  handlers: {
    query_stranger_chat_flag: (world, player, { userid }) => ({
      isFriend: areFriends(player, userid) ? 1 : 0,
      flag: letters(world.player(userid)).fromStrangers,
    }),
    receive_private_chat_info(_world, player, { flag }) {
      // Any value other than 1 is stored as 0.
      letters(player).fromStrangers = flag === 1 ? 1 : 0;
      return {};
    },
  },
});
