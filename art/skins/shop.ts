/*
 * Draws the shop's skins, among them a ring of beams over a soft glow.
 */
import { panel, type Recipe, ribbon, round, type SkinBook } from '../recipes';
import { glow, place } from '../svg';

const RAYS = 12;

/** Light behind purchased items. */
const rays: Recipe = () => {
  const light = glow(
    [
      [0, '#FFE99A'],
      [1, '#FFE99A', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  // The beam is drawn upwards from 0, 0 and turned about that point. 360 / 12 sets the beams 30
  // degrees apart.
  const beams = Array.from({ length: RAYS }, (_, index) =>
    place('<path d="M0 0 L-20 -140 Q0 -150 20 -140 Z" fill="#FFD257" opacity="0.3"/>', {
      x: 160,
      y: 160,
      rotate: (360 / RAYS) * index,
    }),
  );
  // The definition has to stay in the body, because the circle's fill refers to it.
  const body = `${light.definition}<circle cx="160" cy="160" r="158" fill="${light.url}"/>${beams.join('')}`;
  return { width: 320, height: 320, body };
};

export default {
  price: panel('capsule'),
  tips: round('search', 'blue'),
  bought: ribbon('购买成功'),
  rays,
} satisfies SkinBook;
