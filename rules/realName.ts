/** Age from which the rules for minors no longer apply. */
export const GROWN_UP = 18;
/**
 * Ages at which the rules for minors change. Players below the first age are in scope 1, those below the second in
 * scope 2, and so on.
 */
export const AGE_SCOPES = [8, 16, GROWN_UP] as const;
/** Scope of all players to whom the rules for minors do not apply. */
export const LAST_SCOPE = AGE_SCOPES.length + 1;

/** Returns the date of birth in an identity number, such as "2010-05-31", or undefined if the number is invalid. */
export function birthOf(identity: string): string | undefined {
  const [, year, month, day] = /^\d{6}(\d{4})(\d{2})(\d{2})\d{3}[\dXx]$/.exec(identity.trim()) ?? [];
  const birth = `${year}-${month}-${day}`;
  const date = new Date(`${birth}T00:00:00Z`);
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(birth) ? birth : undefined;
}

/** Returns the scope for a player's age. `birth` is a date such as "2010-05-31". `today` counts in local time. */
export function ageScope(birth: string, today: Date): number {
  const [year, month, day] = birth.split('-').map(Number);
  const hadBirthday =
    today.getMonth() + 1 > month || (today.getMonth() + 1 === month && today.getDate() >= day);
  const age = today.getFullYear() - year - (hadBirthday ? 0 : 1);
  return AGE_SCOPES.filter((border) => age >= border).length + 1;
}

/** Returns one age from the scope. The same rules apply to all ages of a scope. */
export function ageOfScope(scope: number): number {
  return AGE_SCOPES[scope - 2] ?? AGE_SCOPES[0] - 1;
}
