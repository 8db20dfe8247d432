import { expect, test, vi } from 'vitest';
import { TaskActionControl } from './TaskActionControl';

const { stories, config } = vi.hoisted(() => ({
  stories: { showAnimateMovie: vi.fn() },
  config: { battleCopy: false, isStoryTold: false },
}));
vi.mock('#clientCore/story/AnimateMovieManager', () => ({ AnimateMovieManager: stories }));
vi.mock('#clientCore/frame/GlobalConfig', () => ({ GlobalConfig: config }));

test('talks wait for the battle, for other stories and for each other; an empty one does not', async () => {
  vi.useFakeTimers();
  const heard: string[] = [];
  stories.showAnimateMovie.mockImplementation((id, _caller, over) => {
    heard.push(id);
    setTimeout(over, 100);
  });
  config.battleCopy = true;
  void TaskActionControl.playAction('1/11;2/99;1/12;', null, () => heard.push('first'));
  void TaskActionControl.playAction('1/21', null, () => heard.push('second'));
  void TaskActionControl.playAction('', null, () => heard.push('empty'));
  expect(heard).toEqual(['empty']);
  await vi.advanceTimersByTimeAsync(1000);
  config.battleCopy = false;
  config.isStoryTold = true;
  await vi.advanceTimersByTimeAsync(1000);
  expect(heard).toEqual(['empty']);
  config.isStoryTold = false;
  await vi.advanceTimersByTimeAsync(1000);
  vi.useRealTimers();
  expect(heard).toEqual(['empty', '11', '12', 'first', '21', 'second']);
});
