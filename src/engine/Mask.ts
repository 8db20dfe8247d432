import { AlphaMask, Container, Graphics, StencilMask } from 'pixi.js';
import type { Sprite } from './Sprite';

/**
 * Uses a node as the mask of another one. A shape masks with sharp edges. A picture or a text masks by its
 * transparency.
 */
export class Mask {
  private readonly effect: StencilMask | AlphaMask;

  constructor(
    readonly node: Sprite,
    private readonly masked: Container,
  ) {
    const { container } = node;
    this.effect = isDrawing(container) ? new StencilMask({ mask: drawingIn(container) }) : new AlphaMask();
    if (this.effect instanceof AlphaMask) {
      this.effect.mask = container;
      this.effect.renderMaskToTexture = true;
      container.includeInBuild = false;
      container.measurable = false;
      masked.setMask({ channel: 'alpha' });
    }
    masked.addEffect(this.effect);
  }

  remove(): void {
    this.masked.removeEffect(this.effect);
    this.effect.reset();
    this.node.container.includeInBuild = true;
  }
}

function isDrawing(container: Container): boolean {
  if (container instanceof Graphics) return true;
  return container.constructor === Container && container.children.every(isDrawing);
}

/**
 * Returns the drawing inside nested containers with one child each. Without WebGL, PixiJS cannot use a container as a
 * mask.
 */
function drawingIn(container: Container): Container {
  return container.children.length === 1 ? drawingIn(container.children[0]) : container;
}
