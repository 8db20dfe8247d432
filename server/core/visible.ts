/** Marks without a letter that would carry them, and blanks of which no property of Unicode tells. */
const BLANKS = '(?<=^|\\s)\\p{M}+|[\\u2800\\ufffc\\u{1D159}\\u{13441}\\u{13442}]';

/** All that nobody sees. Some emojis are joined by such characters, so they count as a whole. */
const UNSEEN = new RegExp(
  `(\\p{RGI_Emoji})|[\\p{C}\\p{Zl}\\p{Zp}\\p{Default_Ignorable_Code_Point}]|${BLANKS}`,
  'gv',
);

/** A text without the characters that nobody sees: with them, two names could look the same. */
export const visible = (text: string): string => text.replace(UNSEEN, '$1').trim();

// The first text has the expression built, which takes longer than anybody who speaks should have to wait.
visible('花园');
