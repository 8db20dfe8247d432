import type { StageInfo } from '#clientCore/adventure/StageInfo';
import { StageListPanel } from '#clientCore/adventure/StageListPanel';
import { EventManager } from '#core/event/EventManager';
import { EV_OPEN_FIGHT_INFO_PANEL } from './events';

/** The stages of a secret chronicle. The attempts left today are shown on the tab below this panel. */
export class MwlDetailPanel extends StageListPanel {
  constructor() {
    super();
    this.boxTime.visible = false;
  }

  protected override choose(stage: StageInfo): void {
    EventManager.event(EV_OPEN_FIGHT_INFO_PANEL, stage);
  }
}
