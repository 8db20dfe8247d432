import { half } from '../compositions';
import type { PathRule } from '../draw';
import { person } from '../people/person';

export default [
  [/^res\/commonShop\/npc\/npc_(\w+)\.png$/, (id) => half(person(`shop${id}`, '', { fairy: true }), 420)],
] satisfies PathRule[];
