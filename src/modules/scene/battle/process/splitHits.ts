/*
 * Turns the total of one target into a number per hit, or into none if the effect is neither
 * damage, cure nor miss.
 */
import type { pb } from '#pb';
import { EffectType } from '#rules/scene';
import { AttackType } from '../BattleConstant';

export interface Hit {
  type: AttackType;
  value: number;
}

type Total = Pick<pb.skill_effect, 'type' | 'num' | 'critCnt' | 'dodCnt'>;

const repeated = (times: number, hit: Hit): Hit[] => Array.from({ length: Math.max(0, times) }, () => hit);

/** Splits the total of several hits into the numbers that one target shows, in random order. */
export function splitHits(
  { type, num, critCnt, dodCnt }: Total,
  hitTimes: number,
  critFactor: number,
): Hit[] {
  const miss = { type: AttackType.MISS, value: 0 };
  if (type === EffectType.MISS) return repeated(hitTimes, miss);
  if (type === EffectType.CURE)
    return repeated(hitTimes, { type: AttackType.CURE, value: Math.floor(num / hitTimes) });
  if (type !== EffectType.DAMAGE) return [];

  const plain = Math.max(0, hitTimes - critCnt - dodCnt);
  // A critical hit weighs as much as critFactor plain ones: 1000 over two plain and one critical
  // at 2.4 is 1000 / 4.4, so 227 and 545. If all hits are dodged this divides by zero, but the
  // result goes into empty lists.
  const value = Math.floor(num / (plain + critFactor * critCnt));
  let kinds = [
    repeated(plain, { type: AttackType.DAMAGE, value }),
    repeated(dodCnt, miss),
    repeated(critCnt, { type: AttackType.CRIT, value: Math.ceil(value * critFactor) }),
  ];
  return Array.from({ length: hitTimes }, () => {
    // Used-up kinds are dropped first, so that pop finds a hit. As `plain` fills the remainder,
    // the lists hold at least hitTimes hits.
    kinds = kinds.filter((left) => left.length > 0);
    return kinds[Math.round(Math.random() * (kinds.length - 1))].pop()!;
  });
}
