import type { PathRule } from '../draw';
import type { Drawing } from '../svg';

/** The middle and radius of each cloud of leaves, from the back to the front. */
const CROWN = [
  [667, 190, 175],
  [450, 190, 150],
  [890, 200, 160],
  [260, 240, 150],
  [1070, 270, 150],
  [220, 350, 100],
  [1110, 400, 105],
  [410, 320, 115],
  [920, 350, 115],
  [580, 300, 110],
  [750, 330, 115],
];
const TRUNK = 'M590 380Q620 560 500 660Q580 664 620 636Q667 680 714 636Q760 664 840 660Q716 560 750 380Z';

function tree(): Drawing {
  const outline = CROWN.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r + 5}" fill="#3f7f52"/>`);
  const leaves = CROWN.map(
    ([x, y, r]) =>
      `<circle cx="${x}" cy="${y}" r="${r}" fill="#6dbb6c"/>` +
      `<circle cx="${x - r * 0.05}" cy="${y - r * 0.12}" r="${r * 0.85}" fill="#8fd47f"/>` +
      `<ellipse cx="${x - r * 0.25}" cy="${y - r * 0.55}" rx="${r * 0.3}" ry="${r * 0.14}" fill="#bdeb9f"/>`,
  );
  const trunk =
    '<ellipse cx="667" cy="655" rx="230" ry="34" fill="#3f7f52" opacity=".3"/>' +
    `<path d="${TRUNK}" fill="#b98455" stroke="#6b4432" stroke-width="5" stroke-linejoin="round"/>` +
    '<path d="M636 460Q640 550 606 606M704 480Q700 560 730 610" fill="none" stroke="#94643e" stroke-width="6" stroke-linecap="round"/>';
  return {
    width: 1334,
    height: 750,
    view: [0, 0, 1334, 750],
    body: trunk + outline.join('') + leaves.join(''),
  };
}

const crystal = (): Drawing => ({
  width: 80,
  height: 80,
  view: [0, 0, 80, 80],
  body:
    '<circle cx="40" cy="40" r="39" fill="#fffbd8" opacity=".55"/>' +
    '<path d="M40 6L65 28L56 58L40 75L24 58L15 28Z" fill="#ff9fcb" stroke="#b8487f" stroke-width="3" stroke-linejoin="round"/>' +
    '<path d="M40 9L51 31L40 71L29 31Z" fill="#ffd6ea"/><path d="M19 28L37 12L29 31Z" fill="#fff"/>',
});

export default [
  [/^res\/spirittree\/tree\.png$/, tree],
  [/^res\/spirittree\/crystal\.png$/, crystal],
] satisfies PathRule[];
