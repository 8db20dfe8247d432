import { Sprite } from '#engine/Sprite';
import { BlackCover } from './BlackCover';

/** Creates a layer. As its size is fixed, the layer is not measured again whenever a child is added or removed. */
const layer = () => new Sprite().size(0, 0);

/** The layers above the background of a battle, from back to front. */
export const layers = {
  cover: new BlackCover(),
  circleLayer: layer(),
  roleLayer: layer(),
  barLayer: layer(),
  buffLayer: layer(),
  upEffect: layer(),
  flyWord: layer(),
  flyTexture: layer(),
};
