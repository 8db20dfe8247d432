import { viewOf } from '#core/view/viewOf';
import { CgPanelUI } from '#ui/collection/CgPanelUI';
import { CoPanel } from './CoPanel';

/** A sample of a page for pictures, on which only the back button acts. */
export class CoCgPanel extends CoPanel {
  constructor() {
    super(new (viewOf(CgPanelUI))());
  }
}
