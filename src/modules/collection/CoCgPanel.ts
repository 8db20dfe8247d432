import { viewOf } from '#core/view/viewOf';
import { CgPanelUI } from '#ui/collection/CgPanelUI';
import { CoPanel } from './CoPanel';

/** A sample page for pictures. Only its back button works. */
export class CoCgPanel extends CoPanel {
  constructor() {
    super(new (viewOf(CgPanelUI))());
  }
}
