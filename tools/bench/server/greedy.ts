// Runs one client of `greeds.ts` in a separate process.
import { GREEDY_CLIENTS, type Greedy } from './greeds';

process.on(
  'message',
  ({ greed, ...greedy }: Greedy & { greed: string }) => void GREEDY_CLIENTS[greed](greedy),
);
process.on('disconnect', () => process.exit());
process.send!('ready');
