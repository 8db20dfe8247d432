import { Sprite } from '#engine/Sprite';

/** The layers of all people. They outlive the maps and move from one to the next. */
export class PersonLayer {
  static readonly ins = new PersonLayer();
  private readonly layers = Array.from({ length: 5 }, () => new Sprite());

  setup(peopleLayer: Sprite): void {
    for (const layer of this.layers) peopleLayer.addChild(layer);
  }
}
