export { DrawRewardModule } from './DrawRewardModule';

/**
 * Declaration merging gives the key `drawReward` the type of this folder's exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    drawReward: typeof import('.');
  }
}
