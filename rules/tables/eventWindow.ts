declare module '../tables' {
  interface Tables {
    eventControl: {
      eventId: number;
      name: string;
      /** Start and end as local times, "2020-3-9 8:00:00_2020-4-1 0:00:00". */
      eventTime: string;
      /** 1 if the event is switched off. */
      eventOff: number;
      /** Text for players who try to take part in an event that is switched off. */
      offDesc: string;
    };
  }
}

export {};
