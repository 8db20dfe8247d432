import { half, vignette, words } from '../compositions';
import type { PathRule } from '../draw';
import { monsterEmblem } from '../emblems';
import { person } from '../people/person';
import { pooled } from '../subjects';
import { nameOf } from '../tables';

export default [
  [/^res\/adventure\/bgMissionS\/(\d+)\.png$/, (id) => vignette(id, pooled('decorations', +id).emoji)],
  [
    /^res\/adventure\/miwenlu\/title\/(\d+)\.png$/,
    (id) => words(nameOf('chapterBase', +id) || '秘闻录', 'purple', 44),
  ],
  [/^res\/adventure\/miwenlu\/role\/(\d+)\.png$/, (id) => half(person(`secret${id}`), 420)],
  [/^res\/adventure\/bossImg\/(\d+)\.png$/, (id) => ({ ...monsterEmblem(+id), width: 360, height: 360 })],
] satisfies PathRule[];
