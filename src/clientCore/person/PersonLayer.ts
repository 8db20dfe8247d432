import { Sprite } from '#engine/Sprite';

/** A layer with a size of its own takes no notice of what comes and goes in it. */
const layer = () => new Sprite().size(0, 0);

/** The layers of all people. They outlive the maps and move from one to the next. */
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
