export { TaskDetailPanel } from './TaskDetailPanel';
export { TaskModule } from './TaskModule';

/**
 * Merges this folder's exports into `Scripts` under the key `task`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    task: typeof import('.');
  }
}
