export { SecretTrainingGameModule } from './SecretTrainingGameModule';

/**
 * Merges this module into `Scripts`, so the key `secretTrainingGame` is typed.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    secretTrainingGame: typeof import('.');
  }
}
