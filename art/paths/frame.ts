/*
 * Draws pictures that belong to whole screens: backgrounds, loading images, and the icon and title
 * of a system. Background and icon are chosen by keyword, with text from a table tested against an
 * ordered list of patterns and a fallback when nothing fits. The rules at the end take a name or
 * id from the path as a string, so ids are converted before a table is read.
 */
import { TONES } from '../colour';
import { figure, plated, words } from '../compositions';
import type { PathRule } from '../draw';
import { person } from '../people/person';
import { morning } from '../places/morning';
import { type SceneName, scene } from '../scenes';
import { pooled } from '../subjects';
import type { Drawing } from '../svg';
import { allRows, nameOf } from '../tables';

/**
 * The first match wins, so order matters: 商业街 also contains 商 and would become a room if it stood
 * lower.
 */
const PLACES: [RegExp, SceneName][] = [
  [/商业街/, 'garden'],
  [/换装|创建角色|服装|工匠|商|培养|充值/, 'room'],
  [/冒险|试炼/, 'moonrise'],
  [/精灵|抽奖|秘密|神祈/, 'night'],
  [/神树|羁绊|派对|卡牌/, 'dawn'],
  [/地图|宠|Mossel/, 'sky'],
];

/** The background of a screen. It fits the descriptions in the screen's rows of the module table. */
function background(name: string): Drawing {
  // Several rows can share a background. Without any row the text is empty, no pattern matches and
  // the garden is used.
  const rows = allRows('moduleOpen').filter(({ bg }) => bg === name);
  const topic = rows.map(({ desc }) => desc).join(' ');
  return scene(PLACES.find(([words]) => words.test(topic))?.[1] ?? 'garden', name);
}

const systemName = (id: number) => nameOf('systemTable', id) || '花园';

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

/**
 * A name that fits several patterns takes the earliest. Without a match the emoji comes from the
 * badges pool by id.
 */
const systemSubject = (id: number) =>
  SYSTEM_SUBJECTS.find(([word]) => word.test(systemName(id)))?.[1] ?? pooled('badges', id).emoji;

export default [
  // The scene of the login screen.
  [/^res\/bg\/module\/bg3\.\w+$/, morning],
  [/^res\/bg\/module\/(.+)\.\w+$/, background],
  [/^res\/bg\/loadingImage\/(\w+)\.\w+$/, (id) => figure(person(`loading${id}`, '', { fairy: true }))],
  [/^res\/systemOpen\/(\d+)_icon\.png$/, (id) => plated(systemSubject(+id), TONES.yellow, 130)],
  [/^res\/systemOpen\/(\d+)_txt\.png$/, (id) => words(systemName(+id), 'yellow', 40)],
] satisfies PathRule[];
