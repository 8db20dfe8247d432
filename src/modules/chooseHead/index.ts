export { ChooseHeadModule } from './ChooseHeadModule';

declare module '#core/base/moduleNames' {
  interface Scripts {
    /**
     * The import is for types only and loads nothing at runtime.
     */
    chooseHead: typeof import('.');
  }
}
