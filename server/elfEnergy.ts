import { pb } from '#pb';
import { levelOf } from './account';
import { feature } from './core/feature';
import { row } from './core/tables';
import { playerData } from './core/World';

const FIRST_ORB = 1;

/** What the player's orbs held at a time, by their ids. They fill by themselves. */
const orbs = playerData('elfEnergy', () => ({ [FIRST_ORB]: { remain: 0, updateTime: 0 } }));

export default feature({
  handlers: {
    get_spirit_info(_world, player) {
      const { energy: total } = row<{ energy: number }>('userLevel', levelOf(player))!;
      const sInfo = Object.entries(orbs(player)).map(
        ([id, orb]) => new pb.spiritInfo({ id: Number(id), total, ...orb }),
      );
      return { sInfo };
    },
  },
});
