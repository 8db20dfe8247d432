/** Combining marks without a base letter, and blanks that no Unicode property covers. */
const BLANKS = '(?<=^|\\s)\\p{M}+|[\\u2800\\ufffc\\u{1D159}\\u{13441}\\u{13442}]';

/** Matches invisible characters. Emojis that contain invisible characters are matched first, and kept whole. */
const UNSEEN = new RegExp(
  `(\\p{RGI_Emoji})|[\\p{C}\\p{Zl}\\p{Zp}\\p{Default_Ignorable_Code_Point}]|${BLANKS}`,
  'gv',
);

/** Removes invisible characters. With them, two different names could look the same. */
export const visible = (text: string): string => text.replace(UNSEEN, '$1').trim();

// Compiles the expression now, as that would take too long for the first player who chats.
visible('花园');
