// Runs one client of `greeds.ts` in a separate process.
import { GREEDS, type Greedy } from './greeds';

process.on('message', ({ greed, ...greedy }: Greedy & { greed: string }) => void GREEDS[greed](greedy));
process.on('disconnect', () => process.exit());
process.send!('ready');
