export interface TextPiece {
  text: string;
  isValue: boolean;
}

/**
 * Splits a text at its markers, such as "#name#", and replaces them with values from a JSON object. Markers without a
 * value stay in the text.
 */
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
