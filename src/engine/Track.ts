/*
 * Computes a property's value at a frame from its keyframes and writes it to the node, unless the
 * node's container is destroyed.
 */
import type { Sprite } from './Sprite';
import { Ease } from './Tween';
import type { Keyframe, PropertyValue } from './view/ViewDescription';

/** Animates one property of one node in a timeline. */
export class Track {
  constructor(
    private readonly node: Sprite,
    private readonly property: string,
    private readonly keys: readonly Keyframe[],
  ) {}

  show(frame: number): void {
    if (this.node.container.destroyed) return;
    (this.node as unknown as Record<string, PropertyValue>)[this.property] = this.valueAt(frame);
  }

  /**
   * Needs at least one keyframe, in rising order of `index`. From 0 at frame 0 to 50 at frame 5,
   * linear frame 2 gives 20.
   */
  private valueAt(frame: number): PropertyValue {
    const { keys } = this;
    const after = keys.findIndex((key) => key.index > frame);
    const key = keys[after < 0 ? keys.length - 1 : Math.max(0, after - 1)];
    const next = keys[after];
    // Before the first keyframe, `next` is `key`, and easing would divide by zero.
    if (!key.tween || !next || next === key) return key.value;
    if (typeof key.value !== 'number' || typeof next.value !== 'number') return key.value;
    const ease = Ease[key.tweenMethod as keyof typeof Ease] ?? Ease.linearNone;
    return key.value + (next.value - key.value) * ease((frame - key.index) / (next.index - key.index));
  }
}
