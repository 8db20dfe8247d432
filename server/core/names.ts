import { visible } from './visible';

/** Who speaks where the game itself tells something. */
export const GAME = '系统消息';
const GAMES_OWN = /系[统統]消息/;

/** Letters of one alphabet that look like those of another, each before its likeness. */
const LIKENESSES = new Map(
  (
    'АA ВB ЕE ЅS Іl ЈJ КK МM НH ОO РP СC ТT ХX аa еe оo рp сc уy хx ѕs іi јj ' +
    'ΑA ΒB ΕE ΖZ ΗH Ιl ΚK ΜM ΝN ΟO ΡP ΤT ΥY ΧX οo Il 0O エ工 カ力 タ夕 ト卜 ニ二 ハ八 ロ口 ー一'
  )
    .split(' ')
    .map(([letter, likeness]) => [letter, likeness]),
);
const ALIKE = new RegExp(`[${[...LIKENESSES.keys()].join('')}]`, 'gu');

/** What several writings of one name have in common: full or half width, or letters that look the same. */
const lookOf = (name: string) =>
  name
    .normalize('NFKC')
    .replace(/\s|\ufe0f/gu, '')
    .replace(ALIKE, (letter) => LIKENESSES.get(letter)!);

export const looksLike = (name: string): ((other: string) => boolean) => {
  const look = lookOf(name);
  return (other) => lookOf(other) === look;
};

/** Parts of characters that look like whole ones, and marks where no writing has them: heaped up, they cover others. */
const MISUSED = /[\u2e80-\u2eff]|\p{Script=Han}\p{M}|\p{M}{4}/u;

/** Whether all of a name can be seen, and nobody could take it for the game's own. */
export function isName(text: string): boolean {
  const seen = visible(text);
  const characters = lookOf(seen).replace(/\P{Script=Han}/gu, '');
  return seen !== '' && seen === text.trim() && !MISUSED.test(text) && !GAMES_OWN.test(characters);
}
