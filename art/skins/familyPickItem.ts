/*
 * Combines stock panels and item pictures with a glow of turned rays.
 */
import { like, panel, type Recipe, ribbon, type SkinBook } from '../recipes';
import { oval, place, shape } from '../svg';

const RAYS = 10;
/**
 * Half of the picture's 107, so the rays turn about its centre.
 */
const MIDDLE = 53.5;

const glow: Recipe = () => {
  // The curved tip reaches 53 from the origin, just short of the edge at 53.5.
  const ray = shape('M0 0 L-9 -51 Q0 -55 9 -51 Z', '#FFF3A8cc');
  const rays = Array.from({ length: RAYS }, (_, index) =>
    place(ray, { x: MIDDLE, y: MIDDLE, rotate: (index * 360) / RAYS }),
  );
  return { width: 107, height: 107, body: rays.join('') + oval(MIDDLE, MIDDLE, 36, 36, '#FFFBE0', 0.7) };
};

export default {
  plate: panel('cream'),
  title: ribbon(),
  basket: panel('cream'),
  glow,
  fruit1: like('res/itemIcon/item/2400001.png'),
  fruit2: like('res/itemIcon/item/2400002.png'),
  fruit3: like('res/itemIcon/item/2400003.png'),
} satisfies SkinBook;
