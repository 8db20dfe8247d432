const PIECE = /^\s*(\d+)\s*\/\s*(\d+)\s*$/;

/**
 * Converts "1001/2;1002/3" to the JSON that the server expects for a mail's rewards. Returns undefined if the text has
 * another format.
 */
export function rewardInfoOf(text: string): string | undefined {
  const items = [];
  for (const piece of text.split(';')) {
    const match = PIECE.exec(piece);
    if (!match) return undefined;
    items.push({ itemId: Number(match[1]), itemCnt: Number(match[2]) });
  }
  return JSON.stringify({ items });
}
