/*
 * Fills two lists with badge ids from row 1 of `family` and previews the selected item of each.
 * `init` preloads the table because `initOver` reads it. Confirming sends both ids as a global
 * event; closing or cancelling sends nothing, so a listener keeps its earlier choice.
 */
import { followScroll } from '#core/component/followScroll';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Image } from '#engine/Image';
import { idsWithin } from '#rules/family';
import { FamilyBadgeUI } from '#ui/familyBadge/FamilyBadgeUI';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.UPDATE_FAMILY_BADGE]: [badgeBase: number, badgeType: number];
  }
}

/** Lets the player choose an emblem and a board, and fires an event with the choice. */
export class FamilyBadgePanel extends viewOf(FamilyBadgeUI) {
  override init(): void {
    this.addPreLoad(xls.load('family'));
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnCancel, this.destroy);
    this.onClick(this.btnSure, this.onSure);
  }

  override initOver(): void {
    const { badgeType, badgeBase } = xls.get('family').get(1)!;
    this.initList(this.badgeList, badgeType, this.imgBadge);
    this.initList(this.boardList, badgeBase, this.imgBorad);
    followScroll(this.badgeList, this.imgTrack, this.imgBar);
  }

  private initList(list: FamilyBadgePanel['badgeList'], range: xls.pair, preview: Image): void {
    this.bindList(list, {
      render: (cell, id: number, index) => {
        cell.ico.skin = pathConfig.getFamilyBadgeUrl(id);
        cell.select.visible = index === list.selectedIndex;
      },
    });
    // The handler and the array are both in place before the first item is selected, because the
    // handler reads `selectedItem` to find the picture.
    list.selectHandler = () => (preview.skin = pathConfig.getFamilyBadgeUrl(list.selectedItem));
    list.array = idsWithin(range);
    list.selectedIndex = 0;
  }

  private onSure(): void {
    // The board goes first, as in the tuple declared above and in the parameters of `changeBadge`.
    // Both ids are numbers, so their types would not reveal a swap.
    EventManager.event(globalEvent.UPDATE_FAMILY_BADGE, [
      this.boardList.selectedItem,
      this.badgeList.selectedItem,
    ]);
    this.destroy();
  }
}
