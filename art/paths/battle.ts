import { hueTone } from '../colour';
import { plated, words } from '../compositions';
import type { PathRule } from '../draw';
import { iconOf, item, monsterEmblem } from '../emblems';
import { elementHue } from '../people/cast';
import { type SceneName, scene } from '../scenes';
import { pooled, subjectOf } from '../subjects';
import type { Drawing } from '../svg';
import { fieldsOf } from '../tables';

const SCENES: SceneName[] = ['room', 'garden', 'dawn', 'night'];

function skill(id: number, size?: number): Drawing {
  const { emoji: subject, turn } = pooled('skills', id);
  const row = fieldsOf<{ skillName: string }>('SkillBase', id);
  const known = row && subjectOf(row.skillName);
  return plated(known ?? subject, hueTone(elementHue((id % 5) + 1)), size, known ? 0 : turn);
}

export default [
  [/^res\/itemUI\/monster\/(\d+)\.png$/, (id) => ({ ...monsterEmblem(+id), width: 360, height: 360 })],
  [/^res\/itemIcon\/monster\/(\d+)\.png$/, (id) => iconOf(monsterEmblem(+id))],
  [/^res\/battle\/skillIcon\/(\d+)\.png$/, (id) => skill(+id)],
  [/^res\/itemIcon\/pray\/(\d+)\.png$/, (id) => skill(+id)],
  [/^res\/battle\/buffIcon\/(\d+)\.png$/, (id) => skill(+id, 40)],
  [/^res\/battle\/bg\/(.+)\.\w+$/, (id) => scene(SCENES[1 + (id.length % 3)], id)],
  [/^res\/battle\/battleWorld\/(.+)\.png$/, () => words('漂亮！', 'yellow', 56)],
  [/^res\/battle\/(?:sequence|corner)\/(\d+)\.png$/, (id) => iconOf(item(+id), 72)],
] satisfies PathRule[];
