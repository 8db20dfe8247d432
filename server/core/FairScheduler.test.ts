/*
 * Checks whose request `FairScheduler` runs next while many clients have requests waiting. Where
 * server time matters, `mockTime` replaces the clock and the requests themselves let time pass, so
 * the charges do not depend on the machine. Counters such as `pieces` tell how many requests of
 * others ran before a player was served. Runs start through `setImmediate`, so whatever a test
 * queues without an `await` is waiting together before the first of it runs.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { FairScheduler, type RequestQueue } from './FairScheduler';
import { NoticeRateLimit } from './NoticeRateLimit';

/** Simulates the time, since on a busy machine any request can take long. Returns a function that lets time pass. */
function mockTime(): (ms: number) => void {
  let time = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => time);
  onTestFinished(() => clock.mockRestore());
  return (ms) => {
    time += ms;
  };
}

test('a player with few requests waits for at most one request of each busy client', async () => {
  const pass = mockTime();
  const scheduler = new FairScheduler();
  const done: string[] = [];
  const ask = (name: string, queue: RequestQueue) =>
    scheduler.addAndWait(queue, () => {
      done.push(name);
      pass(2);
    });
  const player = scheduler.ofPlayer(1);
  for (let question = 0; question < 10; question++) await ask('little', player);
  const strangers = Array.from({ length: 10 }, () => scheduler.newAnonymousQueue());
  const idle = [2, 3, 4].map((uid) => scheduler.ofPlayer(uid));
  const pieces = [...strangers, ...idle].flatMap((queue) =>
    Array.from({ length: 10 }, () => ask('much', queue)),
  );
  // 130 requests are waiting before this one: 100 of the strangers, who have one share together,
  // and 10 from each of three players.
  await ask('little', player);
  expect(done.filter((name) => name === 'much').length).toBeLessThan(10);
  await Promise.all(pieces);

  // Ten clients enter while players have many requests. The two groups take turns, so only about one request of a
  // player runs for each entry.
  const more = idle.flatMap((queue) => Array.from({ length: 10 }, () => ask('more', queue)));
  await Promise.all(strangers.map((queue) => ask('entry', queue)));
  expect(done.filter((name) => name === 'more').length).toBeLessThan(15);
  await Promise.all(more);
});

test('one slow request does not put a player behind all others', async () => {
  const pass = mockTime();
  const scheduler = new FairScheduler();
  const player = scheduler.ofPlayer(1);
  await scheduler.addAndWait(player, () => pass(100));
  let pieces = 0;
  for (let uid = 2; uid < 12; uid++)
    for (let count = 0; count < 50; count++)
      scheduler.add(scheduler.ofPlayer(uid), () => {
        pieces++;
        pass(1);
      });
  // The work returns `pieces` at the moment when it runs, which is the number of requests that
  // went first out of 500.
  expect(await scheduler.addAndWait(player, () => pieces)).toBeLessThan(50);
  pieces = 0;
  // Twenty questions of 0.1 ms add up to a charge of 2 ms, so the player stays ahead of the
  // others, who are charged 1 ms for each piece.
  for (let question = 0; question < 20; question++) await scheduler.addAndWait(player, () => pass(0.1));
  expect(pieces).toBeLessThan(50);
  scheduler.stop();
});

test('players do not wait for a crowd that is entering', async () => {
  const pass = mockTime();
  const scheduler = new FairScheduler();
  const player = scheduler.ofPlayer(1);
  let pieces = 0;
  const piece = () => {
    pieces++;
    pass(1);
  };
  for (let uid = 2; uid < 100; uid++) {
    const stranger = scheduler.newAnonymousQueue();
    // By the time this runs, the stranger's 30 pieces are waiting behind it, and they move to the
    // player's queue. That player is then a newcomer, whose group takes turns with the group of
    // player 1.
    scheduler.add(stranger, () => scheduler.moveToPlayer(stranger, scheduler.ofPlayer(uid)));
    for (let count = 0; count < 30; count++) scheduler.add(stranger, piece);
  }
  for (let question = 0; question < 10; question++) await scheduler.addAndWait(player, piece);
  expect(pieces).toBeLessThan(50);
  scheduler.stop();
});

test('clients that keep reconnecting do not block a newcomer', async () => {
  const pass = mockTime();
  const scheduler = new FairScheduler();
  // The anonymous queue is empty, so this moves no requests. It only decides whether the player
  // counts as a newcomer.
  const enter = (player: RequestQueue) => scheduler.moveToPlayer(scheduler.newAnonymousQueue(), player);
  let pieces = 0;
  for (let uid = 1; uid <= 10; uid++) {
    const greedy = scheduler.ofPlayer(uid);
    enter(greedy);
    for (let count = 0; count < 100; count++)
      scheduler.add(greedy, () => {
        pieces++;
        pass(1);
        enter(greedy);
      });
  }
  pass(10_000);
  // The empty HTTP requests only let the scheduler run. After 20 pieces all ten players have left
  // the newcomers: the two groups take turns, and each player changes group with the first request
  // after the 5000 ms.
  while (pieces < 20) await scheduler.addAndWait(scheduler.httpQueue, () => {});
  pieces = 0;
  const newcomer = scheduler.ofPlayer(11);
  enter(newcomer);
  for (let question = 0; question < 20; question++) await scheduler.addAndWait(newcomer, () => pass(1));
  expect(pieces).toBeLessThan(50);
  scheduler.stop();
});

test('the final work of a queue runs after all requests, and only once after several reconnects', async () => {
  const scheduler = new FairScheduler();
  const player = scheduler.ofPlayer(1);
  const done: string[] = [];
  for (const name of ['first', 'second']) {
    scheduler.addLast(player, () => done.push(`${name} end`));
    scheduler.add(player, () => done.push(name));
  }
  // Both rounds are queued before anything runs, so the second `addLast` has replaced 'first end'.
  await expect.poll(() => done).toEqual(['first', 'second', 'second end']);
});

test.each([
  ['a hundred actions with one notice each', 100, 1],
  ['fifty actions with two notices each', 50, 2],
  ['four rearrangements of a garden with 700 decorations', 4, 1400],
])('the rate limit allows %s at once, and then fifty notices a second', (_name, actions, notices) => {
  const rateLimit = new NoticeRateLimit();
  for (let action = 0; action < actions; action++) rateLimit.add(notices);
  expect(rateLimit.end).toBeLessThanOrEqual(performance.now());
  for (let time = 0; time < 50; time++) rateLimit.add(notices);
  // With one notice per action, 50 notices at fifty a second make a pause of 1000 ms. The lower
  // bound leaves room for the real time that passes meanwhile.
  expect(rateLimit.end - performance.now()).toBeGreaterThan(900);
});
