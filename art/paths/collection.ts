/*
 * Assigns drawings to the pictures of the collection: flowers, group photos with their grounds and
 * figures, and badges. Only the flower is composed here, while the other rules pass the number on.
 */
import { boardFigure, boardGround, groupPhoto } from '../album/boards';
import { badgeFrame, badgeIcon } from '../album/medals';
import { TONES } from '../colour';
import type { PathRule } from '../draw';
import { likeness } from '../likeness';
import { species } from '../nature/blossoms';
import { grown } from '../nature/flower';
import { type Drawing, shape } from '../svg';
import { nameOf } from '../tables';

/** A flower in its soil or water. Every second flower is a rare kind of the one before it, and sparkles. */
function wikiFlower(id: number): Drawing {
  const kind = species(id, nameOf('flowerWiki', id));
  const { base, dark, line } = kind.water ? TONES.blue : TONES.wood;
  const ground = shape('M48 204 Q100 166 152 204 Q100 216 48 204Z', [base, dark], line);
  // An even id sparkles: flower 4 does, flower 3 does not.
  const sparkle = id % 2 === 0 ? likeness('sparkles', 0, 34, 46) : '';
  // The ground follows the flower, to cover the foot of its stem. The view of 210 units on 200
  // pixels shrinks the drawing slightly and leaves a margin.
  return { width: 200, height: 200, view: [-5, 8, 210, 210], body: grown(kind, true) + ground + sparkle };
}

export default [
  [/^res\/itemIcon\/flowerWiki\/(\d+)\.png$/, (id) => wikiFlower(+id)],
  [/^res\/collection\/cg\/icon\/(\d+)\.png$/, (id) => groupPhoto(+id, 204, 117)],
  [/^res\/collection\/cg\/(\d+)\/bg\.png$/, (id) => boardGround(+id)],
  [/^res\/collection\/cg\/\d+\/(\d+)\.png$/, (id) => boardFigure(+id)],
  [/^res\/collection\/badge\/lv(\d+)\.png$/, (level) => badgeFrame(+level)],
  [/^res\/collection\/badge\/(\d+)\.png$/, (id) => badgeIcon(+id)],
] satisfies PathRule[];
