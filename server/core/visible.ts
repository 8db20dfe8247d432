/** A text without the characters that nobody sees: with them, two names could look the same. */
export const visible = (text: string): string => text.replace(/\p{C}/gu, '').trim();
