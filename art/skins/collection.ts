/*
 * Draws the pictures of the collection book and its sections, whose names start with a folder such
 * as badge/ or cloth/. Most go through `inBox`, which hands a drawing function a box slightly
 * smaller than the requested size, so that outlines are not cut off. Front page tiles show
 * pictures from other paths, fetched with `shown` when the tile is drawn. Chests, stamps and
 * badges have helpers of their own, because they scale or place their parts differently.
 */
import { groupPhoto } from '../album/boards';
import { book, reportSheet } from '../album/book';
import { chest } from '../chest';
import { qualityTone, TONES, type ToneName } from '../colour';
import { view } from '../compositions';
import { draw } from '../draw';
import { star } from '../interface/star';
import { captionText, lettering } from '../lettering';
import { likeness } from '../likeness';
import {
  bar,
  barBack,
  caption,
  divider,
  icon,
  plate,
  type Recipe,
  round,
  type SkinBook,
  sign,
  size,
  strip,
  tab,
} from '../recipes';
import { type Box, clipped, disc, inset, nested, oval, place, rounded, shape } from '../svg';

const STAMP_INK = '#D9405F';

/** A recipe for a drawing that fills the size of its view. */
const inBox =
  (body: (box: Box) => string, radius = 22): Recipe =>
  ({ width = 100, height = 100 }) => ({
    width,
    height,
    body: body(inset({ x: 0, y: 0, width, height, radius }, 2)),
  });

/** The picture of another path, with its top left corner at `x`, `y` and scaled to the width. */
function shown(path: string, x: number, y: number, width: number): string {
  // The height follows from the proportions of the drawing: one of 100 by 120 shown 160 wide
  // becomes 192 high.
  const drawing = draw(path);
  return nested(drawing, x, y, width, (width * drawing.height) / drawing.width);
}

/** A card of the front page with a picture in its upper part. */
const tile = (tone: ToneName, picture: () => string) =>
  inBox((card) => {
    // The card starts at 2 and is 4 narrower than the view, so a window at 14 that is 24 narrower
    // than the card has equal margins. In a view 274 wide the window runs from 14 to 260.
    // `picture` is a function so that other paths are not drawn before the tile is.
    const { light, base, dark } = TONES[tone];
    const window = { x: 14, y: 14, width: card.width - 24, height: 244, radius: 14 };
    return (
      rounded(card, '#FFFFFF', dark, 3) +
      rounded(window, [light, base]) +
      clipped(oval(137, 150, 112, 112, '#FFFFFF', 0.4) + picture(), rounded(window, '#000'))
    );
  });

/**
 * The picture keeps its place and size whatever the view; its middle is at x 72, which centres it
 * in a view 144 wide.
 */
const smallTile = (subject: string) =>
  inBox((card) => rounded(card, '#FFFFFF', TONES.cream.dark, 3) + likeness(subject, 26, 40, 92));

/**
 * Lays a badge over the plate of its level. The badge takes 0.54 of the width and starts at 0.23,
 * so its middle is at half the width. For a width of 160 it is 86.4 wide, 36.8 from the left and
 * 33.6 from the top.
 */
const medal = (id: number, level: number, x: number, y: number, width: number) =>
  shown(`res/collection/badge/lv${level}.png`, x, y, width) +
  shown(`res/collection/badge/${id}.png`, x + width * 0.23, y + width * 0.21, width * 0.54);

const stamp = (text = '') =>
  inBox(({ width, height }) => {
    // With text the frame is a strip 52 high in the middle; without, it takes the whole inner
    // height. In a view of 100 by 100 the inner box is 96, so the strip runs from 24 to 76.
    const edge = {
      x: 8,
      y: text ? height / 2 - 24 : 2,
      width: width - 12,
      height: text ? 52 : height,
      radius: 14,
    };
    // An empty text yields an empty string, which adds nothing to the body.
    const letters = text && lettering(text, width / 2 + 2, height / 2 + 12, { size: 28, fill: STAMP_INK });
    const body =
      rounded(edge, 'none', STAMP_INK, 3) + rounded(inset(edge, 5), 'none', STAMP_INK, 1) + letters;
    // The stamp with words is tilted; the bare frame stays upright.
    return text ? `<g transform="rotate(-10 ${width / 2} ${height / 2})">${body}</g>` : body;
  });

/**
 * The radius of 10 replaces the default of 22 for sharper corners.
 */
const photoEdge = (tone: ToneName) =>
  inBox((box) => rounded(box, TONES[tone].light, TONES[tone].dark, 3), 10);

/** A chest, as large as its view shows it. */
const sizedChest =
  (tone: ToneName, isOpen: boolean, more = ''): Recipe =>
  (room) => {
    // The chest's own size becomes the view, which scales it to the room. `more` is therefore in
    // the chest's units and grows along with it. Unlike in `inBox` there are no defaults, so the
    // room must bring both width and height.
    const { width, height, body } = chest(tone, isOpen)(room);
    return { width: room.width!, height: room.height!, view: [0, 0, width, height], body: body + more };
  };

/**
 * The number and the star have fixed places and the star ends at x 58, so the badge needs a view
 * of about 60 by 32. The star gets the place of a single cell, because it is called directly and
 * not through a strip.
 */
const qualityBadge = (quality: number) =>
  inBox((box) => {
    const tone = qualityTone(quality);
    return (
      rounded(box, [tone.light, tone.base], tone.line, 2) +
      captionText(String(quality), 22, 25, 22, tone) +
      nested(star('full')({ corner: 0, cell: 0, cells: 1 }), 33, 4, 25, 25)
    );
  }, 17);

const inkCaption = (text: string) => caption(text, 'ink', 25);
/**
 * The text is both the words shown and the last part of the name, so rewording a caption also
 * changes the path under which it is found.
 */
