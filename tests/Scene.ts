import { readdirSync } from 'node:fs';
import type { DatumOf, ModuleName } from '#core/base/moduleNames';
import type { Player as Saved, World } from '#server/core/World';
import type { Player } from './Player';

/** How to reach a screen, a tab or a dialog. The steps run in the order of these fields. */
export interface Scene {
  /** Which player is used: an advanced one (the default), a new one, or a visitor who has not signed in. */
  as?: 'advanced' | 'newcomer' | 'visitor';
  /** Prepares the server before the player enters. Scenes with the same `as` and `given` share a page. */
  given?(world: World, player: Saved): void;
  /** The name of the module to open. `datum` is passed to it. */
  open?: ModuleName;
  datum?: unknown;
  /** Nodes to tap, as paths of `window.game`. `.list[0].btnBuy` starts with a dot, so it is in the topmost module. */
  taps?: readonly string[];
  /** Further steps that are no taps, such as typing, dragging or waiting. */
  play?(player: Player, world: World, saved: Saved): Promise<unknown>;
  /** Set if closing all screens does not undo the scene, as after a claimed reward. The next scene gets a new page. */
  once?: boolean;
}

export interface NamedScene extends Scene {
  feature: string;
  name: string;
}

/** A scene without the module that it opens. */
export type Steps = Omit<Scene, 'open' | 'datum'>;
type Given<Name extends ModuleName> = { datum?: DatumOf<Name>[0] };
/** Checks that the datum fits the module: the scene's own, or else the one that all scenes share. */
type Opening<Common extends ModuleName> =
  { [Name in ModuleName]: { open: Name } & Given<Name> }[ModuleName] | ({ open?: undefined } & Given<Common>);

/** Defines the scenes of a feature by name. `common` has the defaults for all of them. */
export function scenes<Common extends ModuleName = never>(
  common: Steps & { open?: Common } & Given<NoInfer<Common>>,
  each: Record<string, Steps & Opening<NoInfer<Common>>>,
): Record<string, Scene> {
  return Object.fromEntries(Object.entries(each).map(([name, scene]) => [name, { ...common, ...scene }]));
}

const FOLDER = new URL('./scenes/', import.meta.url);

export function featuresWithScenes(): string[] {
  return readdirSync(FOLDER)
    .filter((file) => file.endsWith('.ts'))
    .map((file) => file.slice(0, -'.ts'.length))
    .sort();
}

/** Loads the scenes of a feature (`friends`), or one of them (`friends/requests`). */
export async function loadScenes(wanted: string): Promise<NamedScene[]> {
  const [feature, only] = wanted.split('/');
  const features = featuresWithScenes();
  if (!features.includes(feature)) {
    throw new Error(`There is no tests/scenes/${feature}.ts. There are: ${features.join(', ')}`);
  }
  const declared: Record<string, Scene> = (await import(new URL(`${feature}.ts`, FOLDER).href)).default;
  const names = Object.keys(declared);
  if (only && !names.includes(only)) {
    throw new Error(`${feature} has no scene ${only}. It has: ${names.join(', ')}`);
  }
  return (only ? [only] : names).map((name) => ({ ...declared[name], feature, name }));
}
