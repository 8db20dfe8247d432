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
 * The class of a described view. Its parts are fields whose types follow from the description, and they are
 * there before the constructor of a class derived from it runs: `class Greeting extends viewOf(GreetingUI)`.
 */
export function viewOf<Description extends ViewDescription>(
  description: Description,
): new () => ViewOf<Description> {
  return classOf(description) as unknown as new () => ViewOf<Description>;
}
