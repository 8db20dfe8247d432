import { type Filter, Rectangle, type Texture } from 'pixi.js';
import { Picture } from './Picture';
import { Sprite } from './Sprite';
import { stage } from './stage';

/** A picture of the stage or of a node as it looks now. Call `dispose` to free its memory. */
export class Snapshot extends Sprite {
  declare readonly container: Picture;

  constructor(node: Sprite = stage, filters: readonly Filter[] = []) {
    super(new Picture());
    const { width, height } = node;
    this.container.texture = take(node, new Rectangle(0, 0, width, height), filters);
    this.size(width, height);
  }

  override dispose(): void {
    const { texture } = this.container;
    super.dispose();
    texture.destroy(true);
  }

  protected override resized(): void {
    this.container.fill(this.width, this.height, false);
    super.resized();
  }
}

function take(node: Sprite, frame: Rectangle, filters: readonly Filter[]): Texture {
  const { renderer } = stage;
  const { resolution } = renderer;
  const { isRenderGroup } = node.container;
  const plain = renderer.generateTexture({ target: node.container, frame, resolution });
  node.container.isRenderGroup = isRenderGroup;
  if (filters.length === 0) return plain;
  const picture = new Picture();
  picture.texture = plain;
  picture.fill(frame.width, frame.height, false);
  picture.filters = [...filters];
  // Leaves out the border, because a blur mixes it with the empty space outside.
  const clean = frame.clone().pad(-Math.max(...filters.map(({ padding }) => padding)));
  const filtered = renderer.generateTexture({ target: picture, frame: clean, resolution });
  picture.destroy();
  plain.destroy(true);
  return filtered;
}
