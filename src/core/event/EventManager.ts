import { EventDispatcher } from '#engine/EventDispatcher';

/** The one dispatcher through which features tell each other what happened. */
export const EventManager = new EventDispatcher();
