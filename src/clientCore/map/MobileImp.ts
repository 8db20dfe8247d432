import { holds } from '#clientCore/frame/holds';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { UIManager } from '#clientCore/main/UIManager';
import type { PersonUnit } from '#clientCore/person/PersonUnit';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { JoyStick } from '#core/util/JoyStick';
import { Vector2D } from '#core/util/Vector2D';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { SpriteEvent, Touch } from '#engine/PointerInput';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { JoyStickUI } from '#ui/map/JoyStickUI';
import { MapCamera } from './MapCamera';
import { MapInfo } from './MapInfo';
import { UserPickManager } from './UserPickManager';

interface Point {
  x: number;
  y: number;
}

const StickView = viewOf(JoyStickUI);
const STICK_PLACE = { x: 120, y: 436 };
const REST_ALPHA = 0.7;
/** Speed at which the player moves, in stage pixels per frame. */
const MAX_SPEED = 14;
/** Share of the remaining distance that the camera moves per frame. */
const MAP_MOVE_RATIO = 0.1;
/** Smallest movement of the camera in one frame, in stage pixels. Below this, the camera stops. */
const MIN_CAMERA_STEP = 0.5;
const WALKING_LESSON = 1;
const LESSON_DISTANCE = 100;

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);
const clamp = (value: number, end: number) => Math.min(Math.max(value, 0), end);
const placeOf = ({ x, y }: Point): Point => ({ x, y });

/** Moves the player with the joystick. Drags and zooms the map with fingers, mouse and wheel. */
export class MobileImp {
  joyMovingFlg = false;
  private readonly joy: JoyStick;
  private readonly view = new StickView();
  private velocity = new Vector2D();
  private walkStart: Point = { x: 0, y: 0 };
  /** Position where the current walk began. Set only during the guide's walking lesson, which measures the distance. */
  private lessonStart?: Point;
  private cameraBefore?: Point;

  private drag?: { finger: number; map: Point; start: Point };
  private pinch?: { fingers: readonly [Touch, Touch]; distance: number; centre: Point };

  constructor(private readonly player: PersonUnit) {
    this.view.name = 'JoyStickUI';
    this.joy = new JoyStick(STICK_PLACE, this.view, LayerManager.joyLayer);
    this.joy.on(Events.START, this, this.onJoyStart);
    this.joy.on(Events.END, this, this.onJoyEnd);
    EventManager.on(globalEvent.MAIN_UI_CHANGE_SHOW_STATE, this, this.onMainUIShowStateChange);
  }

  enableMove(): void {
    this.joy.enable = true;
  }

  disableMove(): void {
    this.joy.enable = false;
    this.endGestures();
  }

  onMainUIShowStateChange(): void {
    if (!this.joyMovingFlg) this.view.alpha = UIManager.showUIFlag ? REST_ALPHA : 0;
  }

  // ---- walking

  onJoyStart(): void {
    if (UserPickManager.ins.isPicking) {
      UserPickManager.ins.askToStop('采集期间不能移动，是否退出采集？');
      return;
    }
    this.walkStart = placeOf(this.player);
    this.joyMovingFlg = true;
    timer.frameLoop(1, this, this.update);
    this.joy.on(Events.CHANGE, this, this.onJoyChange);
    this.player.flyAcceleration();
    UIManager.enabledBtns = false;
    EventManager.event(globalEvent.JOY_STICK_START);
    holds.interfaceInput.take(this);
    if (isWalkingLesson()) this.lessonStart = placeOf(this.player);
    console.log('joy move start!');
  }

  onJoyChange({ x, y }: Point): void {
    this.velocity = new Vector2D(x, y).normalize().multiply(MAX_SPEED);
  }

  /**
   * Moves the player and the camera by one frame. After the walk, the camera moves on until it has reached the player.
   */
  update(): void {
    const { player, joyMovingFlg } = this;
    const { mapLayer } = LayerManager;
    const step = this.velocity.divide(MapInfo.mapScale);
    if (joyMovingFlg) {
      const { mapWidth, mapHeight } = MapInfo;
      player.pos(clamp(player.x + step.x, mapWidth), clamp(player.y + step.y, mapHeight));
    }
    // The further the player is from the middle of the stage, the faster the camera follows.
    const { x, y } = MapCamera.toStage(player.x, player.y);
    const pull = MAP_MOVE_RATIO / MapInfo.mapScale;
    mapLayer.x -= pull * (x - stage.width / 2);
    mapLayer.y -= pull * (y - stage.height / 2);
    player.reversal(step.x > 0);
    MapCamera.clampMap();

    const camera = placeOf(mapLayer);
    const hasSettled = !this.cameraBefore || distance(camera, this.cameraBefore) < MIN_CAMERA_STEP;
    if (!joyMovingFlg && hasSettled) this.stopCamera();
    this.cameraBefore = camera;
    if (isWalkingLesson()) this.lessonStart ??= placeOf(player);
  }

