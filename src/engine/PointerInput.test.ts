import { afterEach, beforeAll, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { Circle } from './Circle';
import { Events } from './Events';
import { Point } from './Point';
import { hitTest, type SpriteEvent } from './PointerInput';
import { Poly } from './Poly';
import { Rect } from './Rect';
import { Rectangle } from './Rectangle';
import { Sprite } from './Sprite';
import { stage } from './stage';

beforeAll(() => stage.start(document.body));
afterEach(() => {
  for (const child of [...stage.children]) child.dispose();
  stage.offAll();
});

/** A panel of 100 by 100 with a button that reaches 50 beyond its right edge. */
function build(): { panel: Sprite; button: Sprite } {
  const panel = stage.addChild(new Sprite()).size(100, 100).pos(100, 100);
  const button = panel.addChild(new Sprite()).size(100, 40).pos(50, 0);
  panel.name = 'panel';
  button.name = 'button';
  panel.mouseEnabled = button.mouseEnabled = true;
  return { panel, button };
}

const shape = <Kind extends Sprite>(node: Kind, properties: Partial<Kind>) => Object.assign(node, properties);

test.each<[string, (parts: ReturnType<typeof build>) => void, string, string, string]>([
  ['', () => {}, 'button', 'button', 'panel'],
  [
    'the panel clips',
    ({ panel }) => (panel.clipArea = new Rectangle(0, 0, 100, 100)),
    'button',
    'stage',
    'panel',
  ],
  ['the panel answers first', ({ panel }) => (panel.hitTestPrior = true), 'button', 'stage', 'panel'],
  [
    'a mask covers the left half',
    ({ panel }) => (panel.mask = shape(new Rect(), { width: 70, height: 100 })),
    'button',
    'stage',
    'panel',
  ],
  ['the panel lets through', ({ panel }) => (panel.mouseThrough = true), 'button', 'button', 'stage'],
  ['the button is disabled', ({ button }) => (button.disabled = true), 'panel', 'stage', 'panel'],
  ['the button is hidden', ({ button }) => (button.visible = false), 'panel', 'stage', 'panel'],
  [
    'the button has a shape',
    ({ button }) => (button.hitArea = { contains: (x) => x > 50 }),
    'panel',
    'button',
    'panel',
  ],
])('finds what lies under a point %s', (_, change, inside, beyond, below) => {
  change(build());
  const found = [
    [160, 110],
    [220, 110],
    [110, 190],
  ].map(([x, y]) => hitTest(stage, new Point(x, y))?.name || 'stage');
  expect(found).toEqual([inside, beyond, below]);
});

test('shapes are hit where they are drawn', () => {
  const circle = shape(new Circle(), { radius: 10 });
  const triangle = shape(new Poly(), { points: '0,0,20,0,0,20' });
  expect([circle.hitsSelf(-9, 0), circle.hitsSelf(9, 9)]).toEqual([true, false]);
  expect([triangle.hitsSelf(5, 5), triangle.hitsSelf(15, 15)]).toEqual([true, false]);
});

test('a press, a drag that leaves, and a release reach whom they concern', async () => {
  const { panel, button } = build();
  const heard: string[] = [];
  const note = (who: string, event: SpriteEvent) => void heard.push(`${who} ${event.type}`);
  for (const type of [Events.MOUSE_DOWN, Events.MOUSE_UP, Events.CLICK, Events.MOUSE_OUT]) {
    button.on(type, null, note, ['button']);
    panel.on(type, null, note, ['panel']);
  }
  stage.on(Events.MOUSE_UP, null, note, ['stage']);
  button.on(Events.MOUSE_UP, null, (event: SpriteEvent) => event.stopPropagation());
  const tap = (x: number, y: number) => userEvent.click(stage.canvas, { position: stage.toPage(x, y) });

  await tap(160, 110);
  expect(heard).toEqual([
    'button mousedown',
    'panel mousedown',
    'button mouseup',
    'stage mouseup',
    'button click',
    'panel click',
  ]);
  heard.length = 0;
  await tap(400, 400);
  expect(heard).toEqual(['button mouseout', 'panel mouseout', 'stage mouseup']);
});

test('keys reach the stage, unless somebody types', async () => {
  const heard: string[] = [];
  stage.on(Events.KEY_DOWN, null, (event: KeyboardEvent) => heard.push(`${event.shiftKey} ${event.code}`));
  await userEvent.keyboard('{Shift>}A{/Shift}');
  const field = document.body.appendChild(document.createElement('input'));
  field.focus();
  await userEvent.keyboard('b');
  field.remove();
  expect(heard.at(-1)).toBe('true KeyA');
});
