/*
 * Runs the rounds of the game. `onPreloadOver` builds the board and starts a round; a press on the
 * board creates a `LinkChain`, and its drop leads through `onMouseUp` to `startLink`, which
 * removes the flowers, refills the board and spends a move. `updateView` then redraws the counters
 * and decides whether the round is won or lost. The counts, the moves and `isOver` belong to one
 * round and are reset by `gameStart`, while the board object and the start panel are made once and
 * serve all rounds.
 */
import * as alert from '#clientCore/alert/alert';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { hasDebugKeys } from '#clientCore/debug/hasDebugKeys';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { MiniGameFrame } from '#clientCore/miniGame/MiniGameFrame';
import type { MiniGameStageInfo } from '#clientCore/miniGame/MiniGameStageInfo';
import { followPointer } from '#core/component/followPointer';
import { BC } from '#core/event/BC';
import * as guide from '#core/guide/guide';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { Rectangle } from '#engine/Rectangle';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { GAME_SOURCE, POINTS_A_MOVE } from '#rules/miniGame';
import { LinkGameModuleUI } from '#ui/linkGame/LinkGameModuleUI';
import type { TargetRenderUI } from '#ui/linkGame/TargetRenderUI';
import type { Block } from './Block';
import { LinkBoard } from './LinkBoard';
import { LinkChain } from './LinkChain';
import { HOW_TO, LinkGuidePanel } from './LinkGuidePanel';
import { LinkStartPanel } from './LinkStartPanel';
import { BLOCK_DROP_TIME, type Chapter, cellAt, flowerSkin, GROWN, middleOf, SIZE } from './linkRules';

const FIRST_STAGE = { stageId: 10102, type: GAME_SOURCE.ADVENTURE };
const GUIDE_NAME = 'linkGameModule';
const BURST = 'res/animate/linkGame/flowerBreak.sk';
/** The skins of the burst animation, by base element, from 1. */
const BURST_SKINS = ['purple', 'bule', 'white', 'yellow'];
const FLIGHT_TIME = 700;
const CHEERED_LENGTH = 6;
/** How much taller the window of the targets is than their list. */
const TARGETS_MARGIN = 94;

/** The player draws chains of equal flowers to collect them, until the targets are reached or the moves run out. */
export class LinkGameModule extends viewOf(LinkGameModuleUI) {
  private frame!: MiniGameFrame;
  private _chapter!: Chapter;
  private board!: LinkBoard;
  private _startPanel!: LinkStartPanel;
  /** How many flowers this round has removed, by element. */
  private readonly _completeNumHash = new Map<number, number>();
  private _moveCount = 0;
  /**
   * True while new flowers fall. `onMouseDown` ignores presses during that time.
   */
  private _droppingFlg = false;
  private isOver = false;
  private readonly targets = this.bindList(this.listTarget, { render: this.onListRender });

  override init(info: MiniGameStageInfo = FIRST_STAGE): void {
    // Has to come first, because `isFirstStage` below reads the stage from the frame.
    this.frame = new MiniGameFrame(this, info);
    this.addPreLoad(xls.load('gameLinkChapter'));
    this.addPreLoad(xls.load('gameLinkElement'));
    this.addPreLoad(BoneMgr.ins.preload(BURST));
    if (this.isFirstStage) this.addPreLoad(BoneMgr.ins.preload(HOW_TO));
    // One pointer at a time while the game is open, since a chain follows a single drag.
    // `closeOver` turns this on again.
    stage.multiTouch = false;
  }