const captions = (folder: string, texts: string[]) =>
  Object.fromEntries(texts.map((text) => [`${folder}/${text}`, inkCaption(text)]));

/**
 * The position gives the number in the name: 优雅 is cloth/style1 and 百搭 is cloth/style5. Reordering
 * would swap the pictures.
 */
const STYLES = ['优雅', '可爱', '清纯', '华丽', '百搭'];
/**
 * Numbered by position as well, from event/btn_1 to event/btn_4.
 */
const MILESTONES = ['交友', '冒险', '经营', '收集'];

/**
 * Strips keep the order of their cells: a closed chest comes before the open one, and a plain
 * caption before the yellow one. In event/frame a line of 11 lies on one of 16, which leaves a
 * darker edge of 2.5 on both sides. For cloth/stage the scene is 4 larger than the inner box to
 * fill the whole view; it is clipped to the rounded box, and the outline is painted last to cover
 * the cut edge.
 */
export default {
  'unpack/book': book,
  'unpack/weekBg': reportSheet,
  'unpack/sample': () => groupPhoto(3, 962, 412),

  left: round('left', 'yellow'),
  right: round('right', 'yellow'),
  tab: strip(tab(true), tab(false)),
  bar: bar('green'),
  barBack: barBack(),
  box: strip(sizedChest('pink', false), sizedChest('pink', true)),
  收集进度: inkCaption('收集进度'),

  headPlate: plate('', 'green'),
  imgBadge: tile(
    'yellow',
    () => medal(12, 2, 18, 138, 112) + medal(6, 5, 146, 138, 112) + medal(5, 8, 57, 24, 160),
  ),
  imgRole: tile(
    'blue',
    () =>
      shown('res/itemUI/role/1410007.png', 76, 22, 230) + shown('res/itemUI/role/1410001.png', -32, 32, 240),
  ),
  imgCloth: tile('pink', () => shown('res/suit/21000841.png', 54, 10, 166)),
  imgGarden: tile(
    'green',
    () =>
      shown('res/itemIcon/flowerWiki/9.png', 42, 30, 190) +
      shown('res/itemIcon/flowerWiki/5.png', -8, 100, 156) +
      shown('res/itemIcon/flowerWiki/11.png', 126, 100, 156),
  ),
  imgEvent: smallTile('scroll'),
  imgCollect: smallTile('amphora'),
  imgCg: smallTile('framed-picture'),

  ...captions('badge', ['全部徽章', '角色徽章', '经营徽章', '冒险徽章']),
  'badge/chest': strip(
    sizedChest('yellow', false, likeness('sparkles', 48, 0, 28)),
    sizedChest('wood', false),
  ),
  'badge/complete': stamp('已完成'),

  ...Object.fromEntries(
    MILESTONES.map((text, index) => [
      `event/btn_${index + 1}`,
      strip(inkCaption(text), caption(text, 'yellow', 26)),
    ]),
  ),
  'event/leaf': icon('leaf-fluttering-in-wind'),
  'event/frame': inBox(
    (box) =>
      rounded(inset(box, 7), 'none', TONES.wood.line, 16) +
      rounded(inset(box, 7), 'none', TONES.wood.base, 11),
    30,
  ),
  'event/stamp': stamp(),
  'event/down': round('down', 'yellow'),
  'event/thanks': caption('谢谢你照看花园，下周见！', 'pink', 32),
  'event/查看上周周报': caption('查看上周周报', 'green', 26),
  'event/查看历史周报': caption('查看历史周报', 'blue', 26),

  ...Object.fromEntries(STYLES.map((text, index) => [`cloth/style${index + 1}`, inkCaption(text)])),
  ...captions('cloth', ['集齐奖励']),
  'cloth/star': star('full'),
  'cloth/rare': strip(...[1, 2, 3, 4, 5].map(qualityBadge)),
  'cloth/card': inBox(
    (card) =>
      rounded(card, '#FFFFFF', TONES.pink.base, 3) +
      rounded({ ...inset(card, 8), height: 392 }, ['#FFF0F3', TONES.pink.light]) +
      oval(126, 380, 84, 14, '#FFFFFF', 0.7),
  ),
  'cloth/stage': inBox(
    (box) =>
      clipped(view('dawn', 'fitting', box.width + 4, box.height + 4).body, rounded(box, '#000')) +
      oval(box.width / 2, 478, 130, 20, '#FFFFFF', 0.6) +
      rounded(box, 'none', TONES.cream.dark, 3),
  ),

  'garden/wenhao': () => ({
    width: 200,
    height: 200,
    body: disc(100, 104, 70, TONES.cream.base) + captionText('?', 100, 140, 100, TONES.wood),
  }),
  'garden/select': inBox((box) => rounded(inset(box, 1), 'none', TONES.pink.dark, 5)),
  'garden/new': inBox(
    (box) =>
      rounded(box, TONES.pink.dark, '#FFFFFF', 2) + lettering('NEW', 29, 20, { size: 16, fill: '#FFFFFF' }),
  ),
  'garden/rule': divider(),

  'role/photo': photoEdge('white'),
  'role/chosen': size(150, 92, photoEdge('yellow')),
  'role/flag': icon('round-pushpin'),
  'role/tape': inBox(() =>
    place(shape('M0 0 H106 L101 7 L106 14 L101 21 L106 28 H0 L5 21 L0 14 L5 7Z', '#FFD0DBdd'), {
      x: 2,
      y: 2,
    }),
  ),
  'role/up': sign('up', 'green'),

  'collect/claimed': stamp('已领取'),
  'collect/empty': icon('amphora'),
  ...captions('collect', ['还没有藏品']),
} satisfies SkinBook;
