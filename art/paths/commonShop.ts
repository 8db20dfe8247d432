import { figure } from '../compositions';
import type { PathRule } from '../draw';
import { iconOf, item, suit } from '../emblems';
import { likeness } from '../likeness';
import { person } from '../people/person';
import { type Drawing, nested, sticker } from '../svg';
import { allRows, fieldsOf } from '../tables';

/** Seeds for the figures of three shopkeepers, chosen so that they look different. */
const KEEPERS: Record<string, string> = { 2: 'shop2', 3: 'friendship', 4: 'shop4' };

/**
 * A gift box with its content: its suit, in the version for the sex that the shop sells it to, or else its first item.
 */
function giftBox(id: number): Drawing {
  const { value: suitId, rewards = [] } = fieldsOf('itemBag', id)!;
  const sex = allRows('CommonShopData').find(({ itemId }) => itemId === id)?.sex || 1;
  const content = iconOf(suitId > 0 ? suit(suitId, sex) : item(rewards[0].v1));
  const box = sticker(likeness('wrapped-gift', 54, 52, 42), 100, 100);
  return { width: 100, height: 100, body: nested(content, 0, 0, 94, 94) + box };
}

export default [
  [/^res\/itemIcon\/\w+\/(192300[1-5])\.png$/, (id) => giftBox(+id)],
  [
    /^res\/commonShop\/npc\/npc_(\w+)\.png$/,
    (id) => ({ ...figure(person(KEEPERS[id] ?? id, '', { fairy: true })), width: 390, height: 585 }),
  ],
] satisfies PathRule[];
