/*
 * Skins for the login screens, from the logo to the account forms and the notice panel. A recipe
 * receives the room it is to fill and returns a width, a height and an SVG body. The logo has a
 * fixed size, while the glimmer and the small text lines fall back to default sizes and otherwise
 * follow the room. The remaining entries are configured from shared recipes.
 */
import { hueTone, TONES } from '../colour';
import { captionText, lettering, textWidth } from '../lettering';
import { blossom, species } from '../nature/blossoms';
import {
  bar,
  barBack,
  button,
  caption,
  icon,
  panel,
  type Recipe,
  ribbon,
  type SkinBook,
  strip,
} from '../recipes';
import { gradient, nested, place, stroke } from '../svg';

/**
 * Hues for the seven letters of the word, matched by index. A longer word needs more entries, or
 * hueTone receives undefined.
 */
const LETTERS = [352, 22, 86, 128, 205, 268, 320];
const LETTER_SIZE = 150;

/** The game's name, in letters that look like sweets, with flowers between them. */
const logo: Recipe = (room) => {
  const [width, height] = [660, 250];
  const word = [...'Lumeria'];
  // Left edge of the centred word. The centring relies on the single letter widths adding up to
  // the width measured for the whole word.
  let x = (width - textWidth(word.join(''), LETTER_SIZE)) / 2;
  const letters = word.map((letter, index) => {
    const tone = hueTone(LETTERS[index]);
    const advance = textWidth(letter, LETTER_SIZE);
    const style = {
      size: LETTER_SIZE,
      fill: ['#ffffff', tone.light, tone.base],
      line: tone.line,
      lineWidth: 5,
    };
    const drawn = lettering(letter, 0, 0, style);
    // The letter is drawn at 0, 0 and then moved to the middle of its own advance. Even letters
    // sit at 146 and lean by -3, odd ones sit at 154 and lean by 3. The step x += advance has to
    // come after this, since the position uses the letter's left edge.
    const shown = place(drawn, { x: x + advance / 2, y: 146 + (index % 2) * 8, rotate: index % 2 ? 3 : -3 });
    x += advance;
    return shown;
  });
  const flowers = [
    ['樱', 44, 60, 0.62],
    ['雏菊', 618, 70, 0.6],
    ['桔梗', 96, 196, 0.4],
    ['玫瑰', 566, 194, 0.44],
  ] as const;
  const vine = 'M40 62 C20 120 40 180 100 200 M620 72 C640 130 620 180 566 198';
  // Later strings paint over earlier ones, so the vine stays behind letters and flowers. Stroking
  // it 9 wide and then 5 wide leaves a dark rim of 2 on each side. The ribbon is 300 wide at x
  // 180, so its middle is 330, half of the logo's 660.
  const body =
    stroke(vine, TONES.leaf.line, 9) +
    stroke(vine, TONES.leaf.base, 5) +
    letters.join('') +
    flowers
      .map(([name, flowerX, y, scale], index) =>
        place(blossom(species(index, name)), { x: flowerX, y, scale }),
      )
      .join('') +
    nested(ribbon('花园')({ ...room, width: 300, height: 74 }), 180, 172);
  return { width, height, body };
};

/**
 * A pink band of light. It fades to white and then to nothing on both sides, since half-transparent pink on grass looks
 * brown.
 */
const glimmer: Recipe = ({ width = 560, height = 52 }) => {
  const fading = (colour: string, edge: string) =>
    gradient(
      [
        [0, edge, 0],
        [0.18, edge, 0.8],
        [0.36, colour, 1],
        [0.64, colour, 1],
        [0.82, edge, 0.8],
        [1, edge, 0],
      ],
      true,
    );
  const [band, rim] = [fading(TONES.pink.base, '#FFE4EB'), fading('#fff', '#fff')];
  // Hides the imported strip inside this recipe. The skin book below still uses the import.
  const strip = (y: number, high: number, fill: string) =>
    `<rect y="${y}" width="${width}" height="${high}" fill="${fill}"/>`;
  // The two gradient definitions go into the body because the fills refer to them by url. At the
  // default height of 52 the white rims cover 3 to 5 and 47 to 49, equally far from both edges.
  const body =
    band.definition +
    rim.definition +
    strip(0, height, band.url) +
    strip(3, 2, rim.url) +
    strip(height - 5, 2, rim.url);
  return { width, height, body };
};

/** A line of small text that is readable on any ground. */
const line =
  (text: string): Recipe =>
  ({ width = 700, height = 24 }) => ({
    width,
    height,
    body: captionText(text, width / 2, height * 0.76, height * 0.78, TONES.leaf, width - 8),
  });

export default {
  LOGO: logo,
  strip: glimmer,
  idnum: line('适度玩耍花更艳，记得抬头看看远方，让眼睛也休息一下'),
  idnum2: line('账号密码自己收好，陌生人的话不要轻信，开开心心种花'),

  card: panel('wood'),
  well: panel('capsule'),
  server: panel('capsule'),
  star: icon('glowing-star'),
  bar: bar('green'),
  barBack: barBack(),
  btnChange: icon('key', '换账号', 'blue'),
  btnNotice: icon('loudspeaker', '公告', 'yellow'),
  register: caption('注册', 'yellow'),
  login: caption('登录', 'green'),
  back: caption('返回', 'pink'),
  apply: caption('注册', 'green'),
  toLogin: caption('记住啦，去登录', 'green'),
  titleRegister: ribbon('注册账号'),
  titleAccount: ribbon('你的新账号'),

  'panel/notice/title': ribbon('公告'),
  'panel/notice/tab': strip(button('yellow'), panel('cream')),
  'panel/notice/head': strip(button('blue', 'small', '公告'), button('pink', 'small', '活动')),
  'panel/notice/paper': panel('inset'),
} satisfies SkinBook;
