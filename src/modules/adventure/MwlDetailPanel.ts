import type { StageInfo } from '#clientCore/adventure/StageInfo';
import { StageListPanel } from '#clientCore/adventure/StageListPanel';
import { EventManager } from '#core/event/EventManager';
import { EV_OPEN_FIGHT_INFO_PANEL } from './events';

/** The stages of a secret chronicle. The day's counts stand on the tab below it. */
export class MwlDetailPanel extends StageListPanel {
  constructor() {
    super();
    this.boxTime.visible = false;
  }

  protected override choose(stage: StageInfo): void {
    EventManager.event(EV_OPEN_FIGHT_INFO_PANEL, stage);
  }
}
