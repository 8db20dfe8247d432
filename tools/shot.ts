// Saves screenshots of the game in shots/.

import { parseArgs } from 'node:util';
import type { ModuleName } from '#core/base/moduleNames';
import { featuresWithScenes, loadScenes, type NamedScene } from '../tests/Scene';
import { generate } from './generate';

const USAGE = `npm run shot -- friends mail             the scenes of features (tests/scenes), and contact sheets of them
npm run shot -- friends/requests         one scene
npm run shot -- friends.FriendMainModule [datum]   a module that has no scene yet
npm run shot -- --all                    every scene
npm run shot -- --components             the gallery of components

Pictures are 1334×750. --wide makes them 1624×750, --both makes both.`;

/** Parses the data for a module as JSON. Anything else is a plain text. */
function parse(datum: string | undefined): unknown {
  try {
    // Without a datum, the result is undefined. `12` becomes a number, while `mail` is not valid
    // JSON and stays a text.
    return datum && JSON.parse(datum);
  } catch {
    return datum;
  }
}

/**
 * A dot in the first name selects a module instead of scenes, and the second name is then its
 * datum. `friends.FriendMainModule 5` gives one feature with one scene, whose datum is the number
 * 5.
 */
async function scenesOf(names: string[]): Promise<NamedScene[][]> {
  const [open, datum] = names;
  if (!open.includes('.')) return Promise.all(names.map(loadScenes));
  const [feature, name] = open.split('.');
  return [[{ feature, name, open: open as ModuleName, datum: parse(datum) }]];
}

const flag = { type: 'boolean', default: false } as const;

function readArgs() {
  try {
    // Throws on an unknown option, which then prints the usage.
    return parseArgs({
      options: { all: flag, wide: flag, both: flag, components: flag },
      allowPositionals: true,
    });
  } catch (error) {
    console.error(`${(error as Error).message}\n\n${USAGE}`);
    process.exit(1);
  }
}

const { values, positionals } = readArgs();
const names = values.all ? featuresWithScenes() : positionals;

// Must run before the imports below: the server's files need the generated messages.
generate();
if (values.components) {
  const { shootGallery } = await import('./shotGallery');
  await shootGallery();
} else if (names.length === 0) {
  console.log(USAGE);
} else {
  // Prints only the message if scenes cannot be loaded, and ends before any browser work starts.
  const features = await scenesOf(names).catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
  const { shootScenes } = await import('./shotScenes');
  // Without flags, only the narrow size is taken; `--wide` replaces it and `--both` adds the wide
  // one.
  const options = { narrow: !values.wide, wide: values.wide || values.both, overview: values.all };
  // Setting the exit code, instead of calling `exit`, lets pending output finish.
  process.exitCode = (await shootScenes(features, options)) ? 0 : 1;
}
