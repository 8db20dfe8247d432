import { Sprite } from '#engine/Sprite';
import { buildView } from '#engine/view/buildView';
import type { ViewDescription, ViewFields } from '#engine/view/ViewDescription';

/**
 * The class of a described view. Its parts are fields whose types follow from the description:
 * `class Greeting extends viewOf(GreetingUI)`.
 */
export function viewOf<Description extends ViewDescription>(
  description: Description,
): new () => Sprite & ViewFields<Description> {
  class View extends Sprite {
    constructor() {
      super();
      buildView(description, this);
    }
  }
  return View as unknown as new () => Sprite & ViewFields<Description>;
}
