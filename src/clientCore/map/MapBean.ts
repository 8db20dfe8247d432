import type { MapTouchObject } from './MapTouchObject';

/** Adds behaviour of its own to a map, or, without an object, to the whole game. `mapBean` exports the classes. */
export interface MapBean {
  start(object?: MapTouchObject): void;
  touch?(): void;
  redPointChange?(): void;
  destory?(): void;
}

export type MapBeans = Record<string, (new () => MapBean) | undefined>;
