/*
 * Checks which lists `SavedList` sends when edits arrive during a save, and what remains after a
 * refusal. The fake server holds each answer back, so a test decides when a save ends.
 */
import { expect, test } from 'vitest';
import { SavedList } from './SavedList';

/** Returns a list with the saved ids [1, 2], and a server that answers only when the test calls `reply`. */
function slowServer() {
  const sent: (readonly number[])[] = [];
  let answer: (accepted: boolean) => void;
  const list = new SavedList((ids) => {
    sent.push(ids);
    return new Promise((resolve, reject) => {
      answer = (accepted) => (accepted ? resolve(ids) : reject(new Error('refused')));
    });
  });
  list.stored = [1, 2];
  const reply = async (accepted = true) => {
    answer(accepted);
    // Lets `saveAll` go on and send its next list, which sets a new `answer` for the next `reply`.
    await Promise.resolve();
  };
  return { list, sent, reply };
}

test('of several quick edits, only the first and the last are sent, even if the last one restores the old list', async () => {
  const { list, sent, reply } = slowServer();
  await list.save([1, 2]);
  void list.save([2, 1]);
  void list.save(list.wanted.with(1, 3));
  expect([list.stored, list.wanted]).toEqual([
    [1, 2],
    [2, 3],
  ]);
  // Equals `stored`, but a save is running, so it must be queued: the server is about to hold [2,
  // 1].
  const saved = list.save([1, 2]);
  await reply();
  await reply();
  await saved;
  expect([sent, list.stored]).toEqual([
    [
      [2, 1],
      [1, 2],
    ],
    [1, 2],
  ]);
});

test('a refused save drops later edits, and the next edit starts from the saved list', async () => {
  const { list, sent, reply } = slowServer();
  void list.save([2, 1]);
  // Both calls return the same promise, so this also handles the first one's rejection.
  const refused = expect(list.save([2, 3])).rejects.toThrow('refused');
  await reply(false);
  await refused;
  // `wanted` has fallen back to [1, 2], which gives [4, 2].
  void list.save(list.wanted.with(0, 4));
  expect(sent).toEqual([
    [2, 1],
    [4, 2],
  ]);
});
