// Saves screenshots of scenes: each at full size, and all scenes of a feature together on contact sheets.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { DESIGN, GameHost, type Size, SMALL, WIDE } from '../tests/GameHost';
import type { Player } from '../tests/Player';
import { FAST, FOR_PICTURES } from '../tests/pace';
import type { NamedScene } from '../tests/Scene';
import { SceneRunner } from '../tests/SceneRunner';
import { type Cell, saveContactSheet } from './contactSheet';
import { startPainter } from './painter';
import { temporaryPages } from './temporaryPages';

const FOLDER = 'shots';
/**
 * Number of frames without movement before a screenshot. Pages draw slowly here: eight frames take about a second,
 * enough for opening animations to end.
 */
const FRAMES_TO_SETTLE = 8;
const TIMEOUT_MS = 20_000;
const FEATURE_SHEET = { columns: 2, cells: 6 };
const OVERVIEW_SHEET = { columns: 4, cells: 24 };

export interface ShotOptions {
  narrow: boolean;
  wide: boolean;
  /** Also saves contact sheets of all features together, and lists the modules that no scene shows. */
  overview: boolean;
}

/** Modules that are on a screenshot. */
const shownModules = new Set<string>();

/** Saves screenshots of all scenes. Returns whether all scenes could be played. */
export async function shootScenes(features: NamedScene[][], options: ShotOptions): Promise<boolean> {
  await startPainter();
  const host = await GameHost.open(await temporaryPages('shot'));
  const sizes = [...(options.narrow ? [DESIGN] : []), ...(options.wide ? [WIDE] : [])];
  let hasSucceeded = true;
  try {
    for (const size of sizes) {
      const all: Cell[] = [];
      for (const scenes of features) {
        const cells = await shootFeature(host, scenes, size);
        if (cells.length > 1)
          await saveSheets(host, scenes[0].feature + suffixOf(size), cells, FEATURE_SHEET);
        all.push(...cells);
      }
      if (options.overview) await saveSheets(host, `all${suffixOf(size)}`, all, OVERVIEW_SHEET);
      hasSucceeded &&= all.every(({ failure }) => !failure);
    }
    if (options.overview) await logModulesWithoutPicture(host);
  } finally {
    await host.close();
  }
  return hasSucceeded;
}

const suffixOf = (size: Size) => (size === WIDE ? '-wide' : '');

async function shootFeature(host: GameHost, scenes: NamedScene[], size: Size): Promise<Cell[]> {
  const runner = new SceneRunner(host, size, FOR_PICTURES, TIMEOUT_MS);
  const cells: Cell[] = [];
  for (const scene of scenes) {
    const cell: Cell = { title: `${scene.feature}/${scene.name}` };
    const path = `${FOLDER}/${cell.title}${suffixOf(size)}.png`;
    const save = async (player: Player) => {
      writeFileSync(path, await player.picture());
      cell.picture = path;
      for (const name of await player.page.evaluate(() => window.game.modules())) shownModules.add(name);
    };
    mkdirSync(dirname(path), { recursive: true });
    rmSync(path, { force: true });
    try {
      await runner.play(scene, (player) => player.settle(FRAMES_TO_SETTLE).then(() => save(player)));
    } catch (error) {
      cell.failure = (error as Error).message;
      // Saves what the page shows after the error, unless it is closed.
      if (!cell.picture && runner.player) await save(runner.player).catch(() => {});
    }
    console.log(cell.failure ? `${path} FAILED: ${cell.failure}` : path);
    cells.push(cell);
  }
  await runner.close();
  return cells;
}

async function saveSheets(
  host: GameHost,
  name: string,
  cells: Cell[],
  layout: typeof OVERVIEW_SHEET,
): Promise<void> {
  for (let start = 0, number = 1; start < cells.length; start += layout.cells, number++) {
    const path = `${FOLDER}/${name}${number > 1 ? `-${number}` : ''}.png`;
    await saveContactSheet(host.browser, path, cells.slice(start, start + layout.cells), layout.columns);
    console.log(`${path} (contact sheet)`);
  }
}

async function logModulesWithoutPicture(host: GameHost): Promise<void> {
  const player = await host.newPlayer(SMALL, FAST);
  await player.page.goto(host.address);
  const names = await player.page.evaluate(() => window.game.names());
  const missing = names.filter((name) => !shownModules.has(name));
  if (missing.length > 0) console.log(`No scene shows ${missing.join(', ')}.`);
}
