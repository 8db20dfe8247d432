/*
 * Checks when and in which order `TaskActionControl` plays stories, using a fake story player,
 * fake game state and fake timers.
 */
import { expect, test, vi } from 'vitest';
import { TaskActionControl } from './TaskActionControl';

/**
 * `vi.mock` calls run before the imports, so the objects they hand out must be created by
 * `vi.hoisted`.
 */
const { stories, config } = vi.hoisted(() => ({
  stories: { showAnimateMovie: vi.fn() },
  config: { battleCopy: false, isStoryPlaying: false },
}));
vi.mock('#clientCore/story/AnimateMovieManager', () => ({ AnimateMovieManager: stories }));
vi.mock('#clientCore/config/GlobalConfig', () => ({ GlobalConfig: config }));

test('stories wait for a battle, for other stories and for each other; without a story, nothing waits', async () => {
  vi.useFakeTimers();
  const played: string[] = [];
  stories.showAnimateMovie.mockImplementation((id, _caller, over) => {
    played.push(id);
    // A fake story lasts 100 ms, so one that did not wait for its predecessor would appear too
    // early in `played`.
    setTimeout(over, 100);
  });
  config.battleCopy = true;
  // Entries are separated by ";". Those with 1 before the slash play stories 11 and 12; "2/99"
  // plays none, and the last ";" adds nothing.
  void TaskActionControl.playAction('1/11;2/99;1/12;', null, () => played.push('first'));
  void TaskActionControl.playAction('1/21', null, () => played.push('second'));
  void TaskActionControl.playAction('', null, () => played.push('empty'));
  expect(played).toEqual(['empty']);
  await vi.advanceTimersByTimeAsync(1000);
  config.battleCopy = false;
  config.isStoryPlaying = true;
  await vi.advanceTimersByTimeAsync(1000);
  expect(played).toEqual(['empty']);
  config.isStoryPlaying = false;
  await vi.advanceTimersByTimeAsync(1000);
  vi.useRealTimers();
  expect(played).toEqual(['empty', '11', '12', 'first', '21', 'second']);
});
