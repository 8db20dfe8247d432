import { RewardPanel } from '#clientCore/alert/RewardPanel';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { hitTest, type SpriteEvent } from '#engine/PointerInput';
import { Rect } from '#engine/Rect';
import type { Sprite } from '#engine/Sprite';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { newPlayerGuideUI } from '#ui/newPlayerGuide/newPlayerGuideUI';
import { GuideHoleInfo } from './GuideHoleInfo';
import { CLICK_BLANK, type GuideLook } from './GuideRow';
import { placeTalk } from './placeTalk';

const FIGURES: Record<number, string | undefined> = { 1: '铃芽', 2: '蒲小满' };
/** From a hole further right than this on, the figure stands left of her words. */
const FIGURE_TURNS_AT = 350;
/** With the figure on either side: where in its box the talk begins, and where the skip button stands. */
const TALK = { width: 632, height: 352, left: { from: 40, skip: 161 }, right: { from: 203, skip: 713 } };
/** How large the talk is where the hole is the whole stage. */
const IN_THE_HOLE = 0.8;
/** The player has to read what stands above the buttons of these. */
const QUESTIONS = ['alert', 'AlertRewardPanel', 'quickBuy'];
const ARROW_GAP = { above: 60, below: 50 };
const FAINT = 0.1;
/** Targets of this name only mark an area, and take no taps themselves. */
const MARKER = 'mcGuide';

const BACK_HOME: GuideLook = {
  npcShowFlag: 1,
  npcTalk: '快点击这里返回自己的家园吧！',
  operationBehavior: '',
  moduleName: '',
  objectName: MARKER,
  blockAlpha: 0,
  blockThrough: 1,
  maskAlpha: 0.5,
  arrowHideFlag: 0,
  arrowRotation: 'up',
};

/**
 * Darkens the stage but for a hole over the guide's target, and has a figure say what to do there. The hole moves
 * with its target. While the player could not tap that, the overlay stands aside: it must never lock anybody in.
 */
export class GuideOverlay extends viewOf(newPlayerGuideUI) {
  /** Left of the hole, above, right of and below it, and the hole itself. */
  private readonly _bgArr = Array.from({ length: 5 }, () => this.addChildAt(new Rect(), 0));
  private readonly _movieSk = this.addLoop('res/animate/guide/guideLight.sk');
  private readonly _handMovieSk = this.addLoop('res/animate/guide/hand.sk');
  private _curHoleInfo?: GuideHoleInfo;
  private look = BACK_HOME;
  private target?: Sprite;
  private showsHand = false;

  constructor(handlers: { tap(): void; skip(): void; backHome(): void }) {
    super();
    this.name = 'overlay';
    this.checkChangeNpc(1);
    for (const piece of this._bgArr) piece.fillColor = '#000000';
    // What does not listen lets a tap fall through.
    for (const part of [...this._bgArr, ...this.mcTalkCon.children]) part.mouseEnabled = true;
    this.on(Events.CLICK, this, ({ target }: SpriteEvent) => {
      if (target.isWithin(this.btnSkip)) handlers.skip();
      else if (target.isWithin(this.btnBackHome)) handlers.backHome();
      else handlers.tap();
    });
  }

  /** Whether the player sees it, or is held by it. */
  get isLeading(): boolean {
    return this.displayed && this.visible;
  }

  /** Any other than the two figures leaves the one who is there. */
  checkChangeNpc(npcID = 0): void {
    const name = FIGURES[npcID];
    if (!name) return;
    this.mcLeftNpc.skin = this.mcRightNpc.skin = `newPlayerGuide/npc${npcID}.png`;
    this.txtNpcName.text = name;
  }

  /** Without a target, nearly the whole stage is the hole. A hand shows what is to be dragged. */
  showGuideCoverUI(look: GuideLook, target?: Sprite, showsHand = false): void {
    this.look = look;
    this.target = target;
    this.showsHand = showsHand;
    this._curHoleInfo = undefined;
    this.mcBack.visible = look === BACK_HOME;
    LayerManager.guideLayer.addChild(this);
    this.aniArrow.play(0, true);
    this.follow();
    timer.frameLoop(1, this, this.follow);
  }

  showBackBtn(): void {
    this.showGuideCoverUI(BACK_HOME, this.btnBackHome);
  }

  hide(): void {
    this.removeSelf();
    this.aniArrow.stop();
    this.mcBack.visible = false;
    this.target = undefined;
    timer.clear(this, this.follow);
  }

  /** The stage beside the hole has changed, even where the hole has not. */
  override fitStage(): void {
    this._curHoleInfo = undefined;
  }

  private addLoop(url: string): SkeletonPlayer {
    const player = this.addChild(new SkeletonPlayer());
    player.mouseEnabled = false;
    player.url = url;
    return player;
  }

  private follow(): void {
    const hole = this.findHole();
    this.visible = hole !== undefined;
    if (!hole || this._curHoleInfo?.equals(hole)) return;
    this._curHoleInfo = hole;
    this.drawBgDigHole(hole);
    this.placePointers(hole);
    this.setNpcTalkPos(hole);
  }

  /** None while the target is gone, or is to be tapped and cannot be. The call home lets a reward be seen first. */
  private findHole(): GuideHoleInfo | undefined {
    const { target, look } = this;
    if (target && !target.displayed) return undefined;
    if (look === BACK_HOME && RewardPanel.isShown) return undefined;
    const hole = new GuideHoleInfo(target);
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
    for (const [index, [left, top, across, down]] of pieces.entries())
      this._bgArr[index].pos(left, top).size(Math.max(0, across), Math.max(0, down)).alpha = maskAlpha;
    const block = this._bgArr.at(-1)!;
    block.alpha = blockAlpha;
    block.visible = blockAlpha < FAINT && maskAlpha < FAINT;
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

  private setNpcTalkPos({ pos, width, height }: GuideHoleInfo): void {
    const { mcTalkCon, look } = this;
    const isLeft = pos.x > FIGURE_TURNS_AT;
    const side = isLeft ? TALK.left : TALK.right;
    mcTalkCon.visible = look.npcShowFlag === 1;
    this.txtNpcWord.text = look.npcTalk;
    this.imgContinue.visible = look.operationBehavior === CLICK_BLANK;
    this.mcLeftNpc.visible = isLeft;
    this.mcRightNpc.visible = !isLeft;
    this.btnSkip.x = side.skip;
    const { x, y, scale } = this.target
      ? placeTalk({ x: pos.x, y: pos.y, width, height }, TALK, stage, QUESTIONS.includes(look.moduleName))
      : { x: pos.x, y: stage.height - TALK.height * IN_THE_HOLE, scale: IN_THE_HOLE };
    mcTalkCon.scale(scale).pos(x - side.from * scale, y);
  }
}

/** Whether a tap in the middle of the hole would reach the target, and not what has come to lie over it. */
function takesTap(target: Sprite, { centre }: GuideHoleInfo): boolean {
  if (LayerManager.loadingLayer.children.length > 0) return false;
  for (let node: Sprite | null = target; node; node = node.parent) if (!node.visible) return false;
  const layers = stage.children.slice(0, stage.children.indexOf(LayerManager.guideLayer));
  for (const layer of layers.reverse()) {
    const hit = hitTest(layer, layer.parentToLocal(centre));
    if (hit) return !target.disabled && (hit.isWithin(target) || target.isWithin(hit));
  }
  return false;
}
