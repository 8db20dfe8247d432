/*
 * Lists the skins for the tasks: tabs, badges, progress bars and treasure chests. Most come
 * straight from shared recipes, and two local helpers build the badges and the chests with two
 * states.
 */
import { chest } from '../chest';
import type { ToneName } from '../colour';
import {
  bar,
  barBack,
  caption,
  icon,
  layers,
  panel,
  plain,
  plate,
  type Recipe,
  type SkinBook,
  size,
  strip,
  tab,
} from '../recipes';

/** A closed and an open chest side by side, as two states of one skin. No view uses it, only code. */
const chests =
  (tone: ToneName): Recipe =>
  (room) => {
    // The closed chest has to come first. Only the bodies are kept, because the size of the pair
    // is set below.
    const [shut, open] = [false, true].map((isOpen) => chest(tone, isOpen)(room).body);
    // Each state has half of the width, 152 / 2 = 76, which is also the shift of the open chest.
    return { width: 152, height: 68, body: `${shut}<g transform="translate(76)">${open}</g>` };
  };

/**
 * The panel is the ground layer, with the caption as the layer after it.
 */
const badge = (text: string, tone: ToneName, ground: 'rose' | 'sky') =>
  size(70, 32, layers(panel(ground), caption(text, tone, 20)));

export default {
  tabTask: tab(false, '主线任务'),
  tabTask1: size(150, 58, tab(true, '主线任务')),
  tabDaily: tab(false, '日常任务'),
  tabDaily1: size(150, 58, tab(true, '日常任务')),
  notebook: icon('open-book'),
  flowers: icon('tulip'),

  rolePlate: plate('', 'yellow'),
  main: badge('主线', 'pink', 'rose'),
  branch: badge('支线', 'blue', 'sky'),
  barBack: barBack(),
  bar: bar('green'),
  barFull: bar('green'),
  complete: icon('check-mark-button', '已完成', 'green'),

  actIcon: size(100, 100, icon('sun-with-face')),
  grid: plain('#ffffff', 0.7),
  tip: panel('cream'),
  clip_treasure1: strip(chest('green', false), chest('green', true)),
  clip_treasure2: chests('blue'),
  clip_treasure3: chests('pink'),
} satisfies SkinBook;
