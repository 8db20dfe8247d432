export { NewbieGiftModule } from './NewbieGiftModule';

/**
 * Adds the exports of this folder to `Scripts` as types.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    newbieGift: typeof import('.');
  }
}
