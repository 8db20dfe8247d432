import { both } from './draw';

/**
 * The layers of a figure from back to front. A pair is drawn for the left side of the picture and mirrored for the
 * right. `bone` moves the layer in a skeleton. A `hidden` layer shows only during clips that need it.
 */
export const SLOTS = [
  { name: 'backdrop', bone: 'root' },
  { name: 'stage', bone: 'root' },
  { name: 'shadow', bone: 'shadow' },
  { name: 'mount', bone: 'root' },
  { name: 'wing', bone: 'wing', pair: true },
  { name: 'tail', bone: 'trunk' },
  { name: 'hatBack', bone: 'hair' },
  { name: 'knot', bone: 'hair' },
  { name: 'hairBack', bone: 'hair' },
  { name: 'cloak', bone: 'trunk' },
  { name: 'train', bone: 'trunk' },
  { name: 'leg', bone: 'leg', pair: true },
  { name: 'anklet', bone: 'leg', pair: true },
  { name: 'shoe', bone: 'leg', pair: true },
  { name: 'trunk', bone: 'trunk' },
  { name: 'trouser', bone: 'leg', pair: true },
  { name: 'boot', bone: 'leg', pair: true },
  { name: 'knee', bone: 'leg', pair: true },
  { name: 'flare', bone: 'leg', pair: true },
  { name: 'top', bone: 'trunk' },
  { name: 'skirt', bone: 'trunk' },
  { name: 'coat', bone: 'trunk' },
  { name: 'belt', bone: 'trunk' },
  { name: 'staff', bone: 'hand' },
  { name: 'arm', bone: 'arm', pair: true },
  { name: 'sleeve', bone: 'arm', pair: true },
  { name: 'bracelet', bone: 'arm', pair: true },
  { name: 'necklace', bone: 'trunk' },
  { name: 'head', bone: 'head' },
  { name: 'mouth', bone: 'head' },
  { name: 'eyes', bone: 'eyes' },
  { name: 'lids', bone: 'head', hidden: true },
  { name: 'wince', bone: 'head', hidden: true },
  { name: 'brows', bone: 'head' },
  { name: 'hairFront', bone: 'head' },
  { name: 'tuft', bone: 'head' },
  { name: 'earring', bone: 'ear', pair: true },
  { name: 'glasses', bone: 'head' },
  { name: 'hat', bone: 'head' },
  { name: 'tool', bone: 'hand' },
] as const satisfies readonly { name: string; bone: string; pair?: true; hidden?: true }[];

export type SlotName = (typeof SLOTS)[number]['name'];

/** The drawings of a figure or a piece of clothing, by slot. */
export type Parts = Partial<Record<SlotName, string>>;

/** Draws all parts over one another, in the order of the slots. */
export function assemble(parts: Parts): string {
  return SLOTS.map((slot) => {
    const body = parts[slot.name];
    if (!body) return '';
    return 'pair' in slot ? both(body) : body;
  }).join('');
}
