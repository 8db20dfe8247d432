import { clothesPart } from './catalogue';
import { hueTone, qualityTone, TONES, type Tone, type ToneName } from './colour';
import { garment, house, iconOf, item, monsterEmblem, portrait, suit } from './emblems';
import { emoji } from './emoji';
import { captcha } from './interface/captcha';
import { chatBubble } from './interface/panels';
import { plate } from './interface/plate';
import { captionText, textWidth } from './lettering';
import { blossom, species } from './nature/blossoms';
import { flower } from './nature/flower';
import { elementHue, inSuit, role, sexOf } from './people/cast';
import { monster } from './people/monster';
import { person } from './people/person';
import { assemble, type Parts } from './people/slots';
import { areaLight, wilderness } from './places/areas';
import { building } from './places/building';
import { standing } from './places/decoration';
import { overview, tile } from './places/ground';
import { storyScene } from './places/storyScenes';
import { type SceneName, scene } from './scenes';
import { skin } from './skin';
import { pooled, subjectOf } from './subjects';
import { type Drawing, disc, gradient, nested, place, rounded } from './svg';
import { allRows, fieldsOf, nameOf } from './tables';

// People

const FIGURE = [0, -40, 400, 600] as const;
const HALF = [24, -26, 352, 402] as const;

const figure = (parts: Parts): Drawing => ({ width: 500, height: 750, view: FIGURE, body: assemble(parts) });
const half = (parts: Parts, width = 420): Drawing => ({
  width,
  height: Math.round((width * HALF[3]) / HALF[2]),
  view: HALF,
  body: assemble(parts),
});

/** A role on a card in the colours of its quality. */
function card(id: number, width: number, height: number): Drawing {
  const tone = qualityTone(fieldsOf<{ quality: number }>('characterId', id)?.quality ?? 2);
  const ground = gradient(['#FFFFFF', tone.light, tone.base]);
  const clip = `<clipPath id="card"><rect width="${width}" height="${height}" rx="18"/></clipPath>`;
  const size = height * 0.92;
  const person = nested(
    half(role(id), 352),
    (width - (size * HALF[2]) / HALF[3]) / 2,
    height - size,
    (size * HALF[2]) / HALF[3],
    size,
  );
  const lights = [0.2, 0.5, 0.8].map((x, index) =>
    disc(width * x, height * (0.16 + index * 0.07), 9 - index * 2, '#ffffffaa'),
  );
  return {
    width,
    height,
    body: `${clip}${ground.definition}<g clip-path="url(#card)"><rect width="${width}" height="${height}" fill="${ground.url}"/>${lights.join('')}${person}</g>`,
  };
}

/** Whoever speaks in stories. Creatures hover a little, since the talk box hides the feet. */
function npc(display: number, mood: number): Drawing {
  if (nameOf('characterId', display)) return figure(role(display, mood));
  const name = fieldsOf<{ npcName: string }>('npcBase', display)?.npcName;
  const body = name ? monster(display, name) : monsterEmblem(display).body;
  return { width: 500, height: 750, view: [-23, -110, 286, 429], body };
}

// Things

const plated = (subject: string, tone: Tone, size = 84, turn = 0): Drawing => ({
  width: size,
  height: size,
  view: [0, 0, 100, 100],
  body: plate(subject, tone, turn),
});

const FIRST_BOARD = 2000;

/** A family's badge is an emblem on a board. */
function familyBadge(id: number): Drawing {
  if (id >= FIRST_BOARD) return plated('', hueTone((id * 47) % 360), 110);
  const body = emoji(pooled('badges', id).emoji, 22, 20, 56);
  return { width: 110, height: 110, view: [0, 0, 100, 100], body };
}

function skill(id: number, size?: number): Drawing {
  const { emoji: subject, turn } = pooled('skills', id);
  const row = fieldsOf<{ skillName: string }>('SkillBase', id);
  const known = row && subjectOf(row.skillName);
  return plated(known ?? subject, hueTone(elementHue((id % 5) + 1)), size, known ? 0 : turn);
}

function words(text: string, tone: ToneName, size: number): Drawing {
  const width = Math.ceil(textWidth(text, size, 1.5) + size * 0.5);
  return {
    width,
    height: Math.ceil(size * 1.35),
    body: captionText(text, width / 2, size * 0.98, size, TONES[tone]),
  };
}

/** A decoration stands where its row of the table expects its picture's corner. */
function placedDecoration(id: number): Drawing {
  const row = fieldsOf<{ mapArea: number; offsetPos: { x: number } }>('manageBuildingId', id);
  const width = row?.offsetPos?.x ? Math.abs(row.offsetPos.x) * 2 : 150;
  return {
    width,
    height: width,
    view: [0, 0, 200, 200],
    body: standing(id, nameOf('manageBuildingId', id), row?.mapArea),
  };
}

