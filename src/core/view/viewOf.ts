import { classOf, registerClass } from '#engine/view/buildView';
import type { Built, ViewDescription } from '#engine/view/ViewDescription';
import { BaseDialog } from '../base/BaseDialog';
import { BaseModule } from '../base/BaseModule';

declare module '#engine/view/ViewDescription' {
  interface NodeKinds {
    View: BaseModule;
    Dialog: BaseDialog;
  }
}

registerClass('View', BaseModule);
registerClass('Dialog', BaseDialog);

export type ViewOf<Description extends ViewDescription> = Built<Description>;

/**
 * Returns a class for a view description, with a field for each named node. The fields already exist when the
 * constructor of a derived class runs: `class Greeting extends viewOf(GreetingUI)`.
 */
export function viewOf<Description extends ViewDescription>(
  description: Description,
): new () => ViewOf<Description> {
  return classOf(description) as unknown as new () => ViewOf<Description>;
}
