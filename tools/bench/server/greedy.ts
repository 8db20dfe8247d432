// A greedy client in a process of its own.
import { GREEDS, type Greedy } from './greeds';

process.on('message', ({ greed, ...greedy }: Greedy & { greed: string }) => void GREEDS[greed](greedy));
process.on('disconnect', () => process.exit());
process.send!('is there');
