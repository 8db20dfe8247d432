import { existsSync, readFileSync } from 'node:fs';
import { keepPrivate } from './keepPrivate';

interface Settings {
  /** Signs what the game and the aggregator of channels tell each other. */
  aggregatorKey: string;
  /** Lets developers enter an internal server as any account. */
  developerToken: string;
  /** Host names of this server, such as a proxy's. IP addresses and the machine's own name always work. */
  hosts?: string[];
  developerGateways: { name: string; address: string }[];
  /** Keeps the stand-in cash desk open where others can come: they then get for nothing what costs money. */
  cashDesk?: boolean;
}

const file = (name: string) => new URL(`../../${name}`, import.meta.url);
const own = file('settings.json');

const read = (from: URL): Settings => JSON.parse(readFileSync(from, 'utf8'));
/** It has every setting. */
const example = read(file('settings.example.json'));

keepPrivate(own);

/** The settings of this installation: `settings.json`, or for local play the example beside it. */
export const settings = existsSync(own) ? readOwn() : { ...example };

function readOwn(): Settings {
  try {
    const settings = read(own);
    const unknown = Object.keys(settings).filter((name) => !(name in example));
    // Another version may know it, so the game starts all the same.
    if (unknown.length > 0) console.warn(`settings.json: there is no setting named ${unknown.join(' or ')}`);
    return { ...example, ...settings };
  } catch (error) {
    throw new Error(`settings.json: ${(error as Error).message}`);
  }
}

/** A public server needs its own keys: with the example's, anybody could log in as any player and forge payments. */
export function checkSecrets({ host, control }: { host?: string; control?: boolean }): void {
  if (!host) return;
  if (control) throw new Error('--control lets anybody in as anybody, so it never goes with --host.');
  const keys = ['aggregatorKey', 'developerToken'] as const;
  const open = keys.filter((key) => !settings[key] || settings[key] === example[key]);
  if (open.length > 0)
    throw new Error(`--host needs a settings.json with your own ${open.join(' and ')}, not the example's.`);
}
