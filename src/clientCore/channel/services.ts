import { timeoutSignal } from '#engine/timeouts';
import type { Services } from '#proto/services';

type Fields<Path extends keyof Services> = Services[Path]['fields'];

/**
 * Hosts of the account service and the game service, if the build sets them. Otherwise both are on the host of the
 * page.
 */
const ACCOUNT_SERVICE: string = import.meta.env.VITE_ACCOUNT_SERVICE ?? '';
const GAME_SERVICE: string = import.meta.env.VITE_GAME_SERVICE ?? '';
const ACCOUNT_PATHS = /^\/(UserIdentity|gameRegister|vericode)\//;

const TIMEOUT = 10000;

export function addressOf(path: keyof Services): string {
  return (ACCOUNT_PATHS.test(path) ? ACCOUNT_SERVICE : GAME_SERVICE) + path;
}

/** Sends a form to a service, and returns the text of the reply. Rejects if no reply arrives in time. */
export async function requestText<Path extends keyof Services>(
  path: Path,
  fields: Fields<Path>,
): Promise<string> {
  const response = await fetch(addressOf(path), {
    method: 'POST',
    body: new URLSearchParams(fields),
    credentials: 'include',
    signal: timeoutSignal(TIMEOUT),
  });
  if (!response.ok) throw new Error(`${path} replied with status ${response.status}`);
  return response.text();
}

/** Sends a form to a service, and returns the JSON of the reply. */
export async function requestJson<Path extends keyof Services>(
  path: Path,
  fields: Fields<Path>,
): Promise<Services[Path]['answer']> {
  return JSON.parse(await requestText(path, fields));
}
