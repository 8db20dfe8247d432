import { viewOf } from '#core/view/viewOf';
import { CollectPanelUI } from '#ui/collection/CollectPanelUI';
import { CoPanel } from './CoPanel';

/** The shelf for collectibles, on which only the back button acts. */
export class CoCollectPanel extends CoPanel {
  constructor() {
    super(new (viewOf(CollectPanelUI))());
  }
}
