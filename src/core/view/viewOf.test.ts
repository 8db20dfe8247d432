/*
 * Tests how a class is made from a view description: named parts become typed fields, nested
 * descriptions become views of their own, and masks, hit areas and list templates are handled
 * apart from ordinary children. Two descriptions serve most of the tests, with `ItemUI` nested in
 * `BagUI` both as a single part and as a list cell.
 */
import { expect, expectTypeOf, test } from 'vitest';
import { BaseModule } from '#core/base/BaseModule';
import { Box } from '#engine/Box';
import type { FontClip } from '#engine/FontClip';
import type { Image } from '#engine/Image';
import type { Label } from '#engine/Label';
import type { List } from '#engine/List';
import type { Timeline } from '#engine/Timeline';
import { registerClass } from '#engine/view/buildView';
import type { ViewDescription } from '#engine/view/ViewDescription';
import { viewOf } from './viewOf';

/**
 * `as const` keeps the literal names and types, from which the fields are derived; `satisfies`
 * checks the shape without widening it.
 */
const ItemUI = {
  type: 'Box',
  props: { width: 80, height: 90 },
  child: [
    { type: 'Image', props: { var: 'ico', anchorX: 0.5 } },
    { type: 'FontClip', props: { var: 'num', value: '3' } },
  ],
} as const satisfies ViewDescription;

/**
 * Covers both forms of `runtime`, a description and a registered name, and the render types
 * "mask", "hit" and "render".
 */
const BagUI = {
  type: 'View',
  props: { width: 400, height: 300, mouseThrough: true, skin: 'res/bg/module/bg1.png' },
  child: [
    // Images have no `stateNum`. The view builder ignores such properties.
    { type: 'Image', props: { var: 'imgBg', stateNum: 1, renderType: 'render' }, compId: 2 },
    {
      type: 'Box',
      props: { name: 'body', y: 20 },
      child: [
        { type: 'Reward', props: { var: 'reward', runtime: ItemUI, x: 5 } },
        { type: 'Reward', props: { var: 'gift', runtime: 'test.Gift' } },
        { type: 'Rect', props: { var: 'window', renderType: 'mask', width: 50, height: 60 } },
        { type: 'Poly', props: { renderType: 'hit', x: 10, points: '0,0,10,0,0,10' } },
      ],
    },
    {
      type: 'List',
      props: { var: 'listItems', width: 80, height: 180 },
      child: [{ type: 'Item', props: { renderType: 'render', runtime: ItemUI } }],
    },
    {
      type: 'List',
      props: { var: 'listPlain', width: 40, height: 40 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 40, height: 20 },
          child: [{ type: 'Label', props: { name: 'txtNum', text: 'x' } }],
        },
      ],
    },
  ],
  animations: [
    { name: 'ani1', frameRate: 24, nodes: [{ target: 2, keyframes: { alpha: [{ index: 0, value: 0.5 }] } }] },
  ],
} as const satisfies ViewDescription;

class Gift extends Box {}
class Bag extends viewOf(BagUI) {
  /** Runs before the constructor's body, so the view's fields have to exist by then. */
  readonly valueAtStart = this.reward.num.value;
}

test('a view has its fields before the constructor of its class runs', () => {
  registerClass('test.Gift', Box);
  // The second registration under the same name has to win, which is why the gift is expected to
  // be a `Gift`.
  registerClass('test.Gift', Gift);
  const bag = new Bag();
  expect(bag).toBeInstanceOf(BaseModule);
  expect([bag.width, bag.mouseThrough, bag.valueAtStart]).toEqual([400, true, '3']);
  // Passes only if `viewOf` gives the same class again for the same description.
  expect(bag.reward).toBeInstanceOf(viewOf(ItemUI));
  // x comes from the part's own properties in `BagUI`, the width from those of `ItemUI`.
  expect([bag.reward.x, bag.reward.width]).toEqual([5, 80]);
  expect(bag.gift).toBeInstanceOf(Gift);
  // The skin becomes a background child in the size of the view, which moves `imgBg` to index 1.
  expect(bag.children[0]).toMatchObject({ skin: BagUI.props.skin, width: 400, height: 300 });
  expect(bag.children[1]).toBe(bag.imgBg);
  expect(new Bag().reward).not.toBe(bag.reward);

  // The animation's target 2 is the `compId` of `imgBg`, and its keyframe at index 0 sets alpha to
  // 0.5.
  bag.ani1.gotoAndStop(0);
  expect(bag.imgBg.alpha).toBe(0.5);
});

test('masks and hit areas are set on their parent and do not become children', () => {
  const bag = new Bag();
  const body = bag.getChildByName('body')!;
  expect(body.children).toEqual([bag.reward, bag.gift]);
  expect(body.mask).toBe(bag.window);
  // The triangle is shifted by 10, so its corners are (10, 0), (20, 0) and (10, 10). The first
  // point is inside, the second lies to the left, and the third is within the bounding box but
  // beyond the slanted side.
  const hits = [
    [12, 2],
    [2, 2],
    [19, 9],
  ].map(([x, y]) => body.hitsSelf(x, y));
  expect(hits).toEqual([true, false, false]);
});

test('list cells are created from a view with fields, or from a template with named parts', () => {
  const bag = new Bag();
  bag.listItems.array = [1, 2];
  bag.listPlain.array = [1, 2];
  expect(bag.listItems.cells.map((cell) => cell.num.value)).toEqual(['3', '3']);
  // The template's label has a `name` but no `var`, so it is looked up as a child instead of read
  // from a field.
  const [first, second] = bag.listPlain.cells.map((cell) => cell.getChildByName<Label>('txtNum'));
  expect(first?.text).toBe('x');
  expect(second).not.toBe(first);
});

test('a name that already exists is refused', () => {
  // The first two names belong to the base class already; "twice" clashes only because the same
  // child is listed two times.
  for (const name of ['addChild', 'children', 'twice']) {
    const child = { type: 'Box', props: { var: name } };
    expect(() => new (viewOf({ type: 'Box', child: [child, child] }))()).toThrow(name);
  }
});

test('the description determines the types of the fields', () => {
  expectTypeOf<Bag['imgBg']>().toEqualTypeOf<Image>();
  expectTypeOf<Bag['reward']['num']>().toEqualTypeOf<FontClip>();
  expectTypeOf<Bag['ani1']>().toEqualTypeOf<Timeline>();
  expectTypeOf<Bag['listItems']>().toExtend<List<InstanceType<ReturnType<typeof viewOf<typeof ItemUI>>>>>();
  // @ts-expect-error a part that was renamed
  void ({} as Bag).imgBackground;
});
