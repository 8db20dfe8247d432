/** Animations that play when the player opens a new area. */
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { getSoundUrl } from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { OFF_SCREEN_PRIORITY } from '#engine/download';
import { Events } from '#engine/Events';
import { loadFile } from '#engine/loader';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Tween } from '#engine/Tween';

const PAN_TIME = 300;
/** Area ids are grouped by ground: from 101 land, from 201 water, from 301 sky. Each ground has its own animation. */
const AREAS_PER_GROUND = 100;
const REWARD_BOX = 'expandReward';

const pathOf = (name: string) => `res/animate/expand/${name}.sk`;

/** Scrolls the map to bring the button as close to the middle of the stage as the map's edges allow. */
export async function tweenMap(button: Sprite): Promise<void> {
  const { mapLayer } = LayerManager;
  await Tween.run<Sprite>(mapLayer, placeFor(button), PAN_TIME);
  // Place the map again, because the size of the stage may have changed during the animation.
  Object.assign(mapLayer, placeFor(button));
}

function placeFor(button: Sprite): { x: number; y: number } {
  const { mapLayer } = LayerManager;
  const at = button.localToGlobal(0, 0);
  const within = (place: number, mapSize: number, stageSize: number) =>
    Math.max(Math.min(place, 0), stageSize - mapSize * MapInfo.mapScale);
  const x = within(mapLayer.x + stage.width / 2 - at.x, MapInfo.mapWidth, stage.width);
  const y = within(mapLayer.y + stage.height / 2 - at.y, MapInfo.mapHeight, stage.height);
  return { x, y };
}

export function playExpandAni(areaId: number, layer: Sprite, x: number, y: number): Promise<void> {
  SoundManager.instance.playSound(getSoundUrl('extend'));
  return playOnce(`expand_${Math.floor(areaId / AREAS_PER_GROUND)}`, layer, x, y);
}

export function preloadRewardBox(): void {
  void loadFile(`${pathOf(REWARD_BOX)}.png`, { priority: OFF_SCREEN_PRIORITY });
  void BoneMgr.ins.preload(pathOf(REWARD_BOX));
}

export async function playRewardBoxAni(): Promise<void> {
  const { alertLayer } = LayerManager;
  const mask = alertLayer.addChild(DisplayUtil.createMask());
  const middle = new Sprite();
  middle.fitStage = () => void middle.pos(stage.width / 2, stage.height / 2);
  await playOnce(REWARD_BOX, alertLayer.addChild(middle), 0, 0);
  middle.dispose();
  mask.dispose();
}

function playOnce(name: string, layer: Sprite, x: number, y: number): Promise<void> {
  const bone = BoneMgr.ins.play(pathOf(name), 0, false, layer);
  bone.pos(x, y);
  return new Promise((done) => bone.once(Events.COMPLETE, bone, () => done()));
}
