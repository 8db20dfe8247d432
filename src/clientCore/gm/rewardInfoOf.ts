const PIECE = /^\s*(\d+)\s*\/\s*(\d+)\s*$/;

/** Turns "1001/2;1002/3" into the JSON that a mail's rewards are sent as; nothing when it is written otherwise. */
export function rewardInfoOf(text: string): string | undefined {
  const items = [];
  for (const piece of text.split(';')) {
    const match = PIECE.exec(piece);
    if (!match) return undefined;
    items.push({ itemId: Number(match[1]), itemCnt: Number(match[2]) });
  }
  return JSON.stringify({ items });
}
