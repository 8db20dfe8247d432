import { profile, storedNick } from './account';
import type { Requester } from './core/Connection';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { checkName, freeAmong } from './core/names';
import { row } from './core/tables';
import { visible } from './core/visible';
import { type World, worldRecords } from './core/World';
import { simulatedNames } from './family/simulatedFamilies';
import { showChanges } from './map';
import { startPlaying } from './playTime';

const LONGEST_FIRST_NAME = 5;
const LONGEST_LATER_NAME = 7;
const RECOMMENDED = 10;

/** Beginnings and endings of recommended names. Each beginning goes with each ending. */
const RECOMMENDED_NAMES = [
  ['晨露', '小雪', '糯米', '青柠', '云朵', '月芽', '蜜桃', '星野', '风铃', '白茶', '半夏', '栗子', '薄荷'],
  ['', '酱', '同学', '小姐', '先生', '园丁', '不困', '汽水', '回信', '在飞', '开花啦', '睡醒了', '好朋友'],
] as const;

/** Names of accounts that have chosen a name but have no role yet. */
const named = worldRecords<string>('chosenNames');

/**
 * Returns the account id of a client, or throws if the client has not entered. The account may not have a player yet.
 */
function accountOf({ uid }: Requester): number {
  if (!uid) throw new GameError(REFUSED.UNKNOWN, 'enter a server first');
  return uid;
}

/** Names that this account cannot take, because others use them. */
function takenNames(world: World, uid: number): string[] {
  const reserved = named(world)
    .entries()
    .filter(([other]) => Number(other) !== uid)
    .map(([, name]) => name);
  const others = [...world.players.values()].filter((player) => player.uid !== uid);
  return [...reserved, ...others.map(storedNick), ...simulatedNames()];
}

const shuffled = <T>(list: T[]) =>
  list
    .map((each) => ({ each, order: Math.random() }))
    .sort((a, b) => a.order - b.order)
    .map(({ each }) => each);

/** Role creation: an account chooses a name, then a sex and a face. The name can be changed later. */
export default feature({
  entry: {
    get_recommend_nick(world, asker) {
      const uid = accountOf(asker);
      const [beginnings, ends] = RECOMMENDED_NAMES;
      const names = beginnings.flatMap((beginning) => ends.map((end) => beginning + end));
      return { nicks: shuffled(freeAmong(names, takenNames(world, uid))).slice(0, RECOMMENDED) };
    },

    set_user_name(world, asker, { uname }) {
      const uid = accountOf(asker);
      const refuse = (text: string) => new GameError(REFUSED.AS_TOLD, text);
      const player = world.players.get(uid);
      const longest = player ? LONGEST_LATER_NAME : LONGEST_FIRST_NAME;
      // The client removes emojis, but may leave invisible characters that were part of them.
      const name = visible(uname);
      if (name === '') throw refuse('角色名不能为空哦^_^');
      if ([...name].length > longest) throw refuse(`名字太长啦，最多${longest}个字哦~`);
      checkName(name, takenNames(world, uid));
      if (player) {
        profile(player).nick = name;
        showChanges(world, player);
        world.emitAction(player, 'rename');
      } else named(world).set(uid, name);
      return { result: 0 };
    },

    create_role_set_attrs(world, asker, { sex, eyebrow, eye, mouth }) {
      const uid = accountOf(asker);
      const made = world.players.get(uid);
      if (made) return { regtime: profile(made).regtime };
      const nick = named(world).get(uid);
      const choice = row('newPlayer', sex);
      const isOffered =
        choice?.eyebrow.includes(eyebrow) && choice.eye.includes(eye) && choice.mouth.includes(mouth);
      if (!nick || !isOffered) throw new GameError(REFUSED.UNKNOWN, 'a role needs a name and a face');
      const player = world.playerOrNew(uid, {
        profile: { nick, sex },
        clothes: { worn: [eyebrow, eye, mouth] },
        guide: { isPupil: true },
      });
      named(world).delete(uid);
      startPlaying(world, player);
      return { regtime: profile(player).regtime };
    },
  },
});
