export { MailModule } from './MailModule';

/**
 * Adds this module's type to Scripts under its name.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    mail: typeof import('.');
  }
}
