/*
 * Names the battle's events and adds the argument list of each to the global event types, so
 * `EV_START_ACTION` carries an action and `EV_CHANGE_UI_VISIBLILY` a boolean.
 */
import type { BattleAction } from './actions';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    EV_RESET_VIEW: [];
    EV_START_ACTION: [action: BattleAction];
    EV_SETTING_CHANGE: [];
    EV_EXIT_BATTLE: [];
    EV_RESTART_BATTLE: [];
    EV_CHANGE_UI_VISIBLILY: [isShown: boolean];
  }
}

export const BattleEvent = {
  EV_RESET_VIEW: 'EV_RESET_VIEW',
  EV_START_ACTION: 'EV_START_ACTION',
  EV_SETTING_CHANGE: 'EV_SETTING_CHANGE',
  EV_EXIT_BATTLE: 'EV_EXIT_BATTLE',
  EV_RESTART_BATTLE: 'EV_RESTART_BATTLE',
  EV_CHANGE_UI_VISIBLILY: 'EV_CHANGE_UI_VISIBLILY',
} as const;
