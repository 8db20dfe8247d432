export { AdvPanel } from './AdvPanel';
export { PartyModule } from './PartyModule';

/**
 * The key `party` gets its type from this index's exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    party: typeof import('.');
  }
}
