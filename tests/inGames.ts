import { passStage } from '#server/adventure';
import { table } from '#server/core/tables';
import type { Player as Saved, World } from '#server/core/World';
import type { Player } from './Player';

export const LINK_GAME = 'linkGame.LinkGameModule';
export const CARD_GAME = 'cardGame.CardGameModule';
export const TREE_GAME = 'secretTrainingGame.SecretTrainingGameModule';
export const RESULT = 'miniGameResult.MiniGameResultModule';

/** The row and the column of a flower or a card. */
export type Cell = [number, number];

const LAST_MAIN_STAGE = 10910;

/** Passes all stages of the main story except the games, so that each game can be played. */
export function reachGames(world: World, player: Saved): void {
  for (const { id, miniGameId } of table('stageBase').values())
    if (id <= LAST_MAIN_STAGE && !miniGameId) passStage(world, player, id);
}

export const textOf = (player: Player, path: string) =>
  player.page.evaluate((name) => window.game.text(name), path);
const isSeen = (player: Player, path: string) =>
  player.page.evaluate((name) => window.game.where(name) !== null, path);

/** Returns the picture in each cell of a board. The keys are "row_column". */
function readBoard(player: Player, board: string, picture: string): Promise<Map<string, string>> {
  const read = player.page.evaluate(
    ([box, part]) =>
      Array.from({ length: 42 }, (_, index) => `${Math.floor(index / 7)}_${index % 7}`).flatMap((cell) => {
        const shown = window.game.text(`${box}.${cell}.${part}`);
        return shown ? [[cell, shown] as const] : [];
      }),
    [board, picture],
  );
  return read.then((cells) => new Map(cells));
}

// ---- the link game

const flowerAt = (cell: Cell) => `${LINK_GAME}.boxContain.${cell.join('_')}`;

/** Chains that can be drawn, one from each flower, the longest first. */
export async function chainsOf(player: Player): Promise<{ id: number; cells: Cell[] }[]> {
  const board = await readBoard(player, `${LINK_GAME}.boxContain`, 'imgIcon');
  const chains = [...board].map(([start, skin]) => {
    const free = [...board.keys()].filter((key) => key !== start && board.get(key) === skin);
    const rest = free.map((key) => key.split('_').map(Number) as Cell);
    const cells = [start.split('_').map(Number) as Cell];
    for (;;) {
      const [row, col] = cells.at(-1)!;
      const next = rest.findIndex((cell) => Math.abs(cell[0] - row) < 2 && Math.abs(cell[1] - col) < 2);
      if (next < 0) return { id: Number(skin.replace(/\D/g, '')), cells };
      cells.push(...rest.splice(next, 1));
    }
  });
  return chains.sort((one, other) => other.cells.length - one.cells.length);
}

/** Presses the first flower, once the board takes a press again, and moves over the others without letting go. */
export async function dragOver(player: Player, cells: Cell[]): Promise<void> {
  const { mouse } = player.page;
  do {
    await mouse.up();
    await player.press(flowerAt(cells[0]));
  } while (!(await isSeen(player, `${LINK_GAME}.boxLink`)));
  const places = await player.page.evaluate((paths) => paths.map(window.game.where), cells.map(flowerAt));
  for (const place of places.slice(1))
    await mouse.move(place!.x + place!.width / 2, place!.y + place!.height / 2);
}

export async function link(player: Player, cells: Cell[]): Promise<void> {
  await dragOver(player, cells);
  await player.page.mouse.up();
}

/** Collects the two flowers that the first stage asks for, by the longest chains. */
export async function winFirstLinkGame(player: Player): Promise<void> {
  for (;;) {
    const done = await Promise.all(
      [0, 1].map((index) => isSeen(player, `${LINK_GAME}.listTarget[${index}].imgOk`)),
    );
    if (done.every(Boolean)) return;
    const chains = await chainsOf(player);
    const wanted = chains.find(({ id, cells }) => done[id - 1] === false && cells.length > 2);
    await link(player, (wanted ?? chains[0]).cells);
  }
}

/** Goes through the start panel and the demonstration of a game's first stage. */
export async function startFirstStage(player: Player): Promise<void> {
  await player.tap('dialog.btnStart');
  await player.waitFor('dialog.boxShow');
  await player.tap('dialog.btnStart');
  await player.waitUntilGone('dialog');
}

// ---- the card game

/** The cards that lie on the board, grouped by their faces. */
export async function cardsOf(player: Player): Promise<string[][]> {
  const board = await readBoard(player, `${CARD_GAME}.boxCardCon`, 'imgCard');
  return [...new Set(board.values())].map((face) =>
    [...board.keys()]
      .filter((cell) => board.get(cell) === face)
      .map((cell) => `${CARD_GAME}.boxCardCon.${cell}`),
  );
}

export async function matchPair(player: Player): Promise<void> {
  const [first, second] = (await cardsOf(player)).find((cards) => cards.length > 1)!;
  const left = Number(await textOf(player, `${CARD_GAME}.txtNum`));
  await player.tap(first);
  await player.tap(second);
  await player.waitForText(`${CARD_GAME}.txtNum`, new RegExp(`^${left - 2}$`));
}

// ---- the tree-chopping game

/**
 * Cuts the tree once: on the side without a branch, or else, if not `isCareful`, on the side of the next one. Returns
 * whether the game continues.
 */
export async function chop(player: Player, isCareful = true): Promise<boolean> {
  const look = () =>
    player.page.evaluate(
      (game) => ({
        left: [3, 4].some((level) => window.game.where(`${game}.mcTreeCon.${level}.mcLeft`)),
        isOver: !window.game.where(`${game}.imgLevel`),
        count: window.game.text(`${game}.txtTrainingNum`),
      }),
      TREE_GAME,
    );
  const before = await look();
  const button = `${TREE_GAME}.${before.left === isCareful ? 'btnLeft' : 'btnRight'}`;
  const { x, y, width, height } = (await player.page.evaluate((path) => window.game.where(path), button))!;
  // Taps repeatedly, since the game ignores taps while the trunk is falling.
  for (let now = before; ; now = await look()) {
    if (now.isOver || now.count !== before.count) return !now.isOver;
    await player.page.mouse.click(x + width / 2, y + height / 2);
  }
}

/** Lets time pass on the page's wall clock. */
export function passTime(player: Player, seconds: number): Promise<void> {
  return player.page.evaluate(`{ const { now } = Date; Date.now = () => now() + ${seconds * 1000}; }`);
}
