import { adventures } from './adventures';
import { company } from './company';
import { garden } from './garden';
import { rewards } from './rewards';
import type { Occasions } from './Situation';

/** Prepares players for requests that the server would almost never accept with random values. */
export const occasions: Occasions = { ...rewards, ...garden, ...adventures, ...company };
