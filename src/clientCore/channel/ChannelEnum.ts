/** Ids of the channels that have their own class. The ids of the aggregator's channels are in `ChannelControl.ts`. */
export const ChannelEnum = {
  INTERIOR: 0,
  IOS: 80,
  VELMORA: 98,
} as const;
