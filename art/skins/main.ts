/*
 * Skins for the main interface and for the bars over a friend's home, the family's map and the
 * world maps. Local helpers wrap drawings and shared recipes: drawn scales a finished drawing
 * through its view, emblem adds a caption to an icon, and named puts a caption on stacked recipes.
 * The group switch builds on named, and way composes the buttons for the neighbouring friends.
 * Most helpers return a recipe, so the caller's room decides the size at drawing time.
 */
import { hueTone, TONES, type ToneName } from '../colour';
import { type Emblem, iconOf } from '../emblems';
import { GOODS } from '../goods';
import * as entrances from '../interface/entrances';
import { filling, jar, orbGloss, orbLight, orbRing } from '../interface/gauges';
import { captionText } from '../lettering';
import { sight } from '../places/landmarks';
import {
  bar,
  barBack,
  button,
  caption,
  icon,
  layers,
  panel,
  plate,
  type Recipe,
  round,
  type SkinBook,
  size,
} from '../recipes';
import { petPicture } from '../skeletons/pet';
import { type Drawing, nested, oval, rounded } from '../svg';

/**
 * The position gives the key: the first channel becomes chat1 and the fifth chat5. Reordering the
 * names changes which key shows which channel.
 */
const CHANNELS = ['世界', '本服', '家族', '私聊', '系统'];
/**
 * Matched by index with CHANNELS, so both lists need the same length. The const assertion keeps
 * the entries as literal tone names, which button and named require, instead of plain strings.
 */
const TONES_OF_CHANNELS = ['blue', 'purple', 'green', 'pink', 'yellow'] as const;

/** A drawing of a fixed size, as large as the views show it. */
const drawn =
  (drawing: Drawing): Recipe =>
  ({ width = drawing.width, height = drawing.height }) => ({
    width,
    height,
    view: [0, 0, drawing.width, drawing.height],
    body: drawing.body,
  });

/** A drawing with the white edge and the caption of all icons. */
const emblem =
  (drawing: Emblem, text: string, tone: ToneName = 'pink'): Recipe =>
  ({ width = 84 }) => {
    const picture = iconOf(drawing, width);
    // All measures follow the width, so the caption keeps its proportion. At the default of 84 the
    // baseline is at about 79, the letters are about 24 high and the text is given a width of 78.
    const letters = captionText(text, width / 2, width * 0.94, width * 0.29, TONES[tone], width - 6);
    // The letters are appended last and so lie over the picture. The spread keeps the size and
    // view that iconOf chose.
    return { ...picture, body: picture.body + letters };
  };

/** Recipes over one another, with a caption at their foot. */
const named =
  (text: string, tone: ToneName, textSize: number, ground: Recipe, ...above: Recipe[]): Recipe =>
  (room) => {
    // The ground is the first layer and the others are painted over it, all for the same room.
    const picture = layers(ground, ...above)(room);
    const { width, height, body } = picture;
    // The baseline stays 0.26 of the text size above the foot, which leaves space for strokes
    // below it. For a chat label 21 high with letters of 15, it is at 17.1.
    const letters = captionText(text, width / 2, height - textSize * 0.26, textSize, TONES[tone]);
    return { ...picture, body: body + letters };
  };

/** A round switch between two groups of buttons, with the name of the group that is visible. */
const group =
  (sign: Recipe, text: string, tone: ToneName): Recipe =>
  (room) => {
    const picture = named(text, tone, 25, plate('', tone), size(68, 68, sign))(room);
    // The swap sign gets its own 34 by 34 room in place of the button's. It is then set against
    // the top right corner, measured from the width the finished picture reports.
    const turn = round('swap', 'yellow')({ ...room, width: 34, height: 34 });
    return { ...picture, body: picture.body + nested(turn, picture.width - 34, 0) };
  };

/** Button with a ring for the portrait of the previous or next friend. */
const way =
  (arrow: 'left' | 'right', text: string): Recipe =>
  ({ width = 147, height = 127, ...room }) => {
    // The plate keeps this size whatever the room, and only its position follows the width. At 147
    // the left edge is 17.5, while a width below 112 would push it out on both sides.
    const side = 112;
    const [left, top] = [(width - side) / 2, -2];
    const ground = plate('', 'cream')({ ...room, width: side, height: side });
    const sign = round(arrow, 'pink')({ ...room, width: 40, height: 40 });
    const letters = captionText(text, width / 2, height - 6, 25, TONES.pink);
    // The arrow lies at the outer edge, over the plate: x 0 for left, and 107 for right at the
    // default width. Its middle, 34 + 20, equals the plate's, -2 + 56, so both centre on 54
    // vertically.
    const body = nested(ground, left, top) + nested(sign, arrow === 'left' ? 0 : width - 40, 34) + letters;
    return { width, height, body };
  };

/**
 * Arguments such as entrances.dress() and the GOODS drawing are evaluated once, when the module
 * loads. A missing GOODS entry would therefore fail the import, not just one button. The sign of
 * jyIco is wrapped in an arrow function because group expects a recipe, and so it is drawn later.
 * The chat entries are spread in from CHANNELS, and their keys are plain strings to the type
 * checker.
 */
