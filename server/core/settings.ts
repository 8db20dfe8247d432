import { existsSync, readFileSync } from 'node:fs';
import { keepPrivate } from './keepPrivate';
import { hostNameOf } from './OriginCheck';

interface Settings {
  /** Key that signs messages between the game and the channel aggregator. */
  aggregatorKey: string;
  /** Secret token with which developers can log in to an internal server with any account. */
  developerToken: string;
  /** Host names of this server, such as a proxy's. IP addresses and the machine's own name always work. */
  hosts?: string[];
  /** The header in which a proxy on this machine sends the visitor's address. */
  addressHeader: string;
  developerGateways: { name: string; address: string }[];
  /** Keeps the simulated payment page open on a public server. Players then get paid goods for free. */
  cashDesk?: boolean;
}

/** Minimum length of the keys of a public server. The example's keys are shorter. */
const SHORTEST_KEY = 20;

const isText = (value: unknown) => typeof value === 'string';
const isHost = (value: unknown) => typeof value === 'string' && hostNameOf(value) !== undefined;
const isGateway = (value: unknown) => isText(Object(value).name) && isText(Object(value).address);
const listOf = (isItem: (value: unknown) => boolean) => (value: unknown) =>
  Array.isArray(value) && value.every((item) => isItem(item));

/** How to check each setting, and the end of the error message: "hosts" must be … */
const CHECKS: Record<keyof Settings, [isValid: (value: unknown) => boolean, expected: string]> = {
  aggregatorKey: [isText, 'a text in quotes'],
  developerToken: [isText, 'a text in quotes'],
  hosts: [listOf(isHost), 'a list of host names without wildcards, such as ["garden.example"]'],
  addressHeader: [isText, 'a text in quotes, such as "X-Real-IP"'],
  developerGateways: [listOf(isGateway), 'a list such as [{ "name": "本机", "address": "/game" }]'],
  cashDesk: [(value) => typeof value === 'boolean', 'true or false'],
};

const read = (name: string) => readFileSync(new URL(`../../${name}`, import.meta.url), 'utf8');
/** The default settings. The example file contains every setting. */
const example: Settings = JSON.parse(read('settings.example.json'));

const own = new URL('../../settings.json', import.meta.url);
keepPrivate(own);

/** The settings of this installation: `settings.json`, or for local play the example beside it. */
export const settings = existsSync(own) ? parseSettings(read('settings.json')) : { ...example };

/** Reads the text of `settings.json`. Missing settings get their value from the example file. */
export function parseSettings(text: string): Settings {
  try {
    // Some editors begin a file with a byte order mark.
    const values = JSON.parse(text.replace(/^\uFEFF/, ''));
    if (!(values instanceof Object) || Array.isArray(values))
      throw new Error('it must be one object in braces, as in settings.example.json');
    const unknown = Object.keys(values).filter((name) => !(name in CHECKS));
    // Only warns of an unknown setting, because it may belong to another version of the game.
    if (unknown.length > 0) console.warn(`settings.json: there is no setting named ${unknown.join(' or ')}`);
    for (const [name, [isValid, expected]] of Object.entries(CHECKS))
      if (name in values && !isValid(values[name])) throw new Error(`"${name}" must be ${expected}`);
    return { ...example, ...values };
  } catch (error) {
    throw new Error(`settings.json: ${(error as Error).message}`);
  }
}

/** A public server needs random keys: with known ones, anybody could log in as any player and forge payments. */
export function checkSecrets({ host, control }: { host?: string; control?: boolean }): void {
  if (!host) return;
  if (control) throw new Error('--control lets anybody log in as any player, so it never goes with --host.');
  const keys = ['aggregatorKey', 'developerToken'] as const;
  const weak = keys.filter((key) => settings[key].length < SHORTEST_KEY);
  if (weak.length > 0)
    throw new Error(
      `--host needs a settings.json with your own ${weak.join(' and ')}: random texts of ${SHORTEST_KEY} characters or more. This command prints one: node -p "crypto.randomUUID()"`,
    );
}
