/*
 * Skins for the beginner's guide: two guide figures, the speech panel, a highlight frame, an arrow
 * and two captions. The drawings have fixed sizes and ignore the room.
 */
import { TONES } from '../colour';
import { figure } from '../compositions';
import { likeness } from '../likeness';
import { role } from '../people/cast';
import { caption, type Recipe, type SkinBook } from '../recipes';
import { nested, rounded, shape, stroke } from '../svg';

const { pink, yellow } = TONES;

/** The guide stands on the right of her picture, since its left side covers the text. */
const guide =
  (roleId: number): Recipe =>
  () => ({ width: 280, height: 330, body: nested(figure(role(roleId)), 48, -18, 232, 348) });

/**
 * Later shapes cover earlier ones: the pill at the top, centred on 226, overlaps the panel's upper
 * edge, and the blossoms lie over both.
 */
const bg: Recipe = () => ({
  width: 452,
  height: 170,
  body: [
    rounded({ x: 3, y: 25, width: 446, height: 142, radius: 30 }, ['#FFFDF6', '#FFF0D6'], pink.base, 5),
    rounded({ x: 13, y: 35, width: 426, height: 122, radius: 22 }, 'none', pink.light, 2),
    rounded({ x: 151, y: 3, width: 150, height: 42, radius: 21 }, [pink.light, pink.base], pink.line, 3),
    likeness('cherry-blossom', 130, 3, 40),
    likeness('cherry-blossom', 286, 12, 28),
  ].join(''),
});

/**
 * Nothing is filled, so what the frame surrounds stays visible.
 */
const roundRect: Recipe = () => ({
  width: 60,
  height: 60,
  body:
    rounded({ x: 2, y: 2, width: 56, height: 56, radius: 7 }, 'none', yellow.base, 5) +
    rounded({ x: 4, y: 4, width: 52, height: 52, radius: 5 }, 'none', '#FFFFFF', 2),
});

const ARROW = 'M16 4 H34 V22 H46 L25 46 L4 22 H16 Z';
/**
 * The same path is stroked in white first. At 7 wide, it shows 2.5 beyond the yellow arrow's own
 * outline of 2, which sets the arrow off from its background.
 */
const arrowTips: Recipe = () => ({
  width: 50,
  height: 50,
  body: stroke(ARROW, '#FFFFFF', 7) + shape(ARROW, [yellow.light, yellow.base], yellow.line, 2),
});

export default {
  bg,
  npc1: guide(1410002),
  npc2: guide(1410001),
  roundRect,
  arrowTips,
  continue: caption('点击继续', 'green', 20),
  T_y_tiaoguoyindao: caption('跳过引导', 'yellow', 20),
} satisfies SkinBook;