// Scenes

const SCENES: SceneName[] = ['room', 'garden', 'dawn', 'night'];

const PLACES: [RegExp, SceneName][] = [
  [/换装|创建角色|服装|工匠|驿站|商|培养|充值|答题/, 'room'],
  [/精灵|抽奖|秘密/, 'night'],
  [/神树|羁绊|派对|卡牌/, 'dawn'],
  [/地图|宠|Mossel/, 'sky'],
];

/** The background of a screen fits what its rows of the module table tell. */
function background(name: string): Drawing {
  const rows = allRows<{ bg: string; desc: string }>('moduleOpen').filter(({ bg }) => bg === name);
  const topic = rows.map(({ desc }) => desc).join(' ');
  return scene(PLACES.find(([words]) => words.test(topic))?.[1] ?? 'garden', name);
}

function view(kind: SceneName, seed: string, width: number, height: number, more = ''): Drawing {
  const wide = scene(kind, seed);
  const scale = Math.max(width / wide.width, height / wide.height);
  const shown = nested(
    wide,
    (width - wide.width * scale) / 2,
    height - wide.height * scale,
    wide.width * scale,
    wide.height * scale,
  );
  return { width, height, body: shown + more };
}

/** A small picture of a place, with what it is about. */
function vignette(seed: string, subject: string): Drawing {
  const clip = '<clipPath id="vignette"><rect width="280" height="170" rx="22"/></clipPath>';
  const place = view('garden', seed, 280, 170, emoji(subject, 95, 50, 90));
  const frame = rounded({ x: 3, y: 3, width: 274, height: 164, radius: 20 }, 'none', '#FFFFFF', 6);
  return { ...place, body: `${clip}<g clip-path="url(#vignette)">${place.body}</g>${frame}` };
}

const systemName = (id: number) => nameOf('systemTable', id) || '花园';

type Rule = readonly [pattern: RegExp, draw: (first: string, second: string) => Drawing];

