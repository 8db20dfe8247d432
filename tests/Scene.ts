import { readdirSync } from 'node:fs';
import type { DatumOf, ModuleName } from '#core/base/moduleNames';
import type { Player as Saved, World } from '#server/core/World';
import type { Player } from './Player';

/** How a screen, a tab or a dialog is reached. Its steps run in the order in which they stand here. */
export interface Scene {
  /** Who plays: one who has come far (the default), a newcomer, or a visitor who has not signed in. */
  as?: 'advanced' | 'newcomer' | 'visitor';
  /** Arranges the server before the player enters. Scenes with the same `as` and `given` share a page. */
  given?(world: World, player: Saved): void;
  /** The module to open by its name, and what it is opened with. */
  open?: ModuleName;
  datum?: unknown;
  /** Paths of `window.game`. One that begins with a point goes on from the topmost module: `.list[0].btnBuy`. */
  taps?: readonly string[];
  /** Whatever taps cannot say: typing, dragging, waiting for something. */
  play?(player: Player, world: World, saved: Saved): Promise<unknown>;
  /** Closing all screens does not undo it (a reward claimed, a map or a battle entered): no scene follows on its page. */
  once?: boolean;
}

export interface NamedScene extends Scene {
  feature: string;
  name: string;
}

/** All of a scene but what it opens. */
export type Steps = Omit<Scene, 'open' | 'datum'>;
type Given<Name extends ModuleName> = { datum?: DatumOf<Name>[0] };
/** A scene opens a module of its own, or else the common one, and its datum must fit that module. */
type Opening<Common extends ModuleName> =
  { [Name in ModuleName]: { open: Name } & Given<Name> }[ModuleName] | ({ open?: undefined } & Given<Common>);

/** The scenes of a feature by name, and what they have in common unless one says otherwise. */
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

/** The scenes of a feature (`friends`), or one of them (`friends/requests`). */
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
