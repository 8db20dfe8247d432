import { figure } from '../compositions';
import type { PathRule } from '../draw';
import { monsterEmblem } from '../emblems';
import { role } from '../people/cast';
import { monster } from '../people/monster';
import { storyScene } from '../places/storyScenes';
import type { Drawing } from '../svg';
import { fieldsOf, nameOf } from '../tables';

/** A speaker in a story. Creatures are drawn a little higher, since the talk box hides the feet. */
function npc(display: number, mood: number): Drawing {
  if (nameOf('characterId', display)) return figure(role(display, mood));
  const name = fieldsOf('npcBase', display)?.npcName;
  const body = name ? monster(display, name) : monsterEmblem(display).body;
  return { width: 500, height: 750, view: [-23, -110, 286, 429], body };
}

export default [
  [/^res\/npc\/(\d+)\/(\d+)\.png$/, (display, mood) => npc(+display, +mood)],
  [/^res\/bg\/animateMovie\/(.+)\.\w+$/, storyScene],
] satisfies PathRule[];
