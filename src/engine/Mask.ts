import { AlphaMask, Container, Graphics, StencilMask } from 'pixi.js';
import type { Sprite } from './Sprite';

/** Binds a node to what it masks: shapes cut sharply, pictures and text by their opacity. */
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

/** The one drawing that a container may hold: without WebGL the renderer cuts along nothing else. */
function drawingIn(container: Container): Container {
  return container.children.length === 1 ? drawingIn(container.children[0]) : container;
}
