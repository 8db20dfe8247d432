/*
 * Checks text layout, late fonts, rich text and typing in a real browser, with the game's own
 * fonts and a running stage. Both are started once for the whole run, because the expected line
 * breaks and widths hold only for the loaded fonts. Tests of pure layout read sizes from nodes
 * that never join the stage. The others add nodes to the shared stage, send input to its canvas or
 * to the focused HTML element, and poll for results that take several frames or a download.
 */
import type { Text } from 'pixi.js';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { Events } from '../Events';
import { HTMLDivElement } from '../HTMLDivElement';
import { Label } from '../Label';
import { Sprite } from '../Sprite';
import { stage } from '../stage';
import { TextInput } from '../TextInput';
import { loadFonts } from './fonts';
import { inputField } from './inputField';
import { watchLateFonts } from './lateFonts';

beforeAll(async () => {
  await Promise.all([stage.start(document.body), loadFonts()]);
});
afterEach(() => {
  // Loops over a copy, so that a child leaving the list during `dispose` cannot make the loop skip
  // the next one.
  for (const child of [...stage.children]) child.dispose();
});

/** Returns a label with room for a number of Chinese characters per line. Their width is 0.92 of the font size. */
function wrapped(text: string, characters: number): Label {
  const label = new Label(text);
  // With the default font size of 20, four characters give 4 * 0.92 * 20 = 73.6 pixels.
  label.width = characters * 0.92 * label.fontSize;
  label.wordWrap = true;
  return label;
}

// The orphan case would first break as 在世界地图采集一 and 次！. That ending is one character with its
// mark, so the text is laid out again slightly narrower than the first line, which moves 一 down
// without adding a line.
test.each([
  ['between Chinese characters', '给好友浇水吧', 4, ['给好友浇', '水吧']],
  ['never before a closing mark', '给好友浇，水', 4, ['给好友', '浇，水']],
  ['never after an opening mark', '给好友《花园》', 4, ['给好友', '《花园》']],
  ['between words, not in them', '花园 garden', 5, ['花园 ', 'garden']],
  ['inside a word that is wider than a line', 'gardengarden', 3, ['garde', 'ngard', 'en']],
  [
    'so that the last one has more than one character',
    '在世界地图采集一次！',
    8,
    ['在世界地图采集', '一次！'],
  ],
  ['at line breaks in the text', '一\n\n二', 4, ['一', '', '二']],
])('lines end %s', (_, text, characters, lines) => {
  expect(wrapped(text, characters).lines).toEqual(lines);
});

test('the size of a text is known immediately, and the text fits into its own width', () => {
  const label = wrapped('给好友浇水吧 12', 4);
  label.leading = 5;
  // Two lines of 20 with one gap of 5 make 45: the leading counts only between lines.
  expect([label.lines.length, label.textHeight]).toEqual([2, 45]);
  expect(label.textWidth).toBe(Math.max(...label.lineWidths));
  // An unwrapped text is measured in one go, a wrapped one word by word. The sums can differ by
  // rounding, which the tolerance in `layOut` absorbs.
  label.width = new Label(label.text).textWidth;
  expect(label.lines.length).toBe(1);
});

test('a text that is too high can be scrolled by dragging', async () => {
  const label = stage.addChild(wrapped('花园里的花都开了，给好友浇水吧', 4));
  label.overflow = 'scroll';
  label.height = 50;
  const bottom = () => label.container.getChildAt(0).y;
  const before = bottom();
  await userEvent.dragAndDrop(stage.canvas, stage.canvas, {
    sourcePosition: stage.toPage(20, 45),
    targetPosition: stage.toPage(20, 5),
  });
  await expect.poll(bottom).toBeLessThan(before - 30);
  label.text = '花园';
  expect([bottom(), label.clipArea]).toEqual([before, null]);
});

test('a rare character is drawn again when its font has loaded', async () => {
  watchLateFonts();
  const label = stage.addChild(new Label('镬'));
  label.fontSize = 100;
  const { style } = label.container.getChildAt(0) as Text;
  expect(label.textWidth).not.toBeCloseTo(92);
  // The style object stays the same when the font arrives, so only a changed key makes PixiJS draw
  // the text anew.
  const before = style.styleKey;
  await expect.poll(() => label.textWidth, { timeout: 10_000 }).toBeCloseTo(92);
  expect(style.styleKey).not.toBe(before);
});

