import { GainedWords } from '#clientCore/alert/GainedWords';
import { RewardPanel } from '#clientCore/alert/RewardPanel';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { closingScreens } from '#clientCore/frame/popup';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { Point } from '#engine/Point';
import { hitTest, type SpriteEvent } from '#engine/PointerInput';
import { Rect } from '#engine/Rect';
import type { Sprite } from '#engine/Sprite';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { newPlayerGuideUI } from '#ui/newPlayerGuide/newPlayerGuideUI';
import { GuideHoleInfo } from './GuideHoleInfo';
import type { GuideLook } from './GuideRow';
import { GuideTalk } from './GuideTalk';
import type { Area } from './placeTalk';
import { tapAt } from './playStep';

const ARROW_GAP = { above: 60, below: 50 };
const ARROW_SIZE = 50;
const ALMOST_INVISIBLE = 0.1;
/** Prefix in the names of targets that only mark an area and take no taps themselves. */
const MARKER = 'mcGuide';

const BACK_HOME: GuideLook = {
  npcShowFlag: 1,
  npcTalk: '快点击这里返回自己的家园吧！',
  operationBehavior: '',
  moduleName: '',
  objectName: MARKER,
  keepFree: '',
  blockAlpha: 0,
  blockThrough: 1,
  maskAlpha: 0.5,
  arrowHideFlag: 0,
  arrowRotation: 'up',
};

/**
 * Darkens the stage except for a hole over the guide's target, and shows a figure who says what to do there. The hole
 * moves with its target.
 *
 * While the target cannot be tapped, the overlay is hidden and blocks nothing, so that it never locks the player in.
 * While messages about new items (`GainedWords`) are shown, the overlay is transparent, so that the player can read
 * them. It still blocks the taps beside the hole. Otherwise, the player could do the next steps before the guide asks
 * for them.
 */
export class GuideOverlay extends viewOf(newPlayerGuideUI) {
  /** The dark areas to the left of the hole, above it, to the right and below, and the hole itself. */
  private readonly _bgArr = Array.from({ length: 5 }, () => this.addChildAt(new Rect(), 0));
  private readonly _movieSk = this.addLoop('res/animate/guide/guideLight.sk');
  private readonly _handMovieSk = this.addLoop('res/animate/guide/hand.sk');
  private _curHoleInfo?: GuideHoleInfo;
  private readonly talk = new GuideTalk(this);
  private look = BACK_HOME;
  private target?: Sprite;
  private showsHand = false;

  /**
   * `tap` is called for taps that are not on a button. It gets the place of the tap, except for taps on the text box:
   * these are not meant for nodes behind the box.
   */
  constructor(handlers: { tap(meant?: Point): void; skip(): void; backHome(): void }) {
    super();
    this.name = 'overlay';
    this.talk.checkChangeNpc(1);
    for (const piece of this._bgArr) piece.fillColor = '#000000';
    this.on(Events.CLICK, this, ({ target, stageX, stageY }: SpriteEvent) => {
      if (this.isTransparent) return;
      if (target.isWithin(this.btnSkip)) handlers.skip();
      else if (target.isWithin(this.btnBackHome)) handlers.backHome();
      else if (target.isWithin(this.mcTalkCon)) handlers.tap();
      else handlers.tap(new Point(stageX, stageY));
    });
  }

  /** Whether the overlay blocks taps. It also does so while it is transparent. */
  get isBlocking(): boolean {
    return this.displayed && this.visible;
  }

  /** Whether the target is on the stage, and not on a screen that is closing. Other nodes may cover the target. */
  get isTargetShown(): boolean {
    const { target } = this;
    if (!this.displayed || !target) return this.displayed;
    return target.displayed && !closingScreens().some((screen) => target.isWithin(screen));
  }

  checkChangeNpc(npcID?: number): void {
    this.talk.checkChangeNpc(npcID);
  }

  /**
   * Shows a step. Without a target, the hole (the highlighted area) is nearly the whole stage. `showsHand` adds a hand
   * that shows how to drag the target.
   */
  showGuideCoverUI(look: GuideLook, target?: Sprite, showsHand = false): void {
    this.look = look;
    this.target = target;
    this.showsHand = showsHand;
    this._curHoleInfo = undefined;
    this.mcBack.visible = look === BACK_HOME;
    this.talk.say(look);
    for (const part of this.mcTalkCon.children) part.mouseEnabled = !this.isOpen || part === this.btnSkip;
    LayerManager.guideLayer.addChild(this);
    this.aniArrow.play(0, true);
    this.updateHole();
    timer.frameLoop(1, this, this.updateHole);
  }

  /**
   * Taps the stage again at this point, if the point lies on the highlighted target and the current step lets taps
   * through.
   */
  tapAgain(point: Point): void {
    const { target, look } = this;
    if (target && look.blockThrough === 1 && this.findHole()?.contains(point)) tapAt(point);
  }

  showBackBtn(): void {
    this.showGuideCoverUI(BACK_HOME, this.btnBackHome);
  }

  hide(): void {
    this.removeSelf();
    this.aniArrow.stop();
    this.mcBack.visible = false;
    this.target = undefined;
    timer.clear(this, this.updateHole);
  }

  /** Makes the next frame draw the overlay again, because the size of the stage has changed. */
  override fitStage(): void {
    this._curHoleInfo = undefined;
  }

