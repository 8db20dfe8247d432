declare module '#core/event/EventManager' {
  interface GlobalEvents {
    START_PRODUCE: [];
    SHEEP_UP: [];
    GET_ONE_PRODUCED: [];
  }
}

/** What the production screen hears of the work of its panels. */
export const ProduceConstant = {
  START_PRODUCE: 'START_PRODUCE',
  SHEEP_UP: 'SHEEP_UP',
  GET_ONE_PRODUCED: 'GET_ONE_PRODUCED',
} as const;
