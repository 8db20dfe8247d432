/**
 * Names three global events and, by merging into `GlobalEvents`, fixes the argument types of each.
 */
export const EV_SHOW_ROLE_BIG_IMAGE = 'EV_SHOW_ROLE_BIG_IMAGE';
export const EV_REFRESH_LEFT_HEAD = 'EV_REFRESH_LEFT_HEAD';
export const VOICE_SHOW_TALK = 'VOICE_SHOW_TALK';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    EV_SHOW_ROLE_BIG_IMAGE: [formId: number];
    EV_REFRESH_LEFT_HEAD: [];
    VOICE_SHOW_TALK: [text: string];
  }
}
