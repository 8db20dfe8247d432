/*
 * Opens the task screen in a test garden and checks how it works with the guide. The guide reads
 * the mutable `step` through `setSource`, so each check replaces `step` and then triggers the
 * guide or a jump. Two mocks record the target that the guide shows and the completed steps that
 * it reports.
 */
import { expect, test, vi } from 'vitest';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { TaskManager } from '#clientCore/task/TaskManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { enterGarden } from '../../../tests/inGarden';
import type { TaskModule } from './TaskModule';
import { goTo } from './tasks';

const [FIRST_TASK, BRANCH_TASK] = [1, 1002];

test('the guide gets its targets, and one report when a jump closes the screen', async () => {
  await enterGarden(3611, { advanced: true });
  await vi.waitUntil(() => TaskManager.getTaskById(BRANCH_TASK));
  const screen = (await ModuleManager.open('task.TaskModule')) as TaskModule;
  let step: guide.GuideStep = {};
  guide.setSource(() => step);
  const [shown, done] = [vi.fn(), vi.fn()];
  EventManager.on(globalEvent.NEW_PLAYER_GUIDE_DRAW_HOLE_INFO, screen, shown);
  EventManager.on(globalEvent.NEW_PLAYER_GUIDE_STEP_COM, screen, done);
  const targetOf = (objectName: string, data = '') => {
    // Clearing the mock first makes a target that is not found read as undefined and not as the
    // one from the call before.
    shown.mockClear();
    step = { moduleName: 'taskModule', objectName, data };
    EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
    return shown.mock.lastCall?.[0];
  };
  const taskOf = (objectName: string, data?: string) => targetOf(objectName, data)?.cell.dataSource.taskid;

  // No row in the list has task id 9, so the guide must get no target for it.
  expect([taskOf('btnReward', String(BRANCH_TASK)), taskOf('btnReward', '9')]).toEqual([
    BRANCH_TASK,
    undefined,
  ]);
  const first = screen.mcMainTaskPanel.mcMainTaskList.array[0].taskid;
  // Without a task id, both object names must lead to the first row.
  expect([taskOf('btnGo'), taskOf('btnReward')]).toEqual([first, first]);
  expect(targetOf('mcGuide1') === screen.mcGuide1).toBe(true);

  // The step must be in place before the jump, since closing the screen is the action that
  // completes it.
  step = { operationBehavior: 'clickTaskCloseBtn' };
  goTo(FIRST_TASK);
  // The count is checked only once the screen has closed and `produce` is open, so a second report
  // made during the jump would fail the test.
  await vi.waitUntil(() => screen.closed && ModuleManager.checkModuleOpen('produce'));
  expect(done).toHaveBeenCalledOnce();
});
