import { pb } from '#pb';
import { type Fields, type Known, update } from '#proto/fields';
import { EXPERIENCE, STAMINA, VIP_EXPERIENCE } from '#rules/item';
import { lastExpOfLevel, levelByExp, vipByExp } from '#rules/level';
import { FEMALE } from '#rules/sex';
import type { Row } from '#rules/tables';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { looksLike } from './core/names';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { getsGuide } from './guide/pupil';
import { count, give, toItems } from './item';
import { litPoints } from './redPoint';

const ADVANCED_LEVEL = 60;

/** A player's name, sex and other personal data. */
export const profile = playerData('profile', ({ uid }) => ({
  nick: `园丁${uid}`,
  sex: FEMALE,
  constellation: 1,
  /** When the role was created, in Unix seconds. */
  regtime: 0,
}));

export const bySex = <Choice>(player: Player, female: Choice, male: Choice): Choice =>
  profile(player).sex === FEMALE ? female : male;

/**
 * Returns a player's stored name without change tracking. `profile` tracks all data that it returns, which would be
 * slow in a search through all players.
 */
export const storedNick = ({ data }: Player) => (data.profile as { nick?: string } | undefined)?.nick ?? '';

export function playerNamed(world: World, nick: string): Player | undefined {
  const isAlike = looksLike(nick);
  const alike: Player[] = [];
  for (const player of world.players.values()) if (isAlike(storedNick(player))) alike.push(player);
  // Two names saved by earlier versions may look alike, so an exact match comes first.
  return alike.find((player) => storedNick(player) === nick) ?? alike[0];
}

const MOST_CLIENT_VALUES = 2000;
/** Limit on players in one request. No screen shows more at once. */
const MOST_PEOPLE = 50;

/** Small values that the client stores on the server, by id. */
export const clientData = playerData('clientData', () => ({ values: {} as Record<number, number> }));

type Describe<Given> = (world: World, player: Player) => Given;
const baseParts: Describe<Fields<pb.UserBase>>[] = [];
const entryParts: Describe<Fields<pb.sc_get_user_info>>[] = [];

/**
 * Adds fields to the public data of each player, which other players can see. `part` returns the fields, and must not
 * change any data. Call this while the module loads.
 */
export function describePlayer<Given extends Fields<pb.UserBase>>(
  part: Describe<Given> & Describe<Known<Given, pb.UserBase>>,
): void {
  baseParts.push(part);
}

/** Adds fields to the reply that only the player gets when entering the game. Call this while the module loads. */
export function describeEntry<Given extends Fields<pb.sc_get_user_info>>(
  part: Describe<Given> & Describe<Known<Given, pb.sc_get_user_info>>,
): void {
  entryParts.push(part);
}

export function userBase(world: World, player: Player): pb.UserBase {
  return world.readOnly(() => {
    const exp = count(player, EXPERIENCE);
    const vipExp = count(player, VIP_EXPERIENCE);
    const base = new pb.UserBase({ userid: player.uid, ...profile(player), exp, vipExp });
    for (const part of baseParts) update(base, part(world, player));
    return base;
  });
}

export function levelOf(player: Player): number {
  return levelAt(count(player, EXPERIENCE));
}

export function vipLevelOf(player: Player): number {
  return vipByExp([...table('vipLevel').values()], count(player, VIP_EXPERIENCE)).lv;
}

function levelAt(exp: number): number {
  return levelByExp([...table('characterLevel').values()], exp).lv;
}

export type NewcomerRow = Row<'newPlayer'>;

export function newcomerRow(player: Player): NewcomerRow {
  return row('newPlayer', profile(player).sex)!;
}

export default feature({
  longestLists: { get_user_base_info: MOST_PEOPLE },
  handlers: {
    get_user_info(world, player) {
      const own = profile(player);
      // Corrects a creation time in the future, which was saved while the machine's clock was wrong.
      own.regtime = Math.min(own.regtime, world.clock.now);
      const entry = new pb.sc_get_user_info({
        baseInfo: userBase(world, player),
        points: litPoints(world, player),
      });
      for (const part of entryParts) update(entry, part(world, player));
      return entry;
    },
    get_user_base_info: (world, _player, { uids }) => ({
      userInfos: uids.map((uid) => {
        const asked = world.players.get(uid);
        return asked ? userBase(world, asked) : new pb.UserBase({ userid: uid });
      }),
    }),
    get_client_common_data(_world, player, { ids }) {
      const { values } = clientData(player);
      const known = ids.filter((id) => id in values);
      return { datas: known.map((id) => new pb.CommonData({ id, value: values[id] })) };
    },
    set_client_common_data(_world, player, { datas }) {
      const { values } = clientData(player);
      const ids = new Set([...Object.keys(values).map(Number), ...datas.map(({ id }) => id)]);
      if (ids.size > MOST_CLIENT_VALUES) throw new GameError(REFUSED.UNKNOWN, 'too many values');
      for (const { id, value } of datas) values[id] = value;
      return {};
    },
  },
  newPlayer(world, player) {
    profile(player).regtime ||= world.clock.now;
    const { testItem, guideItem } = newcomerRow(player);
    give(world, player, toItems(getsGuide(player) ? guideItem : testItem));
  },
  start(world) {
    world.onPlayerAction(({ player, kind, target, count: gained }) => {
      if (kind !== 'gain' || target !== EXPERIENCE) return;
      const exp = count(player, EXPERIENCE);
      const levels = levelAt(exp) - levelAt(exp - gained);
      if (levels === 0) return;
      const { vitalityLevelAdd } = row('global', 1)!;
      give(world, player, [{ id: STAMINA, cnt: vitalityLevelAdd * levels }]);
      world.emitAction(player, 'level', levelAt(exp), levels);
    });
  },
  advanced(world, player) {
    const exp = lastExpOfLevel([...table('characterLevel').values()], ADVANCED_LEVEL - 1) + 1;
    give(world, player, [{ id: EXPERIENCE, cnt: Math.max(0, exp - count(player, EXPERIENCE)) }]);
  },
});
