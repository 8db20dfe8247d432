/*
 * Checks in a real browser which node gets a pointer event, and when a tap is ignored because the
 * player cannot have seen the latest change yet. Most tests build a small scene on the shared
 * `stage`, send events to its canvas and compare the names collected in `heard` with the expected
 * ones. Clicks bubble up to the screen, whose listener records the target, so a tap that falls
 * through to the background shows up as `screen`. The stage, its `lastTap` and `reaction.time`
 * outlive a test and are reset after each one. Tests about reaction time set their own value and
 * wait for `takesTap` before they act.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { Button } from './Button';
import { Circle } from './Circle';
import { Clip } from './Clip';
import { Events } from './Events';
import { HSlider } from './HSlider';
import { Label } from './Label';
import { List } from './List';
import { Point } from './Point';
import { hitTest, type SpriteEvent } from './PointerInput';
import { Poly } from './Poly';
import { Rect } from './Rect';
import { Rectangle } from './Rectangle';
import { asSmoothMove, reaction } from './reactionTime';
import { Sprite } from './Sprite';
import { stage } from './stage';

beforeAll(() => stage.start(document.body));
afterEach(() => {
  // The spread copies the list first, so the loop does not skip a node if disposing one changes
  // `stage.children`.
  for (const child of [...stage.children]) child.dispose();
  stage.offAll();
  stage.lastTap = undefined;
  // With this value, changes made long ago and changes made just now are not told apart by a
  // delay. Tests that need the delay set 50 or 300 themselves.
  reaction.time = Number.NEGATIVE_INFINITY;
});

/** A panel of 100 by 100 with a button that reaches 50 beyond its right edge. */
function build(): { panel: Sprite; button: Sprite } {
  // The panel covers 100 to 200 in both directions on the stage. The button covers x from 150 to
  // 250 and y from 100 to 140, so its right half lies outside its parent.
  const panel = stage.addChild(new Sprite()).size(100, 100).pos(100, 100);
  const button = panel.addChild(new Sprite()).size(100, 40).pos(50, 0);
  panel.name = 'panel';
  button.name = 'button';
  panel.mouseEnabled = button.mouseEnabled = true;
  return { panel, button };
}

const shape = <Kind extends Sprite>(node: Kind, properties: Partial<Kind>) => Object.assign(node, properties);

// The last three columns are the names expected at the three points below. The mask is 70 wide and
// ends at x 170 on the stage, so 160 is inside it and 220 is not. The hit area starts beyond 50 in
// the button: 160 is 10 there and misses, 220 is 70 and hits.
test.each<[string, (parts: ReturnType<typeof build>) => void, string, string, string]>([
  ['nothing else applies', () => {}, 'button', 'button', 'panel'],
  [
    'the panel clips its children',
    ({ panel }) => (panel.clipArea = new Rectangle(0, 0, 100, 100)),
    'button',
    'stage',
    'panel',
  ],
  ['the panel has `hitTestPrior`', ({ panel }) => (panel.hitTestPrior = true), 'button', 'stage', 'panel'],
  [
    'a mask covers the left half',
    ({ panel }) => (panel.mask = shape(new Rect(), { width: 70, height: 100 })),
    'button',
    'stage',
    'panel',
  ],
  ['the panel has `mouseThrough`', ({ panel }) => (panel.mouseThrough = true), 'button', 'button', 'stage'],
  ['the button is disabled', ({ button }) => (button.disabled = true), 'panel', 'stage', 'panel'],
  ['the button is hidden', ({ button }) => (button.visible = false), 'panel', 'stage', 'panel'],
  [
    'the button has a hit area',
    ({ button }) => (button.hitArea = { contains: (x) => x > 50 }),
    'panel',
    'button',
    'panel',
  ],
])('finds the node under a point if %s', (_, change, inside, beyond, below) => {
  change(build());
  // The points lie on the button inside the panel, on the button beyond the panel's edge, and on
  // the panel away from the button. A missing result or one without a name counts as the stage.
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
  // The circle is centred on its origin, so negative coordinates can hit. The point (9, 9) is
  // about 12.7 away from the centre, which is more than the radius of 10.
  expect([circle.hitsSelf(-9, 0), circle.hitsSelf(9, 9)]).toEqual([true, false]);
  expect([triangle.hitsSelf(5, 5), triangle.hitsSelf(15, 15)]).toEqual([true, false]);
  const slider = new HSlider().size(100, 30);
  // The slider can be grabbed a little beyond its ends: 9 outside still hits, 20 outside does not.
  expect([slider.hitsSelf(-9, 15), slider.hitsSelf(109, 15), slider.hitsSelf(120, 15)]).toEqual([
    true,
    true,
    false,
  ]);
});

