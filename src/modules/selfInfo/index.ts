export { SelfInfoModule } from './SelfInfoModule';

declare module '#core/base/moduleNames' {
  interface Scripts {
    /**
     * This refers to a type, so it loads nothing at run time.
     */
    selfInfo: typeof import('.');
  }
}
