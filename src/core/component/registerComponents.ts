import { registerClass } from '#engine/view/buildView';
import { VelaButton } from './VelaButton';

/** Registers the node types of `core`, so that views can use them. Called once, before the first view is created. */
export function registerComponents(): void {
  registerClass('VelaButton', VelaButton);
}