test('a pinch on a trackpad sends wheel events to the stage and does not scale the page', () => {
  const turns: boolean[] = [];
  stage.on(Events.MOUSE_WHEEL, null, ({ native }: SpriteEvent) =>
    turns.push((native as WheelEvent).deltaY < 0),
  );
  // `dispatchEvent` returns false if a listener called `preventDefault`, so true here means that
  // the browser's own zoom was prevented.
  const tell = (event: Event) => !stage.canvas.dispatchEvent(event);
  // Browsers report a trackpad pinch as a wheel event with `ctrlKey` set. Safari sends gesture
  // events with a `scale` instead, which is why both kinds are tried.
  const wheel = (ctrlKey: boolean) =>
    tell(new WheelEvent('wheel', { deltaY: -3, ctrlKey, bubbles: true, cancelable: true }));
  const gesture = (type: string, scale: number) =>
    tell(
      Object.assign(new Event(type, { bubbles: true, cancelable: true }), { scale, clientX: 5, clientY: 5 }),
    );
  expect([wheel(true), wheel(false)]).toEqual([true, false]);
  expect([gesture('gesturestart', 1), gesture('gesturechange', 1.1), gesture('gesturechange', 1)]).toEqual([
    true,
    true,
    true,
  ]);
  // Five events give four turns, because the start of a gesture does not turn anything. Growing
  // from 1 to 1.1 gives a negative `deltaY` like the two wheel events, and shrinking back to 1
  // gives a positive one.
  expect(turns).toEqual([true, true, true, false]);
});

test('pointer events go to the node under the pointer and to its parents', async () => {
  const { panel, button } = build();
  const heard: string[] = [];
  // The values in the array passed to `on` come before the event, so one function can serve
  // several nodes.
  const note = (who: string, event: SpriteEvent) => void heard.push(`${who} ${event.type}`);
  for (const type of [Events.MOUSE_DOWN, Events.MOUSE_UP, Events.CLICK, Events.MOUSE_OUT]) {
    button.on(type, null, note, ['button']);
    panel.on(type, null, note, ['panel']);
  }
  stage.on(Events.MOUSE_UP, null, note, ['stage']);
  // Stopping the event keeps the release from the panel, but the stage still hears it, and the
  // click afterwards reaches both nodes.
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
  // The pointer leaves the button and the panel on its way to the empty place. The press there is
  // not recorded, because the stage only listens for the release.
  expect(heard).toEqual(['button mouseout', 'panel mouseout', 'stage mouseup']);
});

type Heard = string[];

/** A button on a large screen. Both react to taps. */
function screenWith(heard: Heard): { button: Button; screen: Sprite } {
  const screen = stage.addChild(new Sprite()).size(600, 400);
  screen.on(Events.CLICK, null, ({ target }: SpriteEvent) => void heard.push(target.name));
  screen.name = 'screen';
  const button = screen.addChild(new Button('', 'buy 1')).pos(100, 100).size(200, 50);
  button.name = 'button';
  return { button, screen };
}

function cover(screen: Sprite): void {
  // Added last, so it lies on top of the button. It has no listener of its own; its clicks are
  // recorded when they bubble to the screen.
  const cover = screen.addChild(new Sprite()).size(600, 400);
  cover.name = 'cover';
  cover.mouseEnabled = true;
}