export default {
  // bars and panels
  plate: panel('capsule'),
  board: panel('paper'),
  bar: panel('wood'),
  rainbowPanel: panel('wood'),
  expBack: barBack(),
  exp: bar('green'),
  talkPanel: panel('dark'),
  headRing: plate('', 'yellow'),
  mainTask: plate('', 'pink'),

  // buttons of all main interfaces
  hideUI: size(52, 52, round('right', 'blue')),
  showUI: size(52, 52, round('left', 'blue')),
  btnAdd: round('plus', 'green'),
  talkIcon: icon('speech-balloon'),
  btnRainbow: icon('rainbow'),
  btnShop: icon('shopping-bags', '商店', 'yellow'),
  btnMail: icon('love-letter', '邮件', 'yellow'),
  btnAct: icon('spiral-calendar', '活动', 'yellow'),
  btnCharge: icon('money-bag', '礼包', 'yellow'),
  btnLuckyDraw: icon('crystal-ball', '祈愿', 'yellow'),
  btnLimit: icon('alarm-clock', '限时', 'yellow'),
  btnNewbie: emblem({ body: GOODS['新手花匠礼盒']!(), view: [0, 0, 100, 100] }, '新手', 'yellow'),
  btnFirstRecharge: icon('crown', '首充', 'yellow'),
  btnTask: icon('scroll', '任务', 'yellow'),
  btnCloth: emblem(entrances.dress(), '装扮', 'yellow'),
  btnBless: emblem(entrances.spiritTree(), '神树', 'yellow'),
  btnCollect: icon('open-book', '图鉴', 'yellow'),
  btnVipPet: emblem({ body: petPicture(1), view: [0, 0, 200, 200] }, '花宠'),
  btnFriend: emblem(entrances.friends(), '好友'),
  btnFamily: emblem(entrances.village(), '家族'),

  // the two groups of the home's bar
  jyIco: group(() => iconOf(entrances.ownHome(), 64), '经营', 'green'),
  btnWorldMap: icon('world-map', '世界'),
  btnProduce: icon('honey-pot', '生产'),
  btnOrder: icon('package', '订单'),
  btnEdit: icon('potted-plant', '布置'),
  mxIco: group(icon('compass'), '冒险', 'purple'),
  btnRoleTrain: icon('crossed-swords', '阵容'),
  btnRoleRelation: icon('two-hearts', '羁绊'),
  btnAdventure: emblem({ body: sight('castle', 180), view: [-100, -190, 200, 200] }, '剧情'),
  btnTrain: icon('trophy', '试炼'),

  // the warehouse and the energy orbs
  ware: drawn(jar()),
  wareTab: panel('cream'),
  wareIcon: icon('backpack'),
  proUp0: drawn(filling(TONES.green)),
  proUp1: drawn(filling(TONES.yellow)),
  proUp2: drawn(filling(hueTone(48))),
  proUp3: drawn(filling(TONES.pink)),
  elfBar: bar('purple'),
  elfFrame: drawn({ width: 35, height: 35, body: orbRing() }),
  elfBall: drawn({ width: 28, height: 28, body: orbLight() }),
  elfLight: drawn({ width: 28, height: 28, body: orbGloss() }),
  elfLock: icon('locked'),

  // favours that roles ask for
  favorTitle: caption('好感任务', 'pink', 22),
  npcPlate: plate('', 'cream'),
  npcTrack: barBack(),
  npcProgress: drawn({
    width: 10,
    height: 62,
    body: rounded({ x: 0, y: 0, width: 10, height: 62, radius: 5 }, TONES.pink.dark),
  }),
  btn_open2: size(44, 30, round('down', 'yellow')),
  icon_new: button('pink', 'small', '新'),
  icon_gantan1: size(36, 36, round('alert', 'yellow')),
  icon_yes1: size(36, 36, round('yes', 'green')),
  // A faint flat shadow of fixed size that ignores the room. The oval covers x 4 to 88 and y 7 to
  // 19, so it sits a little left of the middle.
  taskRect1: () => ({ width: 105, height: 20, body: oval(46, 13, 42, 6, '#5B3B2C', 0.2) }),

  // the newest lines of the chat
  ...Object.fromEntries(
    CHANNELS.map((name, index) => [
      `chat${index + 1}`,
      named(name, TONES_OF_CHANNELS[index], 15, size(42, 21, button(TONES_OF_CHANNELS[index], 'small'))),
    ]),
  ),

  // over a friend's home
  'friendHome/card': panel('cream'),
  'friendHome/namePlate': panel('capsule'),
  'friendHome/level': plate('', 'yellow'),
  'friendHome/vip': plate('', 'purple'),
  'friendHome/imgLike': icon('red-heart'),
  'friendHome/imgUnlike': icon('white-heart'),
  'friendHome/btnBack': emblem(entrances.ownHome(), '回家'),
  'friendHome/jiazai122': icon('hourglass-not-done'),
  'friendHome/board': panel('cream'),
  'friendHome/more': layers(panel('capsule'), caption('查看更多', 'ink', 22)),
  'friendHome/pre': way('left', '上一位'),
  'friendHome/next': way('right', '下一位'),

  // over the family's map
  'family/plate': panel('cream'),
  'family/values': panel('dark'),
  'family/level': plate('', 'yellow'),
  'family/btnTailor': icon('thread', '裁缝'),
  'family/btnShop': icon('magic-wand', '神秘商店'),
  'family/btnEdit': icon('potted-plant', '布置'),
  'family/btnActivity': icon('party-popper', '活动'),
  'family/btnOrder': icon('package', '订单'),
  'family/btnDonate': icon('sparkling-heart', '捐献'),
  'family/btnInfo': emblem(entrances.village(), '家族'),

  // over the world's maps
  'worldMap/exp': bar('green'),
  'worldMap/level': plate('', 'yellow'),
  'worldMap/wareHouse': icon('backpack', '仓库'),
  'worldMap/worldMap': named('世界地图', 'pink', 36, plate('', 'blue'), size(176, 176, icon('world-map'))),
} satisfies SkinBook;
