/*
 * Puts a chapter's stages on a ready-made road and turns a tap on a stage into an event. `setMap`
 * picks the layout by the number of stages, shows the footprints walked so far and then sets each
 * cell, which it finds by the stage's index. Layouts are built once and used again for other
 * chapters, so whatever differs between chapters is set on every call. `nowStageIdx` steers the
 * drawing, and a negative value means that the chapter is finished.
 */
import type { ChapterInfo } from '#clientCore/adventure/ChapterInfo';
import { STAGE_STATU, STAGE_TYPE, type StageInfo } from '#clientCore/adventure/StageInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { onClick } from '#core/component/onClick';
import { EventManager } from '#core/event/EventManager';
import { HashMap } from '#core/util/HashMap';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { Map5UI, Map6UI, Map7UI, Map8UI, Map9UI, Map10UI } from '#ui/adventure/maps/MapsUI';
import type { AdvMapItemUI } from '#ui/adventure/render/AdvMapItemUI';
import { EV_CLICK_STAGE } from './events';

type Cell = ViewOf<typeof AdvMapItemUI>;

/**
 * The keys count the stages without the boss: a chapter of six stages uses `Map5UI`.
 */
const LAYOUTS = new Map([
  [5, Map5UI],
  [6, Map6UI],
  [7, Map7UI],
  [8, Map8UI],
  [9, Map9UI],
  [10, Map10UI],
]);
/**
 * The rest of a footprint's name is its number along the road.
 */
const FOOT = 'foot_';
const BY_LEVEL = 2;

/** Draws a chapter's stages, all but the boss, along its road. Chapters of equal length share a layout. */
export class MapControl {
  /**
   * Keyed by the number of stages. A layout stays here after it has left the screen, ready for the
   * next chapter of that length.
   */
  private readonly layouts = new HashMap<Sprite>();
  private layout?: Sprite;

  constructor(private readonly container: Sprite) {}

  /** Shows a chapter's stages. The map stays empty if there is no layout for their number. */
  setMap(chapter: ChapterInfo): void {
    const stages = chapter.stageInfos.slice(0, -1);
    const layout = this.layouts.get(stages.length) ?? this.createNewMapUI(stages.length);
    // Do not remove a layout to add it again: a tap that has begun on it would be lost.
    if (layout !== this.layout) this.clearMap();
    // Assigned after `clearMap`, which removes the layout held here, and before the cells are set,
    // because `getStageObjByID` searches this field.
    this.layout = layout;
    if (!layout) return;
    this.setUIPath(layout, chapter.nowStageIdx);
    for (const [index, stage] of stages.entries()) this.setUIByInfo(chapter, stage, index);
    // After a call of `clearMap` from outside, the same layout can come back without a parent and
    // has to be added again.
    if (!layout.parent) this.container.addChild(layout);
  }

  /**
   * Takes the layout off the screen but keeps it in `layout`, so the next `setMap` may find it
   * unchanged.
   */
  clearMap(): void {
    this.layout?.removeSelf();
  }

  /**
   * Cells are named after the stage's index, from "0". The result is undefined if there is no
   * layout or no cell of that name.
   */
  getStageObjByID(index: number): Cell | undefined {
    return this.layout?.getChildByName<Cell>(String(index)) ?? undefined;
  }

  private createNewMapUI(count: number): Sprite | undefined {
    const description = LAYOUTS.get(count);
    if (!description) return undefined;
    const layout = new (viewOf(description))();
    layout.name = 'stages';
    this.layouts.add(count, layout);
    return layout;
  }

  /** Shows the footprints up to the current stage, or all of them if every stage is done. */
  private setUIPath(layout: Sprite, current: number): void {
    const numberOf = ({ name }: Sprite) => Number(name.slice(FOOT.length));
    const pieces = layout.children.filter(({ name }) => name.startsWith(FOOT));
    // Sorted by number, since as text "foot_10" would come before "foot_2". `filter` has made a
    // new array, so the drawing order of the children does not change.
    pieces.sort((one, other) => numberOf(one) - numberOf(other));
    // With `current` at 3 the first three pieces show. With -1 they all do.
    for (const [index, piece] of pieces.entries()) piece.visible = current < 0 || index < current;
  }

  /** Sets every part of the cell, as it may have shown another chapter before. */
  private setUIByInfo(chapter: ChapterInfo, stage: StageInfo, index: number): void {
    const cell = this.getStageObjByID(index)!;
    const current = chapter.nowStageIdx;
    const isOpen = chapter.srvData.isOpen === 1;
    cell.txtStage.text = stage.xlsData?.stageTitle ?? '';
    cell.imgNow.visible = cell.imgNow1.visible = cell.boxNow.visible = index === current;
    // A closed chapter carries its lock on the first cell only, though none of its cells can be
    // tapped.
    cell.boxLock.visible = !isOpen && index === 0;
    cell.txtLock.text = lockTextOf(chapter);
    cell.clipStage.visible = stage.type === STAGE_TYPE.PLOT;
    cell.boxGame.visible = stage.type === STAGE_TYPE.GAME;
    cell.clipStage.index = cell.clip_game.index = stage.isPassed ? 1 : 0;
    // A battle shows the figure until it is passed and the reward box from then on.
    cell.imgRole.visible = stage.isBattle && !stage.isPassed;
    cell.boxReward.visible = stage.isBattle && stage.isPassed;
    const isWaiting = stage.isBattle && stage.state === STAGE_STATU.COMPLETE;
    this.setReward(cell, stage, isWaiting);
    // With `current` at 2, stages 3 and later are gray. In a finished chapter all are gray except
    // those with a reward waiting, which stay bright to draw the eye.
    cell.gray = (index > current || current < 0) && !isWaiting;
    // Gray does not mean blocked: in a finished chapter every stage can still be tapped.
    cell.mouseEnabled = isOpen && (index <= current || current < 0);
    // The handler holds `stage`, so it has to be set again whenever the cell shows another one.
    onClick(cell, this, () => EventManager.event(EV_CLICK_STAGE, stage));
  }

  private setReward(cell: Cell, stage: StageInfo, isWaiting: boolean): void {
    // Both branches are needed, because the cell may still be playing the animation for an earlier
    // chapter.
    if (isWaiting) cell.ani2.play(0, true);
    else cell.ani2.gotoAndStop(0);
    cell.imgLight.visible = cell.boxSparkles.visible = isWaiting;
    cell.clipBox.index = isWaiting ? 0 : 1;
    // Only the first entry is shown. An empty list hides its box.
    const [reward] = stage.firstRewards;
    cell.boxRwdInfo.visible = reward !== undefined;
    if (!reward || !stage.isPassed) return;
    cell.imgRwd.skin = ItemsInfo.getItemIconUrl(reward.id);
    cell.txtReward.text = `x${reward.cnt}`;
  }
}

function lockTextOf({ xlsData }: ChapterInfo): string {
  // The level requirement may stand anywhere in the list: a `v2` of 15 gives "15级解锁". Without one,
  // the text says only that the chapter is locked.
  const level = xlsData.require.find(({ v1: kind }) => kind === BY_LEVEL);
  return level ? `${level.v2}级解锁` : '未解锁';
}
