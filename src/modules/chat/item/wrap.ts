import type { Label } from '#engine/Label';

/** Lays the text out within the width; tells its widest line, and by how many lines it exceeds two. */
export function wrap(label: Label, text: string, width: number): { widest: number; moreLines: number } {
  Object.assign(label, { wordWrap: true, width, text });
  return { widest: Math.max(0, ...label.lineWidths), moreLines: Math.max(0, label.lines.length - 2) };
}
