/*
 * Shows a shop's suits in a scrolling list with arrow buttons that move it by one suit. `redraw`
 * works out how far the suits are revealed, fills the list and updates the arrows; it runs on
 * opening and again when clothes, materials or the family's buildings change. A tap on an unlocked
 * suit goes to the `open` callback from the constructor, so the owner decides what follows.
 */
import * as alert from '#clientCore/alert/alert';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { ShowPanelUI } from '#ui/familyTailor/panel/ShowPanelUI';
import { showSuit } from '../item/showSuit';
import { type Shop, type Suit, suitsOf } from '../shops';

/**
 * How many suits count as visible at once when the right arrow is shown or hidden.
 */
const IN_VIEW = 4;
/** How many locked suits after the last unlocked one show their names and colours. */
const REVEALED = 3;

/** The list of a shop's suits. */
export class ShowPanel extends viewOf(ShowPanelUI) {
  private shop!: Shop;
  private lastRevealed = -1;
  private readonly suits = this.bindList(this.list, {
    render: (cell, suit: Suit, index) => showSuit(cell, this.shop, suit, index <= this.lastRevealed),
    onTap: (suit) => this.choose(suit),
  });

  constructor(private readonly open: (suit: Suit) => void) {
    super();
    // Both arrows start from the goal, so quick taps add up while the list is still moving. From
    // 2.5 suits, left goes to 3 - 1 = 2 and right to 2 + 1 = 3.
    this.onClick(this.btnLeft, () => this.list.tweenTo(Math.ceil(this.scrolledSuits('goal')) - 1));
    this.onClick(this.btnRight, () => this.list.tweenTo(Math.floor(this.scrolledSuits('goal')) + 1));
    this.list.scrollBar!.on(Events.CHANGE, this, this.showArrows);
  }

  override init(shop: Shop): void {
    this.shop = shop;
    this.redraw();
  }

  override addEventListeners(): void {
    this.onEvent(globalEvent.CLOTH_CHANGE, this.redraw);
    this.onEvent(globalEvent.MATERIAL_CHANGE, this.redraw);
    this.onEvent(globalEvent.UPDATE_FAMILY_BUILD, this.redraw);
    guide.provideTargets(this, 'familyTailorModuleShow', (name) =>
      name === 'firstClothCell' ? (this.list.getCell(0) ?? undefined) : undefined,
    );
  }

  override popupOver(): void {
    timer.frameOnce(2, this, () => guide.reportState('familyTailorShowPanelOpen'));
  }

  /**
   * Returns a scroll position as a number of suits, which may be a fraction. `value` is the current position, and
   * `goal` the position to which the list is moving.
   */
  private scrolledSuits(at: 'value' | 'goal'): number {
    // Rounding first drops a remainder such as 0.3, which would otherwise keep the left arrow
    // visible at the start.
    return Math.round(this.list.scrollBar![at]) / this.list.placeOf(1);
  }

  private redraw(): void {
    const suits = suitsOf(this.shop);
    const unLockIndex = suits.findLastIndex((suit) => !this.shop.lockOf(suit));
    // If the last unlocked suit has index 2, suits 0 to 5 are revealed, including locked ones
    // before it. With no unlocked suit, -1 reveals none.
    this.lastRevealed = unLockIndex < 0 ? -1 : unLockIndex + REVEALED;
    this.suits.array = suits;
    this.showArrows();
  }

  private showArrows(): void {
    this.btnLeft.visible = this.scrolledSuits('value') > 0;
    // With 6 suits, the arrow disappears at position 2, since 2 + 4 is not below 6.
    this.btnRight.visible = this.scrolledSuits('value') + IN_VIEW < this.list.length;
  }

  private choose(suit: Suit): void {
    guide.reportAction('templeClothSelect');
    if (this.shop.lockOf(suit)) alert.showFWords('当前图纸尚未解锁^_^');
    else this.open(suit);
  }
}