/** Which path shows what. The parts of a pattern in brackets go to its drawing. The first match counts. */
const RULES: Rule[] = [
  // maps
  [
    /^res\/map\/map_(\d+)\/(\d+_\d+)\.png$/,
    (id, place) => tile(+id, +place.split('_')[0], +place.split('_')[1]),
  ],
  [/^res\/map\/map_(\d+)(?:\/.+)?\.(?:png|jpg)$/, (id) => overview(+id, 400)],
  [/^res\/map\/expandUI\/(?:deco\/)?(\d+)\.png$/, (area) => wilderness(+area)],
  [
    /^res\/map\/expandUI\/deco\/sp_1\.png$/,
    () => ({ width: 180, height: 180, view: [0, 0, 200, 200], body: standing(0, '喷泉') }),
  ],
  [/^res\/map\/expandUI\/mask\/(\d+)\.png$/, (area) => areaLight(+area)],
  [/^res\/mapObj\/(\d+)\.png$/, (id) => ({ width: 260, height: 300, body: mapObject(+id) })],

  // what stands on maps
  [
    /^res\/itemUI\/building\/(\d+)\/(\d)\.png$/,
    (id, level) => ({ width: 260, height: 300, body: house(+id, +level) }),
  ],
  [/^res\/itemUI\/building\/(\d+)\.png$/, (id) => ({ width: 260, height: 300, body: house(+id, 5) })],
  [
    /^res\/itemUI\/seed\/(\d+)\/(\d)\.png$/,
    (id, stage) => ({
      width: 160,
      height: 222,
      view: [-6.7, 0, 213.4, 296],
      body: flower(species(+id, nameOf('manageBuildingId', +id)), +stage),
    }),
  ],
  [/^res\/itemUI\/decoration\/(\d+)\.png$/, (id) => placedDecoration(+id)],

  // roles and monsters
  [/^res\/itemUI\/role\/(\d+)\.png$/, (id) => figure(role(+id))],
  [/^res\/itemUI\/roleRect\/(\d+)\.png$/, (id) => card(+id, 200, 280)],
  [/^res\/itemUI\/roleName\/(\d+)\.png$/, (id) => words(nameOf('characterId', +id) || '花仙', 'pink', 40)],
  [/^res\/itemUI\/dateScr\/(\d+)\.png$/, (id) => scene(+id % 2 ? 'garden' : 'night', id)],
  [/^res\/roleWiki\/role\/(\d+)\.png$/, (id) => figure(role(+id))],
  [/^res\/roleWiki\/big\/(\d+)\.png$/, (id) => inScene(id, 1000, 600)],
  [/^res\/roleWiki\/small\/(\d+)\.png$/, (id) => card(+id, 180, 250)],
  [/^res\/itemUI\/monster\/(\d+)\.png$/, (id) => ({ ...monsterEmblem(+id), width: 360, height: 360 })],
  [/^res\/itemIcon\/monster\/(\d+)\.png$/, (id) => iconOf(monsterEmblem(+id))],
  [/^res\/npc\/(\d+)\/(\d+)\.png$/, (display, mood) => npc(+display, +mood)],
  [/^res\/commonShop\/npc\/npc_(\w+)\.png$/, (id) => half(person(`shop${id}`, '', { fairy: true }), 420)],

  // clothes
  [/^res\/cloth\/icon\/(\d+)\.png$/, (id) => iconOf(garment(+id))],
  [/^res\/cloth\/part\/(\d+)\/(\w+)\.png$/, (id, part) => clothesPart(+id, part)],
  [/^res\/suit\/(\d+)([12])\.png$/, (id, sex) => figure(inSuit(+id, sexOf(+sex)))],
  [
    /^res\/itemIcon\/suits\/(female|male)\/(\d+)\.png$/,
    (sex, id) => iconOf(suit(+id, sex === 'male' ? 2 : 1)),
  ],
  [/^res\/user\/head\/(25\d+)\.png$/, (id) => ({ width: 120, height: 120, body: item(+id).body })],
  [/^res\/user\/head\/(\d+)\.png$/, (id) => portrait(+id)],

  // battle
  [/^res\/battle\/skillIcon\/(\d+)\.png$/, (id) => skill(+id)],
  [/^res\/itemIcon\/pray\/(\d+)\.png$/, (id) => skill(+id)],
  [/^res\/battle\/buffIcon\/(\d+)\.png$/, (id) => skill(+id, 40)],
  [/^res\/battle\/bg\/(.+)\.\w+$/, (id) => scene(SCENES[1 + (id.length % 3)], id)],
  [/^res\/battle\/battleWorld\/(.+)\.png$/, () => words('漂亮！', 'yellow', 56)],

  [/^res\/battle\/(?:sequence|corner)\/(\d+)\.png$/, (id) => iconOf(item(+id), 72)],

  // other icons
  [/^res\/itemIcon\/scienceTree\/(\d+)\.png$/, (id) => plated(pooled('badges', +id).emoji, TONES.green, 100)],
  [/^res\/itemIcon\/badge\/(\d+)\.png$/, (id) => familyBadge(+id)],
  [/^res\/itemIcon\/flowerWiki\/(\d+)\.png$/, (id) => inFrame(+id)],
  [/^res\/itemIcon\/\w+\/(\d+)\.png$/, (id) => iconOf(item(+id))],
  [/^res\/itemLargeUI\/decoration\/(\d+)\.png$/, (id) => iconOf(item(+id), 300)],
  [/^res\/itemUI\/\w+\/(\d+)\.png$/, (id) => iconOf(item(+id), 220)],

  // chat
  [/^res\/chat\/emoji\/(.+)\.png$/, (id) => face(id)],

  [/^res\/chat\/bubbles\/(.+)\.png$/, talk],

  [/^captcha\/(\w+)\.png$/, captcha],

  // scenes
  [/^res\/bg\/module\/(.+)\.\w+$/, background],
  [/^res\/bg\/loadingImage\/(\w+)\.\w+$/, (id) => figure(person(`loading${id}`, '', { fairy: true }))],
  [/^res\/bg\/animateMovie\/(.+)\.\w+$/, storyScene],
  [/^res\/adventure\/bgMissionS\/(\d+)\.png$/, (id) => vignette(id, pooled('decorations', +id).emoji)],
  [
    /^res\/adventure\/miwenlu\/title\/(\d+)\.png$/,
    (id) => words(nameOf('chapterBase', +id) || '秘闻录', 'purple', 44),
  ],
  [/^res\/adventure\/miwenlu\/role\/(\d+)\.png$/, (id) => half(person(`secret${id}`), 420)],
  [/^res\/adventure\/bossImg\/(\d+)\.png$/, (id) => ({ ...monsterEmblem(+id), width: 360, height: 360 })],
  [/^res\/adventure\/\w+\/(.+)\.\w+$/, (id) => scene(id.length % 2 ? 'garden' : 'night', id)],
  [/^res\/systemOpen\/(\d+)_icon\.png$/, (id) => plated(systemSubject(+id), TONES.yellow, 130)],
  [/^res\/systemOpen\/(\d+)_txt\.png$/, (id) => words(systemName(+id), 'yellow', 40)],
  [/^res\/vipAds\/(.+)\.png$/, (name) => view('sky', name, 700, 380, emoji('crown', 275, 110, 150))],
  [
    /^res\/noticeImg\/(.+)\.png$/,
    (name) => view('garden', name, 700, 380, emoji('party-popper', 275, 130, 150)),
  ],
  [/^res\/collection\/cg\/icon\/(\d+)\.png$/, (id) => inScene(id, 240, 150)],
  [/^res\/collection\/cg\/(\d+)\/.+\.png$/, (id) => inScene(id, 1000, 600)],
  [/^res\/collection\/badge\/lv(\d+)\.png$/, (level) => badgeGround(+level)],
  [
    /^res\/collection\/badge\/(\d+)\.png$/,
    (id) => iconOf({ body: emoji(pooled('badges', +id).emoji, 0, 0, 100), view: [0, 0, 100, 100] }, 90),
  ],
  [
    /^res\/animate\/guide\/hand\.png$/,
    () => iconOf({ body: emoji('backhand-index-pointing-up', 0, 0, 100), view: [0, 0, 100, 100] }, 90),
  ],
];