  override onPreloadOver(): void {
    this._chapter = xls.get('gameLinkChapter').get(this.frame.miniGameId)!;
    const { area, targetGroup } = this._chapter;
    // `area` counts from 1. Area 1 gives 5 by 4 cells with a side of 145, so the board measures
    // 725 by 580.
    const grid = SIZE[area - 1];
    this.boxAll.size(grid.mapW * grid.size, grid.mapH * grid.size);
    // Hides the new flowers that `refill` places above the top edge until they fall into view.
    this.boxContain.clipArea = new Rectangle(0, 0, this.boxAll.width, this.boxAll.height);
    this.board = new LinkBoard(this.boxContain, this._chapter, grid);
    this.targets.repeatY = targetGroup.length;
    this.targets.array = targetGroup;
    this.boxTargets.height = this.targets.height + TARGETS_MARGIN;
    this._startPanel = new LinkStartPanel(this._chapter);
    this.gameStart();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.onClose);
    BC.addEvent(this, this.boxContain, Events.MOUSE_DOWN, this, this.onMouseDown);
    // Once the cheer that `startLink` plays has ended, the host returns to this animation.
    BC.addEvent(this, this.skHost, Events.STOPPED, this, () => this.skHost.play('static'));
    if (hasDebugKeys()) BC.addEvent(this, stage, Events.KEY_DOWN, this, this.onKeyDown);
    // Needs the start panel, so the listeners can be added only after `onPreloadOver` has made it.
    if (this.isFirstStage) BC.addOnceEvent(this, this._startPanel, Events.CLOSE, this, this.onShowGuide);
    guide.provideTargets(this, GUIDE_NAME, (name) => this.findGuideHoleInfo(name));
  }

  override popupOver(): void {
    DialogMgr.ins.openOver(this, this._startPanel);
  }

  protected override closeOver(): void {
    BoneMgr.ins.cleanTempLet(BURST);
    stage.multiTouch = true;
  }

  private get isFirstStage(): boolean {
    return this.frame.info.stageId === FIRST_STAGE.stageId;
  }

  private get movesLeft(): number {
    return this._chapter.moveLimit - this._moveCount;
  }

  private collected(id: number): number {
    return this._completeNumHash.get(id) ?? 0;
  }

  // ---- a round

  private gameStart(): void {
    void this.frame.beginOrLeave();
    this._moveCount = 0;
    this._completeNumHash.clear();
    this.isOver = false;
    this.board.createMap();
    this.updateView();
  }

  private updateView(): void {
    this.txtTime.value = this.movesLeft;
    this.targets.refresh();
    // The targets are checked before the moves, so a last move that reaches them still wins.
    if (this._chapter.targetGroup.every(({ v1: id, v2: need }) => this.collected(id) >= need)) this.win();
    else if (this.movesLeft === 0) this.lose();
  }

  private onListRender(cell: ViewOf<typeof TargetRenderUI>, { v1: id, v2: need }: xls.pair): void {
    const count = this.collected(id);
    cell.imgIcon.skin = flowerSkin(id);
    cell.txt.text = `${count}/${need}`;
    cell.imgOk.visible = count >= need;
    // Slides the mask in from the left. With 3 of 12 collected and a width of 100, x is 100 *
    // (0.25 - 1) = -75; at 12 it is 0. The cap at 1 stops it there when more are collected than
    // needed.
    cell.imgMask.x = cell.imgPro.width * (Math.min(count / need, 1) - 1);
  }

  private win(): void {
    guide.reportAction('linkGameSucc');
    // The score comes from the moves left over, so a win with the last move scores 0.
    this.finish(true, this.movesLeft * POINTS_A_MOVE);
  }

  private lose(): void {
    this.finish(false, 0);
  }

  private finish(isWin: boolean, score: number): void {
    // From here on `onMouseUp` discards a chain that is still being drawn, until `gameStart`
    // resets the flag.
    this.isOver = true;
    const result = { isWin, score, txtTitle: '本轮消耗次数', txtValue: String(this._moveCount) };
    void this.frame.finish(result, () => this.gameStart());
  }

  // ---- a move

  private onMouseDown(press: SpriteEvent): void {
    const spotOf = ({ stageX, stageY }: SpriteEvent) => this.boxContain.globalToLocal(stageX, stageY);
    const cell = cellAt(this.board.grid, spotOf(press));
    // A press outside the cells, which includes the right and bottom edges, starts nothing.
    if (!cell || this._droppingFlg) return;
    followPointer(this, press, () => {
      const chain = new LinkChain(this, this._chapter, this.board, cell, spotOf(press));
      return {
        move: (event) => chain.dragTo(spotOf(event)),
        drop: () => this.onMouseUp(chain),
        end: () => chain.cancleLink(),
      };
    });
  }

  private onMouseUp(chain: LinkChain): void {
    // Comes before `startLink`, because the flowers need their icons visible again to fly to the
    // target.
    chain.cancleLink();
    // A single flower is no chain, so a mere tap costs no move.
    if (chain.blocks.length > 1 && !this.isOver) this.startLink(chain);
  }

  private startLink({ blocks, element }: LinkChain): void {
    // The burst goes first, because `flyToTarget` may dispose of the flower at once. `flyToTarget`
    // also takes care of each sprite, which `refill` does not do.
    for (const block of blocks) {
      this.playAnimate(block);
      this.flyToTarget(block);
    }
    this.board.refill(blocks, element);
    this._droppingFlg = true;
    // As long as the fall in `Block.moveToPos`, so presses count again when the flowers have
    // landed.
    timer.once(BLOCK_DROP_TIME, this, () => {
      this._droppingFlg = false;
    });
    if (blocks.length >= CHEERED_LENGTH) this.skHost.play('happy', false);
    // Counted under the id of the chained flowers. Grown flowers that the chain leaves behind
    // count only when they are chained themselves.
    this._completeNumHash.set(element.elementId, this.collected(element.elementId) + blocks.length);
    this._moveCount += 1;
    this.updateView();
  }

  private playAnimate(block: Block): void {
    const { x, y } = middleOf(this.board.grid, block);
    // A grown flower bursts like its base element: ids 3 and 103 both give index 2, 'white'.
    const defaultSkinName = BURST_SKINS[(block.id % GROWN) - 1];
    BoneMgr.ins.play(BURST, 0, false, this.boxAnimate, { defaultSkinName }).pos(x, y);
  }

  private flyToTarget(block: Block): void {
    const index = this._chapter.targetGroup.findIndex(({ v1: id }) => id === block.id);
    // A flower that is no target has nowhere to fly.
    if (index < 0) {
      block.dispose();
      return;
    }
    const { imgIcon } = this.targets.getCell(index)!;
    // Goes through global coordinates, because the icon and `boxFly` have different parents.
    const goal = imgIcon.localToGlobal(imgIcon.pivotX, imgIcon.pivotY);
    const { x, y } = this.boxFly.globalToLocal(goal.x, goal.y);
    const start = middleOf(this.board.grid, block);
    block.stopAnimations();
    // The flower shrinks around its centre, and its position now means the middle of the cell, as
    // `middleOf` returns it.
    block.anchorX = block.anchorY = 0.5;
    this.boxFly.addChild(block).pos(start.x, start.y);
    Tween.to(block, { x, y, scaleX: 0.5, scaleY: 0.5 }, FLIGHT_TIME, Ease.backIn, () => {
      block.dispose();
      // Several flowers may land on the same icon in quick succession. Each landing ends the
      // previous bounce and starts again from 0.7, so the icon always settles at 0.5.
      Tween.clearAll(imgIcon);
      Tween.to(imgIcon.scale(0.7), { scaleX: 0.5, scaleY: 0.5 }, BLOCK_DROP_TIME);
    });
  }

  // ---- guide and closing

  private onKeyDown({ code, shiftKey }: KeyboardEvent): void {
    // `isOver` keeps the key from finishing a round twice.
    if (shiftKey && code === 'KeyA' && !this.isOver) this.win();
  }

  private onShowGuide(): void {
    DialogMgr.ins.openOver(this, new LinkGuidePanel());
  }

  /**
   * Highlights the start button two frames later, when its panel no longer moves. All other targets are found by their
   * names.
   */
  private findGuideHoleInfo(name: string): undefined {
    if (name === 'btnStart') timer.frameOnce(2, this, () => guide.highlight(this._startPanel.btnStart));
  }

  private onClose(): void {
    // Only a guide step of this very module holds the player here; during a step of another module
    // the window closes as usual.
    if (guide.isRunning() && guide.currentStep().moduleName === GUIDE_NAME)
      alert.showFWords('新手引导中，不能直接退出游戏!');
    else this.destroy();
  }
}
