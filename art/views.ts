import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { NodeDescription } from '#engine/view/ViewDescription';
import { leaveOut } from '../base/leaveOut';

const FOLDER = fileURLToPath(new URL('../src/ui/', import.meta.url));

/** How a node of a view uses a skin. */
export interface SkinUse {
  /** Type of the node, or "caption" for the picture of a button's text. */
  kind: string;
  width?: number;
  height?: number;
  /** Top, right, bottom and left borders that are not stretched. */
  grid?: number[];
  columns: number;
  rows: number;
  characters?: string;
  /** Whether a text, or the picture of a text, is on the skin. */
  labelled?: boolean;
}

const usesBySkin = new Map<string, SkinUse[]>();

/** Reads all view descriptions. A view that cannot be loaded is skipped. */
export async function readViews(): Promise<void> {
  const files = readdirSync(FOLDER, { recursive: true, encoding: 'utf8' }).filter((file) =>
    file.endsWith('UI.ts'),
  );
  for (const file of files.sort()) {
    try {
      const views: Record<string, NodeDescription> = await import(pathToFileURL(join(FOLDER, file)).href);
      for (const view of Object.values(views)) collect(view);
    } catch (error) {
      leaveOut(`src/ui/${file}`, error);
    }
  }
}

export function usesOf(skin: string): readonly SkinUse[] {
  return usesBySkin.get(skin) ?? [];
}

export function namedSkins(): string[] {
  return [...usesBySkin.keys()];
}

function addUse(skin: unknown, use: SkinUse): void {
  if (typeof skin !== 'string' || !skin.endsWith('.png')) return;
  const uses = usesBySkin.get(skin);
  if (uses) uses.push(use);
  else usesBySkin.set(skin, [use]);
}

const length = (value: unknown) => (typeof value === 'number' && value > 0 ? value : undefined);

function collect(node: NodeDescription): void {
  const props: Record<string, unknown> = node.props ?? {};
  // The width of a number is that of the space in which it is aligned, not that of its skin.
  const width = node.type === 'FontClip' ? undefined : length(props.width);
  const height = length(props.height);
  const grid =
    typeof props.sizeGrid === 'string' ? props.sizeGrid.split(',').slice(0, 4).map(Number) : undefined;
  const states = node.type === 'Clip' ? length(props.clipY) : length(props.stateNum);
  const use: SkinUse = {
    kind: node.type,
    width,
    height,
    grid,
    columns: length(props.clipX) ?? 1,
    rows: states ?? (node.type === 'Button' ? 3 : 1),
    characters: typeof props.sheet === 'string' ? props.sheet : undefined,
    labelled: Boolean(props.fontSkin || props.label),
  };
  addUse(props.skin, use);
  addUse(props.fontSkin, {
    kind: 'caption',
    width: leftBetween(width, props.fontX),
    height: leftBetween(height, props.fontY),
    columns: 1,
    rows: 1,
  });
  for (const child of node.child ?? []) collect(child);
}

/** Returns the size of a caption that is centred on a button, from its distance to the button's edge. */
function leftBetween(size: number | undefined, start: unknown): number | undefined {
  const left = size && typeof start === 'number' ? size - 2 * start : 0;
  return left >= 16 ? left : undefined;
}
