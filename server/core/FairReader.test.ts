/*
 * Feeds in-memory streams to a `FairReader` and checks whose data it reads next. In the first two
 * tests each `data` event puts a name into `heard`, so this list is the order of turns, and names
 * are counted in its first part. Both clear the list once the crowd is busy, so that the start
 * does not count.
 */
import { once } from 'node:events';
import { PassThrough } from 'node:stream';
import { expect, onTestFinished, test, vi } from 'vitest';
import { FairReader } from './FairReader';

test('a client is read soon beside others that send much or reconnect all the time', async () => {
  // The time is simulated, since on a busy machine a single read can take long.
  let time = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => time);
  onTestFinished(() => clock.mockRestore());
  const reader = new FairReader();
  const heard: string[] = [];
  const join = (name: string, bytes: number, says = (speak: () => void) => speak()) => {
    const stream = new PassThrough();
    const speak = () => stream.write(Buffer.alloc(bytes));
    reader.add(stream);
    stream.on('data', () => {
      heard.push(name);
      time++;
      // One read takes at most 2000 bytes, so a guest's 6000 bytes need three. Only then does it
      // speak again, and on a new stream, which counts as a client that was never read.
      if (stream.readableLength === 0) says(speak);
    });
    speak();
  };
  const comeAgain = () => join('guest', 6000, comeAgain);
  for (let count = 0; count < 50; count++) {
    join('greedy', 60_000);
    comeAgain();
  }
  await expect.poll(() => heard.length).toBeGreaterThan(500);
  heard.length = 0;
  join('player', 500);
  await expect.poll(() => heard.length).toBeGreaterThan(500);
  expect(heard.indexOf('player')).toBeLessThan(120);
  expect(heard.slice(0, 500).filter((name) => name === 'player').length).toBeGreaterThan(10);
});

test("a player's large message is read completely while a crowd keeps sending small ones", async () => {
  const reader = new FairReader();
  const heard: string[] = [];
  for (let count = 0; count < 100; count++) {
    const stream = new PassThrough();
    reader.add(stream);
    stream.on('data', () => {
      heard.push('crowd');
      stream.write('a word');
    });
    stream.write('a word');
  }
  await expect.poll(() => heard.length).toBeGreaterThan(1000);
  heard.length = 0;
  const player = new PassThrough({ highWaterMark: 100_000 });
  reader.add(player).isPlayer = () => true;
  player.on('data', () => heard.push('player'));
  player.write(Buffer.alloc(60_000));
  await expect.poll(() => heard.length).toBeGreaterThan(1000);
  // 60,000 bytes at 2000 per read make 30 turns. The players' group alternates with the crowd's,
  // so all 30 fall well within the first 500.
  expect(heard.slice(0, 500).filter((name) => name === 'player').length).toBe(30);
});

test('nothing more is read from a closed connection', async () => {
  const reader = new FairReader();
  const stream = new PassThrough({ highWaterMark: 100_000 });
  reader.add(stream);
  const heard = vi.fn(() => void stream.destroy());
  stream.on('data', heard);
  stream.write(Buffer.alloc(60_000));
  await once(stream, 'close');
  // The first read destroys the stream. The reader's `close` handler then empties the buffer,
  // without another call of `heard`.
  expect([heard.mock.calls.length, stream.readableLength]).toEqual([1, 0]);
});
