import { Sprite } from '#engine/Sprite';
import { buildView } from '#engine/view/buildView';
import type { ViewDescription, ViewFields } from '#engine/view/ViewDescription';
import { BaseDialog } from '../base/BaseDialog';
import { BaseModule } from '../base/BaseModule';

interface Bases {
  View: BaseModule;
  Dialog: BaseDialog;
  Box: Sprite;
}
const BASES: Record<ViewDescription['type'], new () => Sprite> = {
  View: BaseModule,
  Dialog: BaseDialog,
  Box: Sprite,
};

export type ViewOf<Description extends ViewDescription> = Bases[Description['type']] &
  ViewFields<Description>;

const classes = new Map<ViewDescription, new () => Sprite>();

/**
 * The class of a described view. Its parts are fields whose types follow from the description, and they are
 * there before the constructor of a class derived from it runs: `class Greeting extends viewOf(GreetingUI)`.
 */
export function viewOf<Description extends ViewDescription>(
  description: Description,
): new () => ViewOf<Description> {
  let made = classes.get(description);
  if (!made) {
    const Base = BASES[description.type];
    made = class extends Base {
      constructor() {
        super();
        buildView(description, this);
      }
    };
    classes.set(description, made);
  }
  return made as unknown as new () => ViewOf<Description>;
}