  /** Ends the walk. Also called if the joystick was pressed but never moved. */
  onJoyEnd(): void {
    const { player, walkStart } = this;
    holds.interfaceInput.release(this);
    this.joyMovingFlg = false;
    this.endGestures();
    player.flySlowDown();
    UIManager.enabledBtns = true;
    EventManager.event(globalEvent.JOY_STICK_END);
    this.joy.off(Events.CHANGE, this, this.onJoyChange);
    const isThere =
      Math.floor(player.x) === Math.floor(walkStart.x) && Math.floor(player.y) === Math.floor(walkStart.y);
    if (!isThere) net.send(new pb.cs_move_in_map({ pos: placeOf(player) }));
    if (isWalkingLesson() && this.lessonStart && distance(player, this.lessonStart) > LESSON_DISTANCE)
      EventManager.event(globalEvent.NEW_PLAYER_GUIDE_STEP_COM);
    if (!UIManager.showUIFlag) this.view.alpha = 0;
    console.log('joy move end!');
  }

  private stopCamera(): void {
    timer.clear(this, this.update);
  }

  // ---- moving and zooming the map

  /** Starts a drag, or a zoom if two fingers are down. A third finger is ignored. */
  mouseDown({ touchId: finger, stageX: x, stageY: y }: SpriteEvent): void {
    if (this.joyMovingFlg || this.pinch) return;
    this.stopCamera();
    this.drag = { finger, map: placeOf(LayerManager.mapLayer), start: { x, y } };
    this.beginPinch();
  }

  mouseMove({ touchId, stageX, stageY }: SpriteEvent): void {
    const { drag, pinch } = this;
    if (this.joyMovingFlg) return;
    // Start a zoom here if the second finger was pressed on a bubble (an icon above an item). Bubbles stop the press
    // event, so `mouseDown` was not called.
    if (!pinch && this.beginPinch()) return;
    if (pinch) {
      const [one, other] = pinch.fingers;
      if (touchId !== one.id && touchId !== other.id) return;
      const { x, y } = pinch.centre;
      MapCamera.zoom(x, y, distance(one.place, other.place) - pinch.distance);
    } else if (drag?.finger === touchId) {
      const { map, start } = drag;
      LayerManager.mapLayer.pos(map.x + stageX - start.x, map.y + stageY - start.y);
      MapCamera.clampMap();
    }
  }

  /**
   * Starts a zoom if two fingers are on the map, and returns whether a zoom has started. Does nothing while an item is
   * dragged or the guide runs.
   */
  private beginPinch(): boolean {
    const { mapLayer } = LayerManager;
    const [one, other] = [...stage.touches.values()].filter(({ path }) => path.includes(mapLayer));
    if (!other || MapCamera.dragPosition() || guide.isRunning()) return false;
    this.stopCamera();
    const [a, b] = [one.place, other.place];
    const centre = { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
    this.pinch = { fingers: [one, other], distance: distance(a, b), centre };
    return true;
  }

  mouseUpOrOut({ touchId }: SpriteEvent): void {
    const { pinch, drag } = this;
    const fingers = pinch ? pinch.fingers.map(({ id }) => id) : [drag?.finger];
    if (fingers.includes(touchId)) this.endGestures();
  }

  private endGestures(): void {
    this.drag = undefined;
    this.pinch = undefined;
  }

  mouseWheel({ stageX, stageY, native }: SpriteEvent): void {
    const { deltaY } = native as WheelEvent;
    if (deltaY === 0) return;
    if (!this.joyMovingFlg) this.stopCamera();
    MapCamera.zoom(stageX, stageY, -deltaY);
  }
}

function isWalkingLesson(): boolean {
  const { mainID, stepID } = guide.currentStep();
  return mainID === WALKING_LESSON && stepID === 1;
}
