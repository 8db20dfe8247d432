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
 * Parts of the game that can be hidden or made to ignore taps, for example by a screen, the map editor, a battle or a
 * story. `holds.joystick.take(this)` hides the joystick until `holds.joystick.release(this)` is called. If several
 * owners have hidden the joystick, it returns when the last one releases it.
 */
export const holds = {
  map: look('mapLayer'),
  interface: look('uiLayer'),
  joystick: look('joyLayer'),
  mapInput: touch('mapLayer'),
  interfaceInput: touch('uiLayer'),
  joystickInput: touch('joyLayer'),
  /** Hides the people on the map. `MapManager` passes the function that does this to `connect`. */
  people: new Hold(),
  /**
   * Stops the other players on the map from moving and changing clothes. `PeopleManager` passes the function that does
   * this to `connect`.
   */
  peopleUpdates: new Hold(),
  /** Blocks all taps, except on the layers above the loading screens. */
  input: new Hold((locked) => {
    LayerManager.loadingLayer.mouseThrough = !locked;
  }),
  /**
   * Delays the restart of a page that is older than the server. Held by a battle and by the role creation, which the
   * player would lose. `ServerManager` passes the function that restarts the page to `connect`.
   */
  restart: new Hold(),
};
