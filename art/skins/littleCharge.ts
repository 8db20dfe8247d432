/*
 * Skins for a gift offer, keyed by picture name. The banner and the second tab button are composed
 * from offer parts with lit, while the digits, clock, buy label and first tab come straight from
 * the shared recipes.
 */
import { headline, lit, podium, thing } from '../offers';
import { caption, digits, icon, layers, panel, type SkinBook, size } from '../recipes';

export default {
  'unpack/gift': lit(
    'pink',
    [0.5, 0.58],
    headline('雪中送炭', 140, 76, 50, 'pink'),
    headline('错过可要等好久哦', 140, 122, 26, 'pink'),
    podium,
    thing('wrapped-gift', 30, 186, 220),
    thing('party-popper', 14, 340, 76),
    thing('coin', 200, 360, 60),
  ),
  btn_biaoqian: layers(panel('inset'), size(48, 48, icon('wrapped-gift'))),
  btn_biaoqian2: size(92, 72, lit('yellow', [0.5, 0.5], thing('wrapped-gift', 14, 6, 58))),
  font_cost: digits('pink', 78),
  font_value: digits('yellow', 58),
  clock: icon('alarm-clock'),
  buy: caption('立即购买', 'yellow'),
} satisfies SkinBook;
