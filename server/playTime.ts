import { update } from '#proto/fields';
import { dayOf } from '#rules/day';
import { feature } from './core/feature';
import { type Player, playerData, type World } from './core/World';

const playTime = playerData('playTime', () => ({
  /** The day to which `seconds` belongs. */
  day: 0,
  seconds: 0,
  /** Number of days on which the player has played, up to `day`. */
  days: 0,
  /** Start of the present session, or 0 while the player is offline. */
  since: 0,
  /** The month to which `paid` belongs. */
  month: 0,
  /** Payments in yuan. */
  paid: 0,
}));

const midnightBefore = (seconds: number) => new Date(seconds * 1000).setHours(0, 0, 0, 0) / 1000;
const monthOf = (seconds: number) => {
  const date = new Date(seconds * 1000);
  return date.getFullYear() * 12 + date.getMonth();
};

/** Seconds that the player has been online today. */
export function playedToday(world: World, player: Player, now = world.clock.now): number {
  const { day, seconds, since } = playTime(player);
  const before = day === dayOf(now) ? seconds : 0;
  return before + (since ? Math.max(0, now - Math.max(since, midnightBefore(now))) : 0);
}

/** Number of days on which the player has been online, including today. */
export function daysPlayed(world: World, player: Player, now = world.clock.now): number {
  const { day, days, since } = playTime(player);
  return days + (since ? Math.max(0, dayOf(now) - day) : 0);
}

/** Yuan that the player has paid this month. */
export function paidThisMonth(world: World, player: Player): number {
  const { month, paid } = playTime(player);
  return month === monthOf(world.clock.now) ? paid : 0;
}

/** Saves the play time up to `now`. */
function savePlayTime(world: World, player: Player, now: number): void {
  const seconds = playedToday(world, player, now);
  const day = dayOf(now);
  const isFirstToday = playTime(player).since === 0 && playTime(player).day !== day;
  const days = daysPlayed(world, player, now) + (isFirstToday ? 1 : 0);
  update(playTime(player), { day, days, seconds });
}

export function startPlaying(world: World, player: Player): void {
  const { now } = world.clock;
  savePlayTime(world, player, now);
  playTime(player).since = now;
}

/** Ends the session. The last `away` seconds do not count, because the client sent nothing in that time. */
function stopPlaying(world: World, player: Player, away = 0): void {
  savePlayTime(world, player, world.clock.now - away);
  playTime(player).since = 0;
}

/**
 * Call this at each heartbeat. `away` is the length in seconds of a long silence before the heartbeat, or 0. The
 * silence does not count as play time.
 */
export function continuePlaying(world: World, player: Player, away: number): void {
  const isClockSetBack = playTime.readOnly(player).since > world.clock.now;
  // Start a new session after a silence, for example when the computer and the server on it were asleep. Do the same
  // if the clock was set back to a time before the session.
  if (away === 0 && !isClockSetBack) return;
  stopPlaying(world, player, away);
  startPlaying(world, player);
}

/** Counts play time and payments, which the rules for minors limit. */
export default feature({
  start(world) {
    // After a crash, saved sessions are still open. The time since then must not count as play time.
    for (const player of world.players.values()) playTime(player).since = 0;
    world.onLeft((player, away) => stopPlaying(world, player, away));
    world.onPlayerAction(({ player, kind, count: yuan }) => {
      if (kind !== 'pay') return;
      const paid = paidThisMonth(world, player) + yuan;
      update(playTime(player), { month: monthOf(world.clock.now), paid });
    });
  },
});