function showRows(screen: Sprite, button: Button): List {
  button.dispose();
  const list = screen.addChild(new List());
  list.cellMaker = makeRowWithArrow;
  list.array = [1, 2];
  return list;
}

function makeRowWithArrow(): Sprite {
  const row = new Sprite().size(200, 150);
  // The label must stay the first child, because a test changes the text of `children[0]`. The
  // arrow covers y from 100 to 150, so `FIRST` hits it in the first row of a list at the screen's
  // origin.
  row.addChild(new Label('round'));
  row.addChild(Object.assign(new Button('', 'next').size(200, 50).pos(0, 100), { name: 'arrow' }));
  return row;
}

const FIRST = { x: 120, y: 110 };

// `prepare` sets up the scene and returns the change that the first click triggers. The last
// column is the place of the second tap, if it differs from `FIRST`. One name in the expected list
// means that the second tap was dropped.
test.each<[string, (parts: ReturnType<typeof screenWith>) => () => void, Heard, { x: number; y: number }?]>([
  [
    'counts on a button whose number changes',
    ({ button }) =>
      () =>
        (button.label = 'buy 2'),
    ['button', 'button'],
  ],
  [
    'does not hit the node below a removed button',
    ({ button }) =>
      () =>
        button.removeSelf(),
    ['button'],
  ],
  [
    'does not hit a node that covers the button now',
    ({ screen }) =>
      () =>
        cover(screen),
    ['button'],
  ],
  [
    'does not hit the node below the other end of a removed button',
    ({ button }) => {
      // The button now reaches from 100 to 500, so the second tap at 480 is far from the first one
      // but still where the button was.
      button.size(400, 50);
      return () => button.removeSelf();
    },
    ['button'],
    { x: 480, y: 140 },
  ],
  [
    'hits the node beside the hit area of a removed button',
    ({ button }) => {
      // The second tap at 280 is at 180 inside the button, which is outside this hit area. It was
      // never aimed at the button, so the screen gets it.
      button.hitArea = { contains: (x) => x < 100 };
      return () => button.removeSelf();
    },
    ['button', 'screen'],
    { x: 280, y: 140 },
  ],
  [
    'does not hit the node below a button that has moved away',
    ({ button }) =>
      () =>
        button.pos(100, 200),
    ['button'],
  ],
  [
    'does not hit a button with a new text',
    ({ button }) =>
      () =>
        (button.label = 'cancel'),
    ['button'],
  ],
  [
    'hits another part of a button with a new text',
    ({ button }) => {
      // The part covers x from 250 to 300 on the stage. A tap at 280 hits a different node than
      // the first tap, so the button's new text does not block it.
      const part = shape(new Sprite().size(50, 50).pos(150, 0), { name: 'part', mouseEnabled: true });
      button.addChild(part);
      return () => (button.label = 'chosen');
    },
    ['button', 'part'],
    { x: 280, y: 110 },
  ],
  [
    'counts on a button that changes the text of its row',
    ({ button, screen }) => {
      const list = showRows(screen, button);
      // `List.actionKeyOf` returns the item for a part on a button. The item stays the same when
      // the label changes, so the second tap still counts.
      return () => ((list.cells[0].children[0] as Label).text = 'oval');
    },
    ['arrow', 'arrow'],
  ],
  [
    'does not turn a switch back',
    ({ button, screen }) => {
      button.dispose();
      const clip = screen.addChild(Object.assign(new Clip(), { name: 'switch' }).size(50, 50).pos(100, 100));
      clip.mouseEnabled = true;
      return () => (clip.index = 1);
    },
    ['switch'],
  ],
  [
    'is ignored if the first one asks for that',
    () => () => Object.assign(stage.lastTap!, { ignoresRepeat: true }),
    ['button'],
  ],
  ['hits another node beside the button', () => () => {}, ['button', 'screen'], { x: 120, y: 95 }],
  [
    'counts if it is far from the first',
    ({ button }) =>
      () =>
        button.removeSelf(),
    ['button', 'screen'],
    { x: 120, y: 200 },
  ],
])('the second tap of a double tap %s', (_, prepare, expected, second = FIRST) => {
  const heard: Heard = [];
  const parts = screenWith(heard);
  const act = prepare(parts);
  // The change runs during the first click, and the second tap follows in the same task, before
  // the browser can draw a frame.
  parts.screen.once(Events.CLICK, null, act);
  tapAt(FIRST);
  tapAt(second);
  expect(heard).toEqual(expected);
});

