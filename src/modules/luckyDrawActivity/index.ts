export { LuckyDrawActivityModule } from './LuckyDrawActivityModule';

/**
 * Adds this module's type to Scripts under its name.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    luckyDrawActivity: typeof import('.');
  }
}
