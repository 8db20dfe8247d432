export interface TextPiece {
  text: string;
  isValue: boolean;
}

/** Cuts a text at its markers, "#key#", and puts in the values of a JSON object. A marker without a value stays. */
export function fillMarkers(content: string, data: string): TextPiece[] {
  const values = new Map(Object.entries(JSON.parse(data || '{}')));
  return content
    .split(/(#\w+#)/)
    .filter(Boolean)
    .map((piece) => {
      const value = piece.startsWith('#') ? values.get(piece.slice(1, -1)) : undefined;
      return { text: String(value ?? piece), isValue: value !== undefined };
    });
}
