/*
 * Draws borders round items and portraits, coloured by a quality number that also decides on extra
 * ornaments. Item frames scale with their area, while the portrait ring has fixed coordinates and
 * is returned as bare markup.
 */
import { qualityTone } from '../colour';
import { likeness } from '../likeness';
import { type Drawing, gradient, inset, rounded, shape } from '../svg';
import { type Area, softShadow } from './panels';

/** The frame of an item, by quality; the best two have gems at their corners. */
export function itemFrame({ width, height, corner }: Area, quality: number, hollow = false): Drawing {
  const tone = qualityTone(quality);
  // Measures are given for a shorter side of 100, so a 200 × 150 frame draws them 1.5 times as
  // large.
  const k = Math.min(width, height) / 100;
  const edge = {
    x: 4 * k,
    y: 3 * k,
    width: width - 8 * k,
    height: height - 9 * k,
    radius: Math.min(20 * k, corner),
  };
  const gems =
    quality >= 4
      ? [13 * k, width - 13 * k].flatMap((x) =>
          [12 * k, height - 15 * k].map((y) =>
            shape(
              `M${x} ${y - 7 * k} L${x + 6 * k} ${y} L${x} ${y + 7 * k} L${x - 6 * k} ${y} Z`,
              tone.base,
              tone.line,
              2 * k,
            ),
          ),
        )
      : [];
  const body =
    (hollow ? '' : softShadow(edge)) +
    rounded(edge, hollow ? 'none' : ['#FFFFFF', tone.light], tone.dark, 4 * k) +
    rounded(inset(edge, 4.5 * k), 'none', '#fff', 2.5 * k, 0.9) +
    gems.join('');
  return { width, height, body };
}

/** The ring round a portrait, in a space of 120 × 120. */
export function headFrame(quality: number): string {
  const tone = qualityTone(quality);
  const band = gradient([tone.light, tone.dark]);
  const ring = (radius: number, colour: string, width: number, y = 59) =>
    `<circle cx="60" cy="${y}" r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}"/>`;
  const crest = quality > 3 ? likeness(quality > 4 ? 'crown' : 'blossom', 40, -6, 40) : '';
  // Later rings cover earlier ones: the band of 8.5 over the line of 13 leaves 2.25 of outline on
  // either side. The definition must be included because the band's url refers to it.
  return `${band.definition}${ring(52, '#6B444224', 13, 61.5)}${ring(51, tone.line, 13)}${ring(51, band.url, 8.5)}${ring(45, '#fffc', 2)}${crest}`;
}
