import { importAll } from '../base/importAll';
import { guess } from './guess';
import type { Recipe, Room, SkinBook } from './recipes';
import { type Drawing, nested } from './svg';
import { namedSkins, readViews, type SkinUse, usesOf } from './views';

let books = new Map<string, SkinBook>();

/** Reads the views and all of `art/skins/`. Must finish before the first skin is drawn. */
export async function readSkins(): Promise<void> {
  await readViews();
  books = await importAll<SkinBook>(new URL('./skins/', import.meta.url));
}

/**
 * Returns where a skin is defined: the folder's book, and the name in it. A large picture that is loaded alone, such as
 * `unpack/mail/bg.png`, is in the book of `mail` as `unpack/bg`.
 */
function bookEntryOf(path: string): { book: string; name: string } {
  const [first, ...rest] = path.replace(/\.\w+$/, '').split('/');
  if (first !== 'unpack') return { book: first, name: rest.join('/') };
  return { book: rest[0], name: `unpack/${rest.slice(1).join('/')}` };
}

function listedRecipe(path: string): Recipe | undefined {
  const { book, name } = bookEntryOf(path);
  const lines = books.get(book);
  return lines && Object.hasOwn(lines, name) ? lines[name] : undefined;
}

export const isGuessed = (path: string): boolean => !listedRecipe(path);

/** Returns all skins of an atlas folder that a view or a book names, without those of its subfolders. */
export function skinsOf(folder: string): string[] {
  const [book] = folder.split('/');
  const written = Object.keys(books.get(book) ?? {}).filter((name) => !name.startsWith('unpack/'));
  const skins = [...written.map((name) => `${book}/${name}.png`), ...namedSkins()];
  return [...new Set(skins)].filter((path) => path.slice(0, path.lastIndexOf('/')) === folder).sort();
}

/** Returns all skins that a view or a book names and that clients load alone. */
export function unpackedSkins(): string[] {
  const written = [...books].flatMap(([folder, book]) =>
    Object.keys(book)
      .filter((name) => name.startsWith('unpack/'))
      .map((name) => name.replace('unpack/', `unpack/${folder}/`).concat('.png')),
  );
  return [...new Set([...written, ...namedSkins().filter((path) => path.startsWith('unpack/'))])].sort();
}

/** The picture of a skin, with all its states or cells. */
export function skin(path: string): Drawing {
  const uses = usesOf(path);
  const recipe = listedRecipe(path) ?? guess(path, uses);
  const columns = Math.max(1, ...uses.map((use) => use.columns));
  const rows = Math.max(1, ...uses.map((use) => use.rows));
  const room = roomOf(uses, columns * rows);
  if (room.cells === 1) return recipe(room);
  const cells = Array.from({ length: room.cells }, (_, cell) => recipe({ ...room, cell }));
  const width = Math.max(...cells.map((each) => each.width));
  const height = Math.max(...cells.map((each) => each.height));
  const body = cells.map((each, cell) =>
    nested(each, (cell % columns) * width, Math.floor(cell / columns) * height),
  );
  return { width: width * columns, height: height * rows, body: body.join('') };
}

/** Width of the part between the borders. It can be small, since it is stretched anyway. */
const BETWEEN = 24;

function roomOf(uses: readonly SkinUse[], cells: number): Room {
  const grids = uses.flatMap((use) => (use.grid ? [use.grid] : []));
  const border = (side: number) => Math.max(0, ...grids.map((grid) => grid[side] || 0));
  const [top, right, bottom, left] = [0, 1, 2, 3].map(border);
  const shown = (side: 'width' | 'height', borders: number) => {
    const sizes = uses.flatMap((use) => use[side] ?? []);
    if (borders === 0) return sizes.length ? Math.max(...sizes) : undefined;
    return Math.min(borders + BETWEEN, ...sizes);
  };
  return {
    width: shown('width', left + right),
    height: shown('height', top + bottom),
    corner: Math.min(...[top, right, bottom, left].map((border) => border || Number.POSITIVE_INFINITY)),
    cell: 0,
    cells,
    characters: uses.find((use) => use.characters)?.characters,
  };
}
