import type { Label } from '#engine/Label';

/** Wraps the text within the width. Returns the width of the widest line, and the number of lines beyond two. */
export function wrap(label: Label, text: string, width: number): { widest: number; moreLines: number } {
  Object.assign(label, { wordWrap: true, width, text });
  return { widest: Math.max(0, ...label.lineWidths), moreLines: Math.max(0, label.lines.length - 2) };
}
