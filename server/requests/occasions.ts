import { adventures } from './adventures';
import { company } from './company';
import { garden } from './garden';
import { rewards } from './rewards';
import type { Occasions } from './Situation';

/** Preparations for the requests that random values alone would hardly ever get accepted. */
export const occasions: Occasions = { ...rewards, ...garden, ...adventures, ...company };
