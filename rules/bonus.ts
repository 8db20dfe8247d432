/** An amount with what bonuses add to it, each in per cent. Halves go up. */
export function withBonuses(amount: number, ...bonuses: number[]): number {
  const percent = bonuses.reduce((sum, bonus) => sum + bonus, 100);
  return Math.round((amount * percent) / 100);
}
