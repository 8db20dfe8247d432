declare module '#core/event/EventManager' {
  interface GlobalEvents {
    START_PRODUCE: [];
    SHEEP_UP: [];
    GET_ONE_PRODUCED: [];
  }
}

/** Events that the panels send to the production screen. */
export const ProduceConstant = {
  START_PRODUCE: 'START_PRODUCE',
  SHEEP_UP: 'SHEEP_UP',
  GET_ONE_PRODUCED: 'GET_ONE_PRODUCED',
} as const;
