/*
 * Assigns drawings to the paths of adventure pictures. Each pattern captures an id as text, which
 * `+id` turns into a number. Several sizes come from the interface's own modules, so a picture
 * changes with the place that shows it.
 */
import { PLOT_PICTURE, RIGHT_PAGE } from '#ui/adventure/panel/AdvMainPanelUI';
import { HOST_PICTURE } from '#ui/adventure/panel/DetailPanelUI';
import { TRIAL_PICTURE } from '#ui/adventureAct/ActRenderUI';
import { BATTLE_PLACE } from '#ui/fightInfo/FightInfoModuleUI';
import { words } from '../compositions';
import type { PathRule } from '../draw';
import { monsterEmblem } from '../emblems';
import { battlefield, chapterMap, ending, host, lair, trialCard } from '../places/chapters';
import { nameOf } from '../tables';

/**
 * Without these rules, such paths would fall to the general adventure rule in `FALLBACKS`. In the
 * title rule, `||` replaces an empty name as well as a missing one.
 */
export default [
  [/^res\/adventure\/bgLeft\/(\d+)\.png$/, (id) => chapterMap(+id)],
  [/^res\/adventure\/bgRight\/(\d+)\.png$/, (id) => lair(+id, RIGHT_PAGE)],
  [/^res\/adventure\/place\/(\d+)\.png$/, (id) => battlefield(+id, BATTLE_PLACE, '', 560)],
  [/^res\/adventure\/plotBg\/(\d+)\.png$/, (id) => ending(+id, PLOT_PICTURE)],
  [/^res\/adventure\/actDungeon\/(\d+)\.png$/, (id) => trialCard(+id, TRIAL_PICTURE)],
  [
    /^res\/adventure\/miwenlu\/title\/(\d+)\.png$/,
    (id) => words(nameOf('chapterBase', +id) || '秘闻录', 'purple', 40),
  ],
  [/^res\/adventure\/miwenlu\/role\/(\d+)\.png$/, (id) => host(+id, HOST_PICTURE)],
  [/^res\/adventure\/bossImg\/(\d+)\.png$/, (id) => ({ ...monsterEmblem(+id), width: 360, height: 360 })],
] satisfies PathRule[];
