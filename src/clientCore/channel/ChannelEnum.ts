/** Ids of the channels that have their own class. All others belong to the aggregator. */
export const ChannelEnum = {
  INTERIOR: 0,
  IOS: 80,
  VELMORA: 98,
} as const;
