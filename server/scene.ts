import { pb } from '#pb';
import { BATTLE_KIND, FinishResult, FinishType } from '#rules/scene';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { type Player, playerData, type World } from './core/World';
import { prayersOf, seatsOf } from './formation';
import { give, type Item } from './item';
import { sendMail } from './mail';
import { roleLevel, roleOf } from './role';
import { freshSeed, type RandomState } from './scene/dice';
import { ENEMY, type Fighter, isAlive, OWN, roleFighter } from './scene/fighter';
import { battleKind, registerBattles } from './scene/kinds';
import { stageBattles, sweep } from './scene/stages';
import { vaultBattles } from './scene/vault';
import {
  beginWave,
  endWave,
  newWaveBattle,
  OUT_OF_STEP,
  pray,
  resultsOf,
  skipToEnd,
  switchAuto,
  type WaveBattle,
} from './scene/waveBattle';

interface Battle extends WaveBattle {
  kind: number;
  stageId: number;
  /** Result and rewards once the battle is over. Saved so that a repeated request gets the same reply. */
  end: { result: number; rewards: Item[] } | null;
}

export const battles = playerData('battle', () => ({
  /** Random seed that tests set to get the same battle each time. With 0, each battle gets a new seed. */
  seed: 0,
  last: null as Battle | null,
}));

for (const kind of [BATTLE_KIND.STORY, BATTLE_KIND.CHRONICLE, BATTLE_KIND.TRIAL])
  registerBattles(kind, stageBattles(kind));
registerBattles(BATTLE_KIND.VAULT, vaultBattles);

const VICTORY = {
  title: '那一仗打赢啦',
  content:
    '你那边突然没了声音，大家就一起把最后一仗打完了。\n赢啦！战利品都收在这封信里，一样也没少。\n——你的伙伴们',
};

const diceOf = (player: Player): RandomState => ({ luck: battles(player).seed || freshSeed() });

function running(player: Player): Battle {
  const { last } = battles(player);
  if (!last || last.end) throw new GameError(OUT_OF_STEP);
  return last;
}

/** Fighters for the roles in the player's lineup, with the player's own figure first. */
function teamOf(player: Player): Fighter[] {
  return seatsOf(player)
    .flatMap((id, seat) => (id > 0 ? [{ role: roleOf(player, id), position: seat + 1 }] : []))
    .sort((a, b) => b.role.isLead - a.role.isLead)
    .map(({ role, position }) => roleFighter(role, roleLevel(player, role), position));
}

function begin(world: World, player: Player, kind: number, stageId: number): Battle {
  const rules = battleKind(kind);
  if (!rules) throw new GameError(REFUSED.NO_SUCH_CHAPTERS);
  const team = teamOf(player);
  const dice = diceOf(player);
  const { last } = battles(player);
  // The client repeats the request if the reply was lost. The battle is already paid for then.
  const isPaid = last?.kind === kind && last.stageId === stageId && last.wave === 0 && !last.end;
  const opposition = isPaid ? last.opposition : rules.enter(world, player, stageId, dice);
  const prayers = prayersOf(player).filter((id) => id > 0);
  return { ...newWaveBattle(opposition, team, prayers, dice), kind, stageId, end: null };
}

/** Records the result of a battle and its rewards. The caller gives the rewards to the player. */
function end(world: World, player: Player, battle: Battle, { result, last }: ReturnType<typeof endWave>) {
  const { kind, stageId } = battle;
  const isWon = result === FinishResult.CLEARED;
  const rewards = isWon ? battleKind(kind)!.win(world, player, stageId, last) : [];
  battle.end = { result, rewards };
  return battle.end;
}

