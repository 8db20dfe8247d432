/*
 * Supplies the skins for a player's own pages: profile, clothes, bag, settings and gift codes.
 * Most entries are shared recipes; `ring`, `toggle` and `slider` are drawn here because their
 * measures depend on one another. Paired states such as 关 and 开 are joined by `strip`, so the
 * order of its arguments is the order of the states.
 */
import { TONES, type ToneName } from '../colour';
import { captionText } from '../lettering';
import {
  bar,
  barBack,
  button,
  icon,
  plate,
  type Recipe,
  round,
  type SkinBook,
  size,
  strip,
} from '../recipes';
import { disc, rounded } from '../svg';

/**
 * The outer edge is at 26 + 3.5 = 29.5, just inside the half width of 30. Empty and coloured rings
 * share these measures, so one covers the other.
 */
const ring =
  (colour: string): Recipe =>
  () => ({
    width: 60,
    height: 60,
    body: `<circle cx="30" cy="30" r="26" fill="none" stroke="${colour}" stroke-width="7"/>`,
  });

/**
 * `knob` is the x of the knob's centre, and the text moves to the free side: 83 is beyond the
 * middle at 54 and puts the text at 36, while 25 puts it at 72. Both positions leave 8 between the
 * knob and the picture's edge.
 */
const toggle =
  (text: string, tone: ToneName, knob: number): Recipe =>
  () => ({
    width: 108,
    height: 48,
    body:
      rounded({ x: 2, y: 2, width: 104, height: 44, radius: 22 }, TONES[tone].base, TONES[tone].line, 3) +
      disc(knob, 24, 17, '#FFF9EA', TONES[tone].line, 2.5) +
      captionText(text, knob > 54 ? 36 : 72, 33, 25, TONES[tone]),
  });

/** A thin track in a picture that is high enough to be hit with a finger. */
const slider: Recipe = () => ({
  width: 336,
  height: 48,
  body: rounded({ x: 1, y: 17, width: 334, height: 14, radius: 7 }, TONES.green.base, TONES.green.line, 2),
});

/**
 * A frame without fill, so whatever lies beneath it stays visible.
 */
const chosen: Recipe = () => ({
  width: 104,
  height: 104,
  body: rounded({ x: 3, y: 3, width: 98, height: 98, radius: 24 }, 'none', '#FF6F91', 6),
});

export default {
  // the person
  headPlate: plate('', 'cream'),
  change: round('refresh', 'green'),
  edit: plate('pencil', 'blue'),
  bar: bar('green'),
  barBack: barBack(),
  ring_empty: ring('#F3E3C8'),
  ring_love: size(60, 60, ring(TONES.pink.base)),
  ring_wisdom: size(60, 60, ring(TONES.blue.base)),
  ring_beauty: size(60, 60, ring(TONES.purple.base)),
  icon_love: icon('red-heart'),
  icon_wisdom: icon('books'),
  icon_beauty: icon('rose'),

  // clothes
  left: round('left', 'yellow'),
  right: round('right', 'yellow'),
  backdrop: icon('framed-picture'),
  stage: icon('circus-tent'),
  mount: icon('carousel-horse'),

  // the bag
  kind: strip(button('yellow'), button('cream')),
  chosen,

  // settings and gift codes
  music: icon('musical-notes'),
  sound: icon('speaker-high-volume'),
  notice: icon('bell'),
  players: icon('eyes'),
  strangers: icon('love-letter'),
  slider,
  toggle: strip(toggle('关', 'grey', 25), toggle('开', 'green', 83)),
  gift: icon('wrapped-gift'),
} satisfies SkinBook;
