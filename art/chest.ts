/*
 * Builds a chest as SVG text in a space of 76 × 68. `chest` only takes the tone and the state; the
 * function it returns picks the colours and does the drawing when it is called.
 */
import { TONES, type ToneName } from './colour';
import type { Recipe } from './recipes';

const GOLD = 'fill="#FFD75E" stroke="#B5761C" stroke-width="2"';
/** Used in place of gold on a golden chest, where gold would not show. */
const ENAMEL = 'fill="#FFA9BE" stroke="#B94866" stroke-width="2"';

/** A treasure chest, closed or open and empty. */
export const chest =
  (tone: ToneName, isOpen: boolean): Recipe =>
  () => {
    const { light, base, dark, line } = TONES[tone];
    const edge = `stroke="${line}" stroke-width="2.5" stroke-linejoin="round"`;
    const fittings = tone === 'yellow' ? ENAMEL : GOLD;
    const lid = isOpen
      ? `<path d="M13 34 L9 12 Q9 5 17 5 H59 Q67 5 67 12 L63 34Z" fill="${dark}" ${edge}/>
         <path d="M9 38 L15 27 H61 L67 38Z" fill="${line}" ${edge}/>`
      : `<path d="M7 38 V28 Q7 11 24 11 H52 Q69 11 69 28 V38Z" fill="${light}" ${edge}/>
         <path d="M17 12 h8 v26 h-8Z M51 12 h8 v26 h-8Z" ${fittings}/>
         <path d="M30 18 H46" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity=".85"/>`;
    // Has to come after the lid in the body: the lock of a closed chest starts at y 31 and lies
    // over the lid, which ends at 38. On an open chest it starts at the rim instead. The keyhole
    // is 8 below the top of the lock in both cases, at 39 or 46.
    const box = `<path d="M9 38 H67 V58 Q67 65 60 65 H16 Q9 65 9 58Z" fill="${base}" ${edge}/>
      <path d="M17 38 h8 v27 h-8Z M51 38 h8 v27 h-8Z" ${fittings}/>
      <rect x="31" y="${isOpen ? 38 : 31}" width="14" height="16" rx="5" ${fittings}/>
      <circle cx="38" cy="${isOpen ? 46 : 39}" r="2.6" fill="#8A5412"/>`;
    return { width: 76, height: 68, body: lid + box };
  };