test('a second tap counts after a moment, but not if the button changes during the press', async () => {
  const heard: Heard = [];
  const { button } = screenWith(heard);
  tapAt(FIRST);
  press(FIRST, 'pointerdown');
  button.label = 'cancel';
  press(FIRST, 'pointerup');
  expect(heard).toEqual(['button']);
  // Repeats the tap until one counts. Dropped taps add nothing to `heard`, so exactly one more
  // name is expected.
  await vi.waitFor(() => {
    tapAt(FIRST);
    expect(heard).toEqual(['button', 'button']);
  });
});

// One name means that the tap right after the change was dropped and only the later one counted.
// Two names mean that both counted.
test.each<[string, (parts: ReturnType<typeof screenWith>) => () => void, Heard]>([
  [
    'does not hit a node that has just covered the button',
    ({ screen }) =>
      () =>
        cover(screen),
    ['cover'],
  ],
  [
    'does not hit a button that has just appeared',
    ({ button }) => {
      button.visible = false;
      return () => (button.visible = true);
    },
    ['button'],
  ],
  [
    'does not hit a button whose text has just changed',
    ({ button }) =>
      () =>
        (button.label = 'sell 1'),
    ['button'],
  ],
  [
    'does not hit a button whose picture has just changed',
    ({ button }) =>
      () =>
        (button.skin = 'paid.png'),
    ['button'],
  ],
  [
    'does not hit a button that has just jumped there',
    ({ button }) => {
      button.x += 250;
      return () => (button.x -= 250);
    },
    ['button'],
  ],
  [
    'hits a button that has just slid there',
    ({ button }) => {
      button.x += 250;
      // The same move of 250 as in the case above counts at once, because `asSmoothMove` marks it
      // as one that the player can follow with the eyes.
      return () => asSmoothMove(() => (button.x -= 250));
    },
    ['button', 'button'],
  ],
  [
    'hits a button whose number has just changed',
    ({ button }) =>
      () =>
        (button.label = 'buy 2'),
    ['button', 'button'],
  ],
  [
    'hits a button that was hidden within one frame',
    ({ button, screen }) =>
      () => {
        button.visible = false;
        button.visible = true;
        screen.removeSelf();
        stage.addChild(screen);
      },
    ['button', 'button'],
  ],
])('a tap %s, and a later tap hits it', async (_, prepare, expected) => {
  const heard: Heard = [];
  const change = prepare(screenWith(heard));
  reaction.time = 50;
  // Waits until the changes made by `prepare` are old enough, so that only `change` can affect the
  // next tap.
  await vi.waitUntil(() => stage.takesTap(FIRST));
  change();
  tapAt(FIRST);
  // Without this, the later tap could be judged as the second half of a double tap.
  stage.lastTap = undefined;
  await vi.waitUntil(() => stage.takesTap(FIRST));
  tapAt(FIRST);
  expect(heard).toEqual(expected);
});

test('a tap just after a slow reply has removed the button does not hit the node below it', async () => {
  const heard: Heard = [];
  const { button } = screenWith(heard);
  reaction.time = 300;
  await vi.waitUntil(() => stage.takesTap(FIRST));
  tapAt(FIRST);
  stage.lastTap!.ignoresRepeat = true;
  // Waits longer than the reaction time of 300, so the first tap is well past when the button
  // goes. The next tap is dropped because of the removal.
  await new Promise((resolve) => setTimeout(resolve, 350));
  button.removeSelf();
  tapAt(FIRST);
  expect(heard).toEqual(['button']);
  await vi.waitUntil(() => stage.takesTap(FIRST));
  tapAt(FIRST);
  expect(heard).toEqual(['button', 'screen']);
});

