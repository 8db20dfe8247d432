// The part of `npm run bench -- garden` that runs in the game's page.
import { Ticker, type WebGLRenderer } from 'pixi.js';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { MapManager } from '#clientCore/map/MapManager';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { PersonLayer } from '#clientCore/person/PersonLayer';
import { GameConfig } from '#core/base/GameConfig';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { copyOf } from './copyOf';
import { compare, countDraws } from './layer';

const ITEMS = 300;
const PEOPLE = 30;
const FRIEND = 990001;
const LAKE = 11;
/**
 * Frames in one timed block. `compare` times four blocks a round, so 40 rounds draw 800 frames of
 * each kind.
 */
const FRAMES = 10;
const ROUNDS = 40;

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Visits a friend's home and a world map, then returns home, several times. */
export async function changeMaps(rounds: number): Promise<void> {
  while (!GameConfig.enterGame) await wait(100);
  for (let round = 0; round < rounds; round++) {
    // Each round makes three changes and ends in the player's own home, so object counts taken
    // between calls compare the same map.
    await MapManager.enterHome(FRIEND);
    await MapManager.enterWorldMap(LAKE);
    await MapManager.enterHome(LocalInfo.uid);
  }
}

/**
 * Measures a frame of a crowded home. `ratio` is its time divided by the time for the same pictures in plain PixiJS.
 */
export async function measureGarden(): Promise<{ ratio: number; draws: number; pictures: number }> {
  // The home must be full first, because `copyOf` takes a single snapshot that later arrivals
  // would not join.
  await fillHome();
  const { mapLayer } = LayerManager;
  const { parent } = mapLayer;
  const bare = copyOf(mapLayer.container, PersonLayer.ins.body.container);
  // Hides the sibling layers, since the copy holds only what is in `mapLayer`.
  for (const layer of parent!.children) layer.visible = layer === mapLayer;
  // `stop` ends the running loop, and `autoStart` keeps a newly added listener from starting it
  // again. From here on, frames run only when `frame` is called.
  Ticker.shared.autoStart = false;
  Ticker.shared.stop();

  let now = performance.now();
  const frame = () => {
    // Game time advances by a sixtieth of a second per call, however long drawing takes.
    now += 1000 / 60;
    Ticker.shared.update(now);
  };
  const bareFrame = () => {
    // Changes the transforms in every frame, so that plain PixiJS also has moving people to
    // update.
    for (const picture of bare.moving) picture.rotation += 0.001;
    stage.renderer.render(bare.root);
  };
  const block = (draw: () => void) => () => {
    for (let index = 0; index < FRAMES; index++) draw();
  };
  const renderer = stage.renderer as WebGLRenderer;
  const ratio = await compare(renderer, ROUNDS, block(bareFrame), block(frame));
  // Counting wraps the WebGL functions, so it starts only after the timing, which it would slow
  // down.
  const drawn = countDraws();
  frame();
  return { ratio, draws: drawn(), pictures: bare.count };
}

/** Fills the home that the player is in with decorations and visitors. */
async function fillHome(): Promise<void> {
  // Items already there count towards the total: with 40 standing, 260 are added.
  const standing = MapItemsInfoManager.instance.getAllMapItems().length;
  const builds = Array.from({ length: ITEMS - standing }, (_, index) => {
    // Rows of 16, two apart: index 17 lands at x 19, y 20.
    const pos = new pb.Point({ x: 18 + (index % 16), y: 18 + Math.floor(index / 16) * 2 });
    return new pb.Build({ buildId: 300001 + (index % 4), getTime: 200000000 + index, whereIs: 1, pos });
  });
  MapItemsInfoManager.instance.addAllMapItems(builds);
  const { sex, curClothes } = LocalInfo.srvUserInfo!;
  const visitors = Array.from({ length: PEOPLE }, (_, index) => {
    // Five rows of six: index 7 stands at x 950, y 1110.
    const [x, y] = [800 + (index % 6) * 150, 1000 + Math.floor(index / 6) * 110];
    return new pb.UserBase({ userid: 9000 + index, nick: `客人${index}`, sex, curClothes, x, y });
  });
  PeopleManager.getInstance().addMapPeople(visitors);
  // Goes on only at 31 children, one more than the visitors added.
  while (PersonLayer.ins.body.children.length <= PEOPLE) await wait(200);
  // Leaves time for pictures to load, as `copyOf` skips textures no wider than one pixel.
  await wait(3000);
}
