/** The channels that the client knows by their id; every other id is one of the aggregator's. */
export const ChannelEnum = {
  INTERIOR: 0,
  IOS: 80,
  VELMORA: 98,
} as const;
