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
 * Parts of the game that are hidden or ignore taps while a screen, the map editor, a battle or a story needs that.
 * `holds.joystick.take(this)` hides the joystick, and `holds.joystick.release(this)` ends it. The joystick returns when
 * no owner holds it any more.
 */
export const holds = {
  map: look('mapLayer'),
  interface: look('uiLayer'),
  joystick: look('joyLayer'),
  mapInput: touch('mapLayer'),
  interfaceInput: touch('uiLayer'),
  joystickInput: touch('joyLayer'),
  /** The people on the map, and the server's messages about them. The code that shows them reacts through `connect`. */
  people: new Hold(),
  peopleNews: new Hold(),
  /** Blocks all taps, except on the layers above the loading screens. */
  input: new Hold((locked) => {
    LayerManager.loadingLayer.mouseThrough = !locked;
  }),
};
