import { Sprite } from '#engine/Sprite';

/** Creates a layer with a fixed size, so that it is not resized each time a child is added or removed. */
const layer = () => new Sprite().size(0, 0);

/**
 * Layers for the figures, names and pets of all people. When the player changes the map, these layers are added to the
 * new map.
 */
export class PersonLayer {
  static readonly ins = new PersonLayer();
  readonly pet = layer();
  readonly body = layer();
  readonly name = layer();
  readonly title = layer();
  readonly progress = layer();

  setup(peopleLayer: Sprite): void {
    for (const each of [this.pet, this.body, this.name, this.title, this.progress])
      peopleLayer.addChild(each);
  }
}