  private addLoop(url: string): SkeletonPlayer {
    const player = this.addChild(new SkeletonPlayer());
    player.mouseEnabled = false;
    player.url = url;
    return player;
  }

  private updateHole(): void {
    const hole = this.findHole();
    this.visible = hole !== undefined;
    this.isTransparent = GainedWords.areShown;
    if (!hole) return;
    if (this._curHoleInfo?.equals(hole) && !this.talk.isInTheWay(this.look)) return;
    this._curHoleInfo = hole;
    this.drawBgDigHole(hole);
    this.placePointers(hole);
    this.talk.setNpcTalkPos(
      this.look,
      this.mcArrow.visible ? [this.arrowArea] : [],
      this.hasHole ? hole.area : undefined,
    );
  }

  private get isTransparent(): boolean {
    return this.alpha === 0;
  }
  private set isTransparent(isTransparent: boolean) {
    if (isTransparent === this.isTransparent) return;
    this.alpha = isTransparent ? 0 : 1;
    if (!isTransparent) this.markChanged();
  }

  /** Whether the step highlights nothing and lets all taps through to the game, even those on the text box. */
  private get isOpen(): boolean {
    const { arrowHideFlag, blockThrough, objectName } = this.look;
    return arrowHideFlag === 1 && blockThrough === 1 && (!objectName || objectName.startsWith(MARKER));
  }

  /** Whether the overlay highlights a target and darkens the rest of the stage. */
  private get hasHole(): boolean {
    return this.target !== undefined && !this.isOpen;
  }

  /**
   * Returns the area to highlight, or undefined if the overlay has to be hidden. The overlay is hidden while the target
   * is not visible or cannot be tapped, and while a message box or a loading view covers the target.
   */
  private findHole(): GuideHoleInfo | undefined {
    const { target, look } = this;
    if (target && !target.displayed) return undefined;
    if (look === BACK_HOME && RewardPanel.isShown) return undefined;
    const hole = new GuideHoleInfo(target);
    if (LoadingManager.isCovering || isUnderSystemBox(hole.centre)) return undefined;
    if (!target || look.blockThrough === 0 || look.objectName.startsWith(MARKER)) return hole;
    return takesTap(target, hole) ? hole : undefined;
  }

  private drawBgDigHole({ pos: { x, y }, width, height }: GuideHoleInfo): void {
    const { maskAlpha, blockAlpha, blockThrough } = this.look;
    const { width: right, height: bottom } = stage;
    const pieces = [
      [0, 0, x, bottom],
      [x, 0, right - x, y],
      [x + width, y, right - x - width, height],
      [x, y + height, right - x, bottom - y - height],
      [x, y, width, height],
    ];
    const { hasHole, isOpen } = this;
    for (const [index, [left, top, across, down]] of pieces.entries()) {
      const piece = this._bgArr[index];
      piece.pos(left, top).size(Math.max(0, across), Math.max(0, down)).alpha = hasHole ? maskAlpha : 0;
      piece.mouseEnabled = !isOpen;
    }
    const block = this._bgArr.at(-1)!;
    block.alpha = blockAlpha;
    block.visible = !hasHole || (blockAlpha < ALMOST_INVISIBLE && maskAlpha < ALMOST_INVISIBLE);
    this.mcRoundMask.pos(x, y).size(width, height).visible = !block.visible;
    block.mouseEnabled = this.mcRoundMask.mouseEnabled = blockThrough === 0;
  }

  private placePointers({ pos: { y }, height, centre }: GuideHoleInfo): void {
    const { mcArrow, _movieSk, _handMovieSk, look, showsHand } = this;
    const pointsUp = look.arrowRotation === 'up';
    mcArrow.visible = look.arrowHideFlag === 0;
    mcArrow.scaleY = pointsUp ? -1 : 1;
    mcArrow.pos(
      centre.x - mcArrow.width / 2,
      pointsUp ? Math.min(y + height + ARROW_GAP.below, stage.height) : y - ARROW_GAP.above,
    );
    _movieSk.pos(centre.x, centre.y).visible = mcArrow.visible && !showsHand;
    _handMovieSk.pos(centre.x, centre.y).visible = showsHand;
  }

  private get arrowArea(): Area {
    const { x, y, scaleY } = this.mcArrow;
    return { x, y: scaleY < 0 ? y - ARROW_SIZE : y, width: ARROW_SIZE, height: ARROW_SIZE };
  }
}

/**
 * Whether a message box on the system layer covers this point. The background of the box is half transparent, so the
 * player would see the guide's arrow through it.
 */
function isUnderSystemBox(point: Point): boolean {
  const { systemLayer } = LayerManager;
  return hitTest(systemLayer, systemLayer.parentToLocal(point)) !== null;
}

/** Whether a tap in the middle of the hole would reach the target, and not a node that covers it. */
function takesTap(target: Sprite, { centre }: GuideHoleInfo): boolean {
  for (let node: Sprite | null = target; node; node = node.parent) if (!node.visible) return false;
  const layers = stage.children.slice(0, stage.children.indexOf(LayerManager.guideLayer));
  for (const layer of layers.reverse()) {
    const hit = hitTest(layer, layer.parentToLocal(centre));
    if (hit) return !target.disabled && (hit.isWithin(target) || target.isWithin(hit));
  }
  return false;
}
