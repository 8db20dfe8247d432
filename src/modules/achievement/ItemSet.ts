import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';

/** A cell of the collection tab. Its two pictures are in different layers, so that each layer draws in one call. */
export class ItemSet {
  static readonly WIDTH = 138;
  static readonly HEIGHT = 136;
  private static readonly pool: ItemSet[] = [];
  private readonly background = new Image('achievement/icondi.png');
  private readonly icon = new Image();

  static create(): ItemSet {
    return ItemSet.pool.pop() ?? new ItemSet();
  }

  addTo(backgrounds: Sprite, icons: Sprite): void {
    backgrounds.addChild(this.background).size(ItemSet.WIDTH, ItemSet.HEIGHT);
    icons.addChild(this.icon);
  }

  pos(x: number, y: number): void {
    this.background.pos(x, y);
    this.icon.pos(x, y);
  }

  dispose(): void {
    this.background.removeSelf();
    this.icon.removeSelf();
    ItemSet.pool.push(this);
  }
}
