/*
 * Draws the head, eyes, brows and mouth of a figure as pieces of SVG. Paired features are written
 * for the left of the picture and mirrored about x = 200, while mouths lie across that line and
 * are drawn whole. `gaze` builds on `eyes` and decides whether a look needs its own picture for
 * blinking. Where a gradient is used, its definition has to travel in the same string as the shape
 * that refers to it.
 */
import { glow, gradient, oval, shape, stroke } from '../svg';
import { both, otherSide, SKIN } from './draw';
import type { Parts } from './slots';
import { sparkle } from './trims';

const INK = '#4A2C26';

export function head(): string {
  // The centre of the glow lies a little above the middle of the face, and the last stop darkens
  // the rim.
  const { definition, url } = glow(
    [
      [0, SKIN.light],
      [0.65, SKIN.base],
      [1, '#FBCDB3'],
    ],
    { x: 0.5, y: 0.4, radius: 0.68 },
  );
  // Reaches from x = 106 to 128, while the face starts at 116. The face is drawn after the ears
  // and hides their inner part.
  const ear = `<ellipse cx="117" cy="180" rx="11" ry="14" fill="${SKIN.base}" stroke="${SKIN.line}" stroke-width="2.6"/>`;
  const face =
    'M116 156 C116 96 158 72 200 72 C242 72 284 96 284 156 C284 208 246 241 200 241 C154 241 116 208 116 156 Z';
  const blush = oval(140, 209, 15, 8.5, '#FF9C9C', 0.5);
  return `${definition}${both(ear)}${shape(face, url, SKIN.line)}${both(blush)}${oval(200, 201, 2.6, 1.8, '#E8967C', 0.8)}`;
}

/** Dark, middle and light colour of the iris. */
export const EYE_COLOURS = {
  brown: ['#4A2A22', '#8C5636', '#E0A268'],
  green: ['#234A35', '#3F9460', '#A5E3A0'],
  blue: ['#223F6B', '#3E86CC', '#A8E0FA'],
  violet: ['#3D2A66', '#7E5BC4', '#DDBCFA'],
  rose: ['#642540', '#C9527C', '#FFB8CB'],
  amber: ['#5C3410', '#D08A2C', '#FFE08A'],
  night: ['#1E1E3C', '#454C8C', '#A9B4F0'],
};
export type EyeColour = keyof typeof EYE_COLOURS;

export type EyeLook = 'open' | 'happy' | 'wink' | 'surprised' | 'starry' | 'sleepy';

/**
 * Skin over the upper half of the eye, down to y = 178, with an ink line along its edge.
 */
const HEAVY_LID =
  shape('M133 178 V166 Q160 146 184 164 V178 Z', SKIN.base) + stroke('M142 179 Q162 173 181 178', INK, 4.5);

/**
 * Stacks white, iris, pupil and lid, then highlights, then whatever the look adds. Each look takes
 * its own way out, and a plain open pair is the default.
 */
function eyes(colour: EyeColour, look: EyeLook, lashes: boolean): string {
  const shut = stroke('M145 182 C150 170 174 170 180 182', INK, 4.5);
  // Leaves before the gradient is made, since closed eyes have no iris.
  if (look === 'happy') return both(shut);
  const [dark, middle, light] = EYE_COLOURS[colour];
  const iris = gradient([
    [0, dark],
    [0.45, middle],
    [1, light],
  ]);
  // Added to the vertical radius of white and iris: the white grows from 19 to 21, the iris from
  // 17.5 to 19.5.
  const wide = look === 'surprised' ? 2 : 0;
  const lid = lashes
    ? 'M143 176 C144 156 172 150 181 170 C172 163 154 163 147 175 C144 178 138 178 136 173 C139 174 141 174 143 176 Z'
    : 'M144 172 C148 156 172 152 181 170 C172 163 154 163 144 172 Z';
  const open =
    oval(162, 179, 16, 19 + wide, '#fff') +
    `<ellipse cx="163" cy="180" rx="13" ry="${17.5 + wide}" fill="${iris.url}"/>` +
    oval(163, 179, 6, 8.5, dark, 0.75) +
    shape(lid, INK, INK, 1.6);
  // Highlights stay out of the mirrored part. The large one is at x - 4.5 in both eyes, at 158.5
  // and 232.5, so the light seems to come from one side; mirroring would put the second at 241.5.
  const light1 = (x: number) => oval(x - 4.5, 172, 5, 6, '#fff') + oval(x + 5, 188, 2.6, 2.6, '#fff', 0.9);
  const left = open + light1(163);
  // The left eye stays open and gets the only highlights; the other side is the mirrored closed
  // arc.
  if (look === 'wink') return iris.definition + left + otherSide(shut);
  const pair = iris.definition + both(open) + light1(163) + light1(237);
  if (look === 'starry') return pair + both(sparkle(163, 181, 10));
  // The heavy lid goes on top and hides the large highlight, which ends at y = 178, but not the
  // small one at 188.
  return look === 'sleepy' ? pair + both(HEAVY_LID) : pair;
}

