/*
 * Describes a small panel of commands, one to a line, mostly with a caption, a text field and a
 * confirm button. Small helpers build the repeated parts from the top of a line, so a line moves
 * as a whole when its number changes. Sending mail takes three lines of fields and has one button.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { field } from '../commonUI/field';
import { INK, words } from '../commonUI/text';
import { popupWindow } from '../commonUI/windowParts';

/**
 * Spread first, so a caller can replace a value: caption raises the font size to 20 and hint
 * lowers it to 15.
 */
const LINE = { height: 34, fontSize: 18 } as const;
const WIDE = { ...LINE, x: 196, width: 400 } as const;
/**
 * Has no x, since the mail fields stand in two columns and give their own.
 */
const SHORT = { ...LINE, width: 130 } as const;

/** The top of each line below the mail. */
const [SKILL, EFFECT, SOUND, PERSON, AGE] = [204, 247, 290, 333, 376];

const caption = (text: string, y: number) =>
  words(text, { ...LINE, x: 40, y, fontSize: 20, valign: 'middle' });
const hint = (text: string, x: number, y: number) =>
  words(text, { ...LINE, x, y, fontSize: 15, color: INK.soft, valign: 'middle' });
/**
 * Adding 18 brings y close to the middle of the 34-high line: 204 gives 222. The lower lines step
 * by 43, one more than the button's height, so neighbouring buttons don't overlap. The const type
 * parameter keeps the exact name in the type.
 */
const sure = <const Name extends string>(name: Name, y: number, text = '确定') =>
  button(name, text, 'green', { x: 668, y: y + 18, width: 110, height: 42 });

/**
 * The age field replaces the width of 400 from WIDE with 90, which works only because its own
 * width comes after the spread.
 */
export const GMUI = {
  type: 'View',
  props: { width: 763, height: 451 },
  child: [
    ...popupWindow('GM'),
    caption('发送邮件:', 52),
    field('txtUid', 'uid', { ...SHORT, x: 150, y: 52 }),
    hint('(接收者的uid)', 286, 52),
    field('txtType', 'type', { ...SHORT, x: 400, y: 52, width: 150 }),
    hint('(1-普通邮件 2-邀请函)', 556, 52),
    field('txtTitle', 'title', { ...SHORT, x: 150, y: 92 }),
    hint('(邮件的标题)', 286, 92),
    field('txtValue', 'value', { ...SHORT, x: 400, y: 92, width: 220 }),
    hint('(邮件的内容)', 626, 92),
    field('txtReward', 'reward', { ...LINE, x: 150, y: 132, width: 446 }),
    hint('(奖励格式为：id/num;id/num)', 150, 163),
    sure('btnSend', 132, '发送'),
    caption('播放神祈：', SKILL),
    field('txtSkill', 'skill id', { ...WIDE, y: SKILL }),
    sure('btnSkill', SKILL),
    caption('播放特效：', EFFECT),
    // The text becomes part of a path.
    field('txtEffect', 'effect id', { ...WIDE, y: EFFECT, restrict: '\\w' }),
    sure('btnEffect', EFFECT),
    caption('播放战斗特效：', SOUND),
    field('txtSound', 'sound id', { ...WIDE, y: SOUND }),
    sure('btnSound', SOUND),
    caption('添加一个地图人物', PERSON),
    sure('btnPerson', PERSON),
    caption('设置年龄：', AGE),
    field('txtAge', 'age', { ...WIDE, y: AGE, width: 90 }),
    sure('btnAge', AGE),
  ],
} as const satisfies ViewDescription;
