import { registerClass } from '#engine/view/buildView';
import { VelaButton } from './VelaButton';

/** Names the core's own kinds of nodes for views; called once before the first view is built. */
export function registerComponents(): void {
  registerClass('VelaButton', VelaButton);
}
