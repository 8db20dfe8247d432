export { ChatModule } from './ChatModule';

/**
 * Adds the chat module to the known scripts, typed by its exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    chat: typeof import('.');
  }
}
