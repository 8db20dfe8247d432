import { existsSync, readFileSync } from 'node:fs';

interface Settings {
  /** Signs what the game and the aggregator of channels tell each other. */
  aggregatorKey: string;
  /** Lets developers enter an internal server as any account. */
  developerToken: string;
  developerGateways: { name: string; address: string }[];
}

const file = (name: string) => new URL(`../../${name}`, import.meta.url);
const own = file('settings.json');

/** What an installation keeps to itself: `settings.json`, or for local play the example beside it. */
export const settings: Settings = JSON.parse(
  readFileSync(existsSync(own) ? own : file('settings.example.json'), 'utf8'),
);