test('extra taps on a closed reward do not buy what is below it, but after a pause, a miss or a second try, quick taps do', async () => {
  const heard: Heard = [];
  const { button, screen } = screenWith(heard);
  button.isDeliberate = true;
  cover(screen);
  const reward = screen.children.at(-1)!;
  reward.on(Events.CLICK, null, () => reward.removeSelf());
  reaction.time = 50;
  const tapThreeTimes = async () => {
    await vi.waitUntil(() => stage.takesTap(FIRST));
    for (let tap = 0; tap < 3; tap++) {
      // Clears the last tap, so that the rule for double taps does not decide the result. What
      // remains is the effect of the reward that has just closed.
      stage.lastTap = undefined;
      tapAt(FIRST);
    }
  };
  await tapThreeTimes();
  // The first tap closes the reward. The other two land on the button below and are dropped.
  // `splice(0)` returns the names and empties the list for the next step.
  expect(heard.splice(0)).toEqual(['cover']);
  await tapThreeTimes();
  expect(heard.splice(0)).toEqual(['button', 'button', 'button']);
  const justBeside = { x: 120, y: 90 };
  for (const place of [justBeside, FIRST]) tapAt(place);
  // The place is 10 above the button, so the screen gets the first tap. The quick tap on the
  // button after it counts.
  expect(heard.splice(0)).toEqual(['screen', 'button']);
  screen.addChild(reward);
  await tapThreeTimes();
  expect(heard.splice(0)).toEqual(['cover']);
  for (const place of [justBeside, FIRST]) tapAt(place);
  // The same two taps shortly after the reward has closed reach only the screen. The button takes
  // a tap again on a later try.
  expect(heard.splice(0)).toEqual(['screen']);
  await vi.waitFor(() => {
    tapAt(FIRST);
    expect(heard).toEqual(['button']);
  });
});

test('a tap does not count if a node appears during the press, unless the press itself has shown it', async () => {
  const heard: Heard = [];
  const { button, screen } = screenWith(heard);
  reaction.time = 50;
  await vi.waitUntil(() => stage.takesTap(FIRST));
  const arrow = button.addChild(new Sprite()).size(200, 50);
  arrow.visible = false;
  arrow.mouseEnabled = true;
  button.once(Events.MOUSE_DOWN, null, () => (arrow.visible = true));
  tapAt(FIRST);
  // The arrow covers the whole button once the press shows it, yet the click goes to the button
  // that was pressed.
  expect(heard.splice(0)).toEqual(['button']);
  stage.lastTap = undefined;
  press(FIRST, 'pointerdown');
  // Two frames separate the press from the cover, so the cover does not pass as something that the
  // press itself has shown.
  await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  cover(screen);
  press(FIRST, 'pointerup');
  expect(heard).toEqual([]);
});

test('a drag can start on a button that has just changed', () => {
  const heard: Heard = [];
  const { button, screen } = screenWith(heard);
  screen.on(Events.MOUSE_DOWN, null, ({ stageX }: SpriteEvent) => void heard.push(`pressed at ${stageX}`));
  tapAt(FIRST);
  button.label = 'cancel';
  press(FIRST, 'pointerdown');
  press({ x: 140, y: 110 }, 'pointermove');
  // The second press is held back, because the button has just changed. A move of 20 is not yet a
  // drag, so nothing new is heard.
  expect(heard).toEqual(['pressed at 120', 'button']);
  press({ x: 160, y: 110 }, 'pointermove');
  press({ x: 160, y: 110 }, 'pointerup');
  // A move of 40 is a drag. The press is then delivered late, with the place where it began, and
  // the release does not click.
  expect(heard).toEqual(['pressed at 120', 'button', 'pressed at 120']);
});

/** Sends a pointer event. `slip` moves it to the right, in pixels of the page. */
function press({ x, y }: { x: number; y: number }, type: string, pointerType = 'mouse', slip = 0): void {
  const { x: left, y: clientY } = stage.toPage(x, y);
  // The slip is added after the conversion, so it does not depend on the scale of the stage. The
  // fixed id makes successive events belong to the same pointer.
  const native = { clientX: left + slip, clientY, pointerId: 1, pointerType };
  stage.canvas.dispatchEvent(new PointerEvent(type, native));
}

