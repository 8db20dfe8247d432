import { Sprite } from '#engine/Sprite';
import { BlackCover } from './BlackCover';

/** With a size of its own a layer need not measure itself whenever something comes or goes. */
const layer = () => new Sprite().size(0, 0);

/** What lies above the background of a battle, from the bottom up. */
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
