export { FavorPlotPanel } from './FavorPlotPanel';
export { FavorTaskPanel } from './FavorTaskPanel';
export { TaskCompletePanel } from './TaskCompletePanel';

/**
 * Gives the script name `favorTask` the type of the three panels exported here.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    favorTask: typeof import('.');
  }
}
