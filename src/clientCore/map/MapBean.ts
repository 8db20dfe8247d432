import type { MapTouchObject } from './MapTouchObject';

/**
 * Custom behavior for one object on a map, or for the whole game if `start` gets no object. The script `mapBean`
 * exports the classes.
 */
export interface MapBean {
  start(object?: MapTouchObject): void;
  touch?(): void;
  redPointChange?(): void;
  destory?(): void;
}

export type MapBeans = Record<string, (new () => MapBean) | undefined>;