test('rich text applies its tags, and shows escaped tags as text', () => {
  const rich = new HTMLDivElement();
  rich.innerHTML = '<b>花</b><span style="color:#ff0000;font-size:40px">园</span><br>&lt;i&gt;';
  // The first line is as high as its largest letters, 40, although 花 has only 20.
  expect([rich.text, rich.textHeight]).toEqual(['花园\n<i>', 40 + 4 + 20]);
  rich.innerHTML = '';
  expect([rich.text, rich.textHeight]).toEqual(['', 0]);
});

test('a text field accepts only allowed characters, and waits until the keyboard has composed them', async () => {
  const input = stage.addChild(new TextInput('旧A'));
  const told: string[] = [];
  const refused = vi.spyOn(inputField, 'onRefusal');
  input.size(300, 40);
  input.restrict = '\\u4e00-\\u9fa5';
  input.maxChars = 4;
  input.on(Events.INPUT, told, () => told.push(input.text));
  await userEvent.click(stage.canvas, { position: stage.toPage(100, 20) });
  expect([input.text, input.focus]).toEqual(['旧A', true]);

  const field = document.activeElement as HTMLInputElement;
  const compose = (value: string) => {
    field.value = value;
    field.dispatchEvent(new InputEvent('input', { isComposing: true }));
  };
  compose('旧hua yuan');
  expect([field.value, told]).toEqual(['旧hua yuan', []]);
  compose('旧花园里有花');
  field.dispatchEvent(new CompositionEvent('compositionend'));
  // Six characters are cut to the four of `maxChars`. Excess length is no refusal, so `onRefusal`
  // stays silent until a forbidden letter is typed.
  expect([field.value, told]).toEqual(['旧花园里', ['旧花园里']]);
  expect(refused).not.toHaveBeenCalled();
  for (const letter of 'hua') await userEvent.keyboard(letter);
  expect([input.text, refused.mock.calls]).toEqual(['旧花园里', [[input]]]);
  // Gives 旧的新园里 with the caret at 3. The surplus character is taken from before the caret, not
  // from the end, so the caret moves to 2.
  field.setRangeText('的新', 1, 2, 'end');
  field.dispatchEvent(new CompositionEvent('compositionend'));
  expect([input.text, field.selectionEnd]).toEqual(['旧的园里', 2]);

  const next = stage.addChild(new TextInput(12));
  next.type = 'number';
  next.size(300, 40).pos(0, 60);
  // Focus selects the 12, so the full-width digit replaces it and is stored as a plain 3.
  await userEvent.keyboard('{Tab}３');
  expect([input.focus, next.focus, next.text]).toEqual([false, true, '3']);
  // On a phone, the keyboard may still be composing a number when the player taps a button. The digits must not be
  // lost.
  (document.activeElement as HTMLInputElement).value = '34';
  stage.event(Events.MOUSE_UP);
  expect(next.text).toBe('34');
  // Emptying the field makes this listener set 1, which is then selected. The 5 therefore replaces
  // it instead of making 15.
  next.on(Events.INPUT, next, () => {
    next.text ||= 1;
  });
  await userEvent.keyboard('{Backspace}{Backspace}5');
  expect(next.text).toBe('5');
  await userEvent.keyboard('{Tab}');
  expect(input.focus).toBe(true);

  const dialog = stage.addChild(new Sprite());
  dialog.size(500, 500);
  dialog.mouseEnabled = true;
  // The field checks once per frame whether it is still reachable, so the focus goes a little
  // later.
  await expect.poll(() => input.focus).toBe(false);
  expect(document.querySelector('input')).toBe(null);
});

test('an on-screen keyboard neither scales the stage nor hides the text field', async () => {
  const coarse = vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList);
  // Read before the viewport shrinks, so that later comparisons use the full height.
  const { innerWidth, innerHeight } = window;
  const { pageScale } = stage;
  // Page position of the field's lower edge, 700 + 40.
  const end = () => stage.toPage(0, 740).y;
  const input = stage.addChild(new TextInput(''));
  input.size(300, 40).pos(0, 700);
  input.focus = true;

  await page.viewport(innerWidth, innerHeight / 2);
  await expect.poll(end).toBeLessThan(innerHeight / 2);
  expect([stage.pageScale, input.focus]).toEqual([pageScale, true]);
  await page.viewport(innerWidth, innerHeight);
  input.focus = false;
  await expect.poll(end).toBeGreaterThan(innerHeight / 2);
  expect(stage.pageScale).toBe(pageScale);
  coarse.mockRestore();
});
