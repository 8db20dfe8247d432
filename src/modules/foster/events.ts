/** A panel has changed the role that is shown. */
export const EV_REFRESH_VIEW = 'EV_REFRESH_VIEW';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    EV_REFRESH_VIEW: [];
  }
}
