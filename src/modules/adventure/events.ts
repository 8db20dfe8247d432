import type { StageInfo } from '#clientCore/adventure/StageInfo';

// Events that the panels send to the adventure screen.
export const EV_CLICK_STAGE = 'EV_CLICK_STAGE';
export const EV_OPEN_FIGHT_INFO_PANEL = 'EV_OPEN_FIGHT_INFO_PANEL';
export const EV_CLOSE_ADV_MODULE = 'EV_CLOSE_ADV_MODULE';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    EV_CLICK_STAGE: [stage: StageInfo];
    EV_OPEN_FIGHT_INFO_PANEL: [stage: StageInfo];
    EV_CLOSE_ADV_MODULE: [];
  }
}