/** Ends the wave or the battle. A repeated request between two waves changes nothing. */
function finish(world: World, player: Player, battle: Battle, type: number): void {
  if (type === FinishType.BACK) {
    battle.end = { result: FinishResult.LEFT, rewards: [] };
    return;
  }
  if (type === FinishType.JUMP && !battle.opposition.canSkip)
    throw new GameError(REFUSED.AS_TOLD, '这场战斗不能跳过');
  if (type === FinishType.OVER && battle.wave > 0 && !battle.orders) return;
  const outcome = type === FinishType.JUMP ? skipToEnd(battle) : endWave(battle);
  if (outcome.result === FinishResult.NEXT_WAVE) return;
  const ended = end(world, player, battle, outcome);
  ended.rewards = give(world, player, ended.rewards);
}

/** Whether the last wave has begun but the client has not reported its end yet. */
function isEndUnreported(player: Player): boolean {
  const { last } = battles.readOnly(player);
  return Boolean(last?.orders && !last.end && last.wave === last.opposition.waves.length);
}

/**
 * Ends a battle whose client lost the connection during the last wave. The result of a wave is fixed when it begins,
 * so the player gets the rewards of a win by mail.
 */
function finishUnreported(world: World, player: Player): void {
  if (!isEndUnreported(player)) return;
  const battle = battles(player).last!;
  const { result, rewards } = end(world, player, battle, endWave(battle));
  if (result === FinishResult.CLEARED) sendMail(world, player, { ...VICTORY, rewards });
}

const standing = ({ field }: Battle, side: number) =>
  field.fighters
    .filter((fighter) => fighter.team === side && isAlive(fighter))
    .sort((a, b) => a.position - b.position)
    .map(
      ({ id, position, hp, anger }) =>
        new pb.role_pos({ roleId: id, positionId: position, blood: hp, anger }),
    );

const toAwards = (items: Item[]) => items.map(({ id, cnt }) => new pb.ItemInfo({ itemId: id, itemCnt: cnt }));

/** Battles in waves. The server simulates them. The client shows the actions and sends the player's orders. */
export default feature({
  start(world) {
    world.onArrival((player) => {
      if (!isEndUnreported(player)) return;
      // Runs in a separate timer, so that an error in `finishUnreported` does not keep the player from entering.
      world.clock.after(0, () => finishUnreported(world, player), `last battle of ${player.uid}`);
    });
  },
  handlers: {
    battle_role_pos(world, player, { pattern, sceneId }) {
      const battle = begin(world, player, pattern, sceneId);
      battles(player).last = battle;
      return { roleLists: standing(battle, OWN), anima: battle.field.anima };
    },

    get_enemy_role_info(_world, player) {
      const battle = running(player);
      beginWave(battle);
      return { roleLists: standing(battle, ENEMY) };
    },

    battle_role_attack(_world, player, request) {
      const battle = running(player);
      return { results: request.skillId ? pray(battle, request.skillId, request) : resultsOf(battle) };
    },

    battle_auto_attack(_world, player, request) {
      const battle = battles(player).last;
      if (!battle) throw new GameError(OUT_OF_STEP);
      return { results: switchAuto(battle, request.attack === 1, request) };
    },

    battle_finish(world, player, { type }) {
      const battle = battles(player).last;
      if (!battle && type === FinishType.BACK) return { result: FinishResult.LEFT };
      if (!battle || type < FinishType.OVER || type > FinishType.JUMP) throw new GameError(OUT_OF_STEP);
      if (!battle.end) finish(world, player, battle, type);
      return {
        result: battle.end?.result ?? FinishResult.NEXT_WAVE,
        dataInfo: battle.field.fighters.map(
          ({ team, id, dealt }) => new pb.DamageRec({ team, roleid: id, data: dealt }),
        ),
        awardInfo: toAwards(battle.end?.rewards ?? []),
      };
    },

    adventure_challenge_stage(world, player, { stageId, counts }) {
      const runs = sweep(world, player, stageId, counts, diceOf(player));
      give(world, player, runs.flat());
      return { awardList: runs.map((rewards) => new pb.challengeAward({ awardInfo: toAwards(rewards) })) };
    },
  },
});
