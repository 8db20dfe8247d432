export { RandomEventInfoPanel } from './RandomEventInfoPanel';
export { RandomEventPlotPanel } from './RandomEventPlotPanel';
export { RandomEventRewardPanel } from './RandomEventRewardPanel';

/**
 * Types the three panels under the key `randomEvent`, taken from this folder's exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    randomEvent: typeof import('.');
  }
}
