import { adventures } from './adventures';
import { company } from './company';
import { garden } from './garden';
import { rewards } from './rewards';
import type { Preparations } from './Situation';

/** Prepares players for requests that the server would almost never accept with random values. */
export const preparations: Preparations = { ...rewards, ...garden, ...adventures, ...company };