function inScene(id: string, width: number, height: number): Drawing {
  const size = height * 1.05;
  const shown = nested(half(role(+id), 352), width / 2 - size * 0.44, height - size, size * 0.876, size);
  return view(+id % 2 ? 'garden' : 'night', id, width, height, shown);
}

function inFrame(id: number): Drawing {
  const flowers = blossom(species(id, nameOf('manageBuildingId', id)));
  const body =
    rounded(
      { x: 5, y: 5, width: 110, height: 110, radius: 22 },
      [TONES.wood.light, TONES.wood.base],
      TONES.wood.line,
      3,
    ) +
    rounded({ x: 15, y: 15, width: 90, height: 90, radius: 14 }, ['#FFFFFF', '#EEF9DC'], TONES.wood.line, 2) +
    place(flowers, { x: 60, y: 60, scale: 0.78 });
  return { width: 120, height: 120, body };
}

function face(id: string): Drawing {
  const subject = pooled('faces', Number(id) || id).emoji;
  return iconOf({ body: emoji(subject, 0, 0, 100), view: [0, 0, 100, 100] });
}

/** The bubbles of the chat: a plain one, and others with an ornament in the corner that is not stretched. */
function talk(id: string): Drawing {
  const area = { width: 120, height: 55, corner: 22 };
  if (id === 'default') return chatBubble(area, TONES.cream, '');
  const ornament = pooled('badges', Number(id) || id);
  return chatBubble(area, hueTone((Number(id) * 61) % 360), emoji(ornament.emoji, 92, 0, 26, ornament.turn));
}

const badgeGround = (level: number): Drawing => {
  const tone = qualityTone(level + 1);
  const petal = disc(0, -38, 20, [tone.light, tone.base], tone.line, 3);
  const petals = Array.from({ length: 8 }, (_, index) => place(petal, { rotate: index * 45 })).join('');
  return {
    width: 130,
    height: 130,
    body: place(petals + disc(0, 0, 42, ['#fff', tone.light], tone.line, 3), { x: 65, y: 65 }),
  };
};

const SYSTEM_SUBJECTS: [RegExp, string][] = [
  [/地图/, 'world-map'],
  [/装扮|服装/, 'dress'],
  [/邮件/, 'love-letter'],
  [/好友|羁绊/, 'two-hearts'],
  [/聊天/, 'speech-balloon'],
  [/订单/, 'package'],
  [/剧情|秘闻/, 'open-book'],
  [/养成|升星/, 'glowing-star'],
  [/图鉴/, 'notebook-with-decorative-cover'],
  [/神树|祈/, 'deciduous-tree'],
  [/阵容|试炼/, 'crossed-swords'],
  [/家族/, 'houses'],
  [/约会/, 'bouquet'],
  [/探索/, 'compass'],
  [/充|商城|礼包|VIP|宝库/, 'wrapped-gift'],
  [/花宠/, 'rabbit'],
];

const systemSubject = (id: number) =>
  SYSTEM_SUBJECTS.find(([word]) => word.test(systemName(id)))?.[1] ?? pooled('badges', id).emoji;

/** The great tree of science, and houses that open a screen. */
function mapObject(id: number): string {
  if (id === 1003 || id === 1004) return house(499999, id === 1004 ? 5 : 2);
  const row = allRows<{ uiName: string; desc: string }>('mapTouchObj').find(
    ({ uiName }) => uiName === String(id),
  );
  return building(id, row?.desc ?? '', 4);
}

/** The drawing that belongs to a path. What no rule knows is taken for a skin, and every skin has a picture. */
export function draw(path: string): Drawing {
  for (const [pattern, drawing] of RULES) {
    const match = pattern.exec(path);
    if (match) return drawing(match[1], match[2]);
  }
  return skin(path);
}
