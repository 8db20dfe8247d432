/*
 * Loads the view descriptions exported by the `*UI.ts` files under /src/ui, walks each tree of
 * nodes and lists the properties that a node's class lacks. The names are checked against a real
 * instance, created once for each kind and then kept in `nodes`. `classOf` can only find kinds
 * that are registered, so `viewOf` is imported for its side effect and the test calls
 * `registerComponents` before any description is checked.
 */
import { expect, test } from 'vitest';
import { registerComponents } from '#core/component/registerComponents';
import '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { classOf } from '#engine/view/buildView';
import type { NodeDescription, ViewDescription } from '#engine/view/ViewDescription';

const FILES = import.meta.glob<Record<string, ViewDescription>>('/src/ui/**/*UI.ts');
const STRUCTURE = ['var', 'name', 'runtime', 'renderType'];

const nodes = new Map<string | ViewDescription, Sprite>();

function nodeOf(kind: string | ViewDescription): Sprite {
  const node = nodes.get(kind) ?? new (classOf(kind))();
  nodes.set(kind, node);
  return node;
}

/**
 * Checks a node and then its children, recursively. A node of type Label with the properties `var:
 * 'title'` and `colr: 'red'` gives "colr of Label title".
 */
function unknownIn({ type, props = {}, child = [] }: NodeDescription): string[] {
  const node = nodeOf(props.runtime ?? type);
  const unknown = Object.keys(props).filter((name) => !STRUCTURE.includes(name) && !(name in node));
  const place = props.var ?? props.name ?? props.skin ?? props.text;
  return [...unknown.map((name) => `${name} of ${type} ${place}`), ...child.flatMap(unknownIn)];
}

// The view builder ignores properties that a node does not have, and the compiler does not find all of them.
test('no view sets a property that its node does not have', async () => {
  registerComponents();
  const found = await Promise.all(
    Object.entries(FILES).map(async ([file, load]) => {
      // `typeof` must come first, because `in` throws on a string or a number.
      const views = Object.values(await load()).filter((each) => typeof each === 'object' && 'type' in each);
      return views.flatMap(unknownIn).map((each) => `${file}: ${each}`);
    }),
  );
  expect(found.flat()).toEqual([]);
});
