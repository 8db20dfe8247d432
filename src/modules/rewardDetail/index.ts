export { PreviewModule } from './PreviewModule';
export { RewardDetailModule } from './RewardDetailModule';

/**
 * Declares this folder's exports under its module name, for type checking only.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    rewardDetail: typeof import('.');
  }
}
