import { pb } from '#pb';
import { FINISH_STATE, SIDE_SIZE } from '#rules/battle';
import { EXPERIENCE } from '#rules/item';
import { lastExpOfLevel } from '#rules/level';
import { levelOf } from './account';
import { payRuns } from './adventure';
import {
  canPay,
  type Fight,
  isWaveOver,
  isWon,
  moverOf,
  newFight,
  play,
  starsOf,
  waveOf,
} from './battle/fight';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { seatsOf } from './formation';
import { count, give } from './item';
import { leadOf, roleLevel, roleOf } from './role';
import { freshSeed } from './scene/dice';
import { type Fighter, OWN, roleFighter } from './scene/fighter';
import { openStage, winRun } from './scene/stages';

const NOBODY_TO_FIGHT = 1344001;
const NO_BATTLE = 1344002;
const NOT_NOW = 1344003;
const TOO_FEW_POINTS = 1344004;

/** Chapter of the stages that are on no map and open to all players. */
const NO_CHAPTER = 0;

interface Battle extends Fight {
  stageId: number;
  hasPicked: boolean;
}

export const battles = playerData('actionBattle', () => ({
  /** Random seed; 0 means a new one for each battle. Tests set it to get the same results every time. */
  seed: 0,
  running: null as Battle | null,
}));

/** Returns the fighters of the player's side: the main role in its normal form, and the partners on the first seats. */
function teamOf(player: Player): Fighter[] {
  const lead = leadOf(player).id;
  const partners = seatsOf(player).filter((id) => id > 0 && id !== lead);
  const chosen = [lead, ...partners].slice(0, SIDE_SIZE);
  return seatsOf(player)
    .filter((id) => chosen.includes(id))
    .map((id) => roleOf(player, id))
    .map((role, i) => roleFighter({ ...role, curPray: 0 }, roleLevel(player, role), i + 1));
}

function begin(world: World, player: Player, stageId: number): Battle {
  const stage = row('stageBase', stageId);
  if (!stage?.wave1.length) throw new GameError(NOBODY_TO_FIGHT);
  const challenge = stage.chapter === NO_CHAPTER ? undefined : openStage(world, player, stageId).challenge;
  const { running, seed } = battles(player);
  // A client that got no reply starts the same battle again. This must not cost stamina twice.
  if (running?.stageId !== stageId || running.hasPicked) payRuns(world, player, 1, stage.vim, challenge);
  const fight = newFight(player.uid, stage, teamOf(player), { luck: seed || freshSeed() });
  return { ...fight, stageId, hasPicked: false };
}

/** Gives a partner the same experience as the player, but no higher level than the player's. */
function learn(world: World, player: Player, roleId: number, exp: number) {
  const role = roleOf(player, roleId);
  if (role.isLead) return { addExp: exp, totalExp: count(player, EXPERIENCE) };
  const most = lastExpOfLevel([...table('characterLevel').values()], levelOf(player));
  const addExp = Math.max(0, Math.min(exp, most - role.exp));
  role.exp += addExp;
  world.emitAction(player, 'learn', roleId, addExp);
  return { addExp, totalExp: role.exp };
}

function finish(world: World, player: Player, battle: Battle): pb.sc_battle_level_finish {
  battles(player).running = null;
  const won = isWon(battle);
  const rewards = give(world, player, won ? winRun(world, player, battle.stageId, battle) : []);
  const exp = rewards.find(({ id }) => id === EXPERIENCE)?.cnt ?? 0;
  return new pb.sc_battle_level_finish({
    state: won ? FINISH_STATE.WON : FINISH_STATE.LOST,
    star: won ? starsOf(battle) : 0,
    roleFinishInfo: battle.order.map(({ team, id, dealt }, roleIdx) => {
      const learnt = team === OWN ? learn(world, player, id, exp) : undefined;
      return new pb.RoleFinishInfo({ roleIdx, roleId: id, hurtValue: dealt, ...learnt });
    }),
    addItems: rewards.map((item) => new pb.Item(item)),
  });
}

function drop(_world: World, player: Player): void {
  battles(player).running = null;
}

/**
 * Battles with action points: the player chooses the skills of their side, and the server computes and sends the
 * results.
 */
export default feature({
  handlers: {
    battle_enter_level(world, player, { levelId }) {
      const battle = begin(world, player, levelId);
      battles(player).running = battle;
      return waveOf(battle);
    },

    battle_sync_attack(world, player, { roleIdx, skillId }) {
      const battle = battles(player).running;
      if (!battle) throw new GameError(NO_BATTLE);
      if (roleIdx !== battle.turn || !moverOf(battle).skills.includes(skillId)) throw new GameError(NOT_NOW);
      if (!canPay(battle, skillId)) throw new GameError(TOO_FEW_POINTS);
      battle.hasPicked = true;
      for (const message of play(battle, skillId)) world.push(player, message);
      if (isWaveOver(battle)) world.push(player, finish(world, player, battle));
    },

    battle_close_attack: drop,
    battle_level_finish: drop,
  },
});