function tapAt(place: { x: number; y: number }): void {
  for (const type of ['pointerdown', 'pointerup']) press(place, type);
}

test.each([
  [
    'finger that slips off a button still taps it, and drags only when it moves further',
    'touch',
    ['button', 'moved'],
  ],
  ['mouse that leaves a button does not tap it', 'mouse', ['moved', 'screen', 'moved', 'moved']],
])('a %s', (_, pointer, expected) => {
  const heard: Heard = [];
  screenWith(heard);
  // One pixel inside the right edge of the button, which ends at 300, so a small slip leaves it.
  const edge = { x: 299, y: 110 };
  press(edge, 'pointerdown', pointer);
  stage.on(Events.MOUSE_MOVE, null, () => void heard.push('moved'));
  // With a finger, a slip of 9 is no move and the release taps the button. With a mouse, it counts
  // as a move, and the click goes to the screen, which contains both the press and the release.
  for (const type of ['pointermove', 'pointerup']) press(edge, type, pointer, 9);
  press(edge, 'pointerdown', pointer);
  for (const slip of [9, 30]) press(edge, 'pointermove', pointer, slip);
  press(edge, 'pointercancel', pointer, 30);
  expect(heard).toEqual(expected);
});

test('a drag starts without a jump and then catches up with the finger', () => {
  const ways: number[] = [];
  stage.on(Events.MOUSE_MOVE, null, ({ stageX }: SpriteEvent) => {
    // Converts the reported place back to pixels of the page, so that it can be compared with the
    // slips.
    ways.push(Math.round(stage.toPage(stageX, 0).x - stage.toPage(FIRST.x, 0).x));
  });
  press(FIRST, 'pointerdown', 'touch');
  for (const slip of [5, 10, 12, 20, 30, 12]) press(FIRST, 'pointermove', 'touch', slip);
  press(FIRST, 'pointercancel', 'touch', 12);
  // The slips of 5 and 10 report nothing. At 12 the drag starts with 3, at 20 it reports 15, and
  // at 30 it has caught up, so going back to 12 reports 12.
  expect(ways).toEqual([3, 15, 30, 12]);
});

test('all presses end when the window loses the focus', () => {
  const heard: Heard = [];
  screenWith(heard);
  stage.on(Events.MOUSE_UP, null, () => void heard.push('released'));
  press(FIRST, 'pointerdown');
  window.dispatchEvent(new Event('blur'));
  press(FIRST, 'pointerup');
  // The release is heard once, when the focus is lost. The `pointerup` that follows causes neither
  // a click nor a second release.
  expect([heard, stage.touches.size]).toEqual([['released'], 0]);
});

test('the stage receives keys, unless the player types in a text field', async () => {
  const heard: string[] = [];
  stage.on(Events.KEY_DOWN, null, (event: KeyboardEvent) => heard.push(`${event.shiftKey} ${event.code}`));
  await userEvent.keyboard('{Shift>}A{/Shift}');
  const field = document.body.appendChild(document.createElement('input'));
  field.focus();
  await userEvent.keyboard('b');
  field.remove();
  // Shift sends a key event of its own, so only the last entry is compared. If the field's key had
  // reached the stage, that entry would be for `KeyB`.
  expect(heard.at(-1)).toBe('true KeyA');
});

test('a hidden window without a height does not change the layout', () => {
  const panel = stage.addChild(new Sprite()).size(100, 100);
  // Centring ties the panel's position to the width of the stage, so a wrong layout would show in
  // `panel.x` as well as in the stage's width and scale.
  panel.centerX = 0;
  const place = () => [stage.width, panel.x, stage.toPage(panel.x, 0).x];
  const before = place();
  const height = vi.spyOn(window, 'innerHeight', 'get').mockReturnValue(0);
  window.dispatchEvent(new Event('resize'));
  expect(place()).toEqual(before);
  height.mockRestore();
});
