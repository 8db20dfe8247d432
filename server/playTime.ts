import { update } from '#proto/fields';
import { dayOf } from '#rules/day';
import { feature } from './core/feature';
import { type Player, playerData, type World } from './core/World';

const diary = playerData('playTime', () => ({
  /** The day that the seconds were played on. */
  day: 0,
  seconds: 0,
  /** On how many days the player has been here, up to that one. */
  days: 0,
  /** When the player came, 0 while away. */
  since: 0,
  /** The month that the yuan were paid in. */
  month: 0,
  paid: 0,
}));

const midnightBefore = (seconds: number) => new Date(seconds * 1000).setHours(0, 0, 0, 0) / 1000;
const monthOf = (seconds: number) => {
  const date = new Date(seconds * 1000);
  return date.getFullYear() * 12 + date.getMonth();
};

/** How many seconds the player has been here today. */
export function playedToday(world: World, player: Player, now = world.clock.now): number {
  const { day, seconds, since } = diary(player);
  const before = day === dayOf(now) ? seconds : 0;
  return before + (since ? Math.max(0, now - Math.max(since, midnightBefore(now))) : 0);
}

/** On how many days the player has been here, today included. */
export function daysPlayed(world: World, player: Player, now = world.clock.now): number {
  const { day, days, since } = diary(player);
  return days + (since ? Math.max(0, dayOf(now) - day) : 0);
}

/** How many yuan the player has paid this month. */
export function paidThisMonth(world: World, player: Player): number {
  const { month, paid } = diary(player);
  return month === monthOf(world.clock.now) ? paid : 0;
}

/** Enters what was played until now. */
function note(world: World, player: Player, now: number): void {
  const seconds = playedToday(world, player, now);
  const day = dayOf(now);
  const comesAnew = diary(player).since === 0 && diary(player).day !== day;
  const days = daysPlayed(world, player, now) + (comesAnew ? 1 : 0);
  update(diary(player), { day, days, seconds });
}

export function startPlaying(world: World, player: Player): void {
  const { now } = world.clock;
  note(world, player, now);
  diary(player).since = now;
}

/** The seconds that the player was away before do not count. */
function stopPlaying(world: World, player: Player, away = 0): void {
  note(world, player, world.clock.now - away);
  diary(player).since = 0;
}

/** The player gives a sign of life, after so many seconds without one. */
export function goOnPlaying(world: World, player: Player, away: number): void {
  const isPutBack = diary.survey(player).since > world.clock.now;
  // Else the computer may have slept, and the server with it.
  if (away === 0 && !isPutBack) return;
  stopPlaying(world, player, away);
  startPlaying(world, player);
}

/** What the rules for minors go by. */
export default feature({
  start(world) {
    // The time after a crash is nobody's play time.
    for (const player of world.players.values()) diary(player).since = 0;
    world.onLeft((player, away) => stopPlaying(world, player, away));
    world.onPlayerAction(({ player, kind, count: yuan }) => {
      if (kind !== 'pay') return;
      const paid = paidThisMonth(world, player) + yuan;
      update(diary(player), { month: monthOf(world.clock.now), paid });
    });
  },
});
