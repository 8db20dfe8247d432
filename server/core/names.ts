import { visible } from './visible';

/** Who speaks where the game itself tells something. */
export const GAME = '系统消息';

/** What several writings of one name have in common: full or half width, a radical for its character. */
const lookOf = (name: string) => name.normalize('NFKC').replace(/\s|\ufe0f/gu, '');

export const looksLike = (name: string): ((other: string) => boolean) => {
  const look = lookOf(name);
  return (other) => lookOf(other) === look;
};

/** Whether all of a name can be seen, and nobody could take it for the game's own. */
export function isName(text: string): boolean {
  const seen = visible(text);
  const letters = lookOf(seen).replace(/[^\p{L}\p{N}]/gu, '');
  return seen !== '' && seen === text.trim() && !letters.includes(GAME);
}
