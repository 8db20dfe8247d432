/** Adds bonuses, each a percentage, to an amount and rounds the result. Halves are rounded up. */
export function withBonuses(amount: number, ...bonuses: number[]): number {
  const percent = bonuses.reduce((sum, bonus) => sum + bonus, 100);
  return Math.round((amount * percent) / 100);
}