/** Closed eyes, for blinking. */
export const LIDS = both(stroke('M142 177 Q161 191 181 176', INK, 4.5) + stroke('M145 181 l-6 4', INK, 3.2));

/** Open eyes. Laughing eyes are closed already, so they stay the same when the figure blinks. */
export function gaze(colour: EyeColour, look: EyeLook, lashes: boolean): Parts {
  const open = eyes(colour, look, lashes);
  return look === 'happy' ? { eyes: open, lids: open } : { eyes: open };
}

/** Eyes that are screwed up, for a fighter who is hit. */
export const WINCE = both(stroke('M147 169 L177 181 L147 193', INK, 4.8));

/**
 * Left brows, with the outer end at the smaller x. The inner end sets the mood: it drops to 152
 * for angry and rises to 137 for worried.
 */
const BROWS = {
  soft: 'M146 148 C152 142 166 141 173 146',
  thin: 'M144 150 C152 140 168 139 177 146',
  straight: 'M145 147 C154 144 166 144 175 146',
  strong: 'M144 150 C152 141 168 140 177 144',
  arched: 'M146 151 C150 136 170 136 175 149',
  keen: 'M142 141 L156 141 L177 149',
  level: 'M144 146 H177',
  dots: 'M164 146 h4',
  worried: 'M145 144 C153 143 166 138 174 137',
  angry: 'M145 139 C154 141 166 146 175 152',
};
export type BrowKind = keyof typeof BROWS;

/**
 * Kinds that are missing here get 3.4. The path of dots is just 4 long, so its look comes from the
 * width.
 */
const BROW_WIDTHS: Partial<Record<BrowKind, number>> = {
  thin: 2.4,
  strong: 5.5,
  keen: 4.5,
  level: 5,
  dots: 10,
};

export function brows(kind: BrowKind, colour = INK): string {
  return both(stroke(BROWS[kind], colour, BROW_WIDTHS[kind] ?? 3.4, 0.65));
}

const MOUTH = '#8A4038';
/**
 * Finished strings, made once when the module loads. They use plain colours and no gradients, so
 * nothing has to be defined along with them. Within a mouth the later piece lies on top: the lip
 * line of tongue covers the tongue's upper edge.
 */
const MOUTHS = {
  smile: stroke('M188 213 C194 221 206 221 212 213', MOUTH, 3.2),
  cat: stroke('M186 213 C190 220 198 220 200 213 C202 220 210 220 214 213', MOUTH, 3),
  open:
    shape(
      'M187 211 C195 214 205 214 213 211 C213 226 206 231 200 231 C194 231 187 226 187 211 Z',
      '#B8434F',
      '#7E2C36',
      2,
    ) + shape('M192 224 C196 219 204 219 208 224 C205 229 195 229 192 224 Z', '#FF9AA2'),
  level: stroke('M192 217 H208', MOUTH, 3.2),
  smirk: stroke('M190 217 Q204 221 212 211', MOUTH, 3.2),
  tongue:
    shape('M198 218 C197 231 211 230 209 216 Z', '#FF9AA2', '#B8434F', 1.6) +
    stroke('M188 213 C194 220 206 220 212 213', MOUTH, 3.2),
  little: stroke('M194 215 C198 218 202 218 206 215', MOUTH, 3.2),
  round: shape('M200 210 C207 210 207 224 200 224 C193 224 193 210 200 210 Z', '#B8434F', '#7E2C36', 2),
  sad: stroke('M189 219 C194 212 206 212 211 219', MOUTH, 3.2),
  grin:
    shape(
      'M184 210 C194 213 206 213 216 210 C214 224 206 228 200 228 C194 228 186 224 184 210 Z',
      '#fff',
      '#7E2C36',
      2.4,
    ) + stroke('M187 218 C195 221 205 221 213 218', '#D9A7A2', 1.4),
  cherry: shape(
    'M191 214 C194 208 198 210 200 212 C202 210 206 208 209 214 C206 222 194 222 191 214 Z',
    '#E8607A',
    '#B03A52',
    1.6,
  ),
};
export type MouthKind = keyof typeof MOUTHS;

export const mouth = (kind: MouthKind) => MOUTHS[kind];
