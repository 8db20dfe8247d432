import { dot, icon, plain, type Recipe, round, type SkinBook, scene } from '../recipes';
import { disc, shape } from '../svg';

const HEART = 'M48 81 C18 60 3 44 3 27 C3 2 36 -5 48 18 C60 -5 93 2 93 27 C93 44 78 60 48 81 Z';

const drawn =
  (width: number, height: number, body: string): Recipe =>
  () => ({ width, height, body });

const petals = Array.from({ length: 10 }, (_, index) => {
  const angle = (index * Math.PI) / 5;
  return disc(80 + Math.cos(angle) * 57, 80 + Math.sin(angle) * 57, 20, '#FFD3DF', '#E87C9B');
});

export default {
  heart: drawn(96, 84, shape(HEART, '#FF7FA3', '#B94866', 3)),
  heartEmpty: drawn(96, 84, shape(HEART, '#FFF1F4', '#B94866', 3)),
  head: drawn(116, 116, disc(58, 58, 55, '#FFF9EA', '#E87C9B', 4)),
  chosen: drawn(160, 160, petals.join('')),
  red: dot(),
  lock: icon('locked'),
  left: round('left'),
  right: round('right'),
  turn: round('search', 'blue'),
  night: scene('night'),
  flash: plain('#fff'),
} satisfies SkinBook;
