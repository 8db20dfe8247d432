import type { BaseLayer } from '#core/base/BaseLayer';
import { Hold } from './Hold';
import { LayerManager } from './LayerManager';

type LayerName = 'mapLayer' | 'uiLayer' | 'joyLayer' | 'loadingLayer';

const layer = (name: LayerName): BaseLayer => LayerManager[name];
const look = (name: LayerName) =>
  new Hold((hidden) => {
    layer(name).visible = !hidden;
  });
const touch = (name: LayerName) =>
  new Hold((deaf) => {
    layer(name).mouseEnabled = !deaf;
  });

/**
 * What screens, the map editor, battles and stories take away while they run: `holds.joystick.take(this)`, then
 * `holds.joystick.release(this)`. It is back when nobody holds it any more.
 */
export const holds = {
  map: look('mapLayer'),
  interface: look('uiLayer'),
  joystick: look('joyLayer'),
  mapInput: touch('mapLayer'),
  interfaceInput: touch('uiLayer'),
  joystickInput: touch('joyLayer'),
  /** The people on the map, and the news of what they do. Whoever shows them connects himself. */
  people: new Hold(),
  peopleNews: new Hold(),
  /** All taps, except on what lies above the loading screens. */
  input: new Hold((locked) => {
    LayerManager.loadingLayer.mouseThrough = !locked;
  }),
};
