import { viewOf } from '#core/view/viewOf';
import { CollectPanelUI } from '#ui/collection/CollectPanelUI';
import { CoPanel } from './CoPanel';

/** The shelf for collectibles. Only its back button works. */
export class CoCollectPanel extends CoPanel {
  constructor() {
    super(new (viewOf(CollectPanelUI))());
  }
}
