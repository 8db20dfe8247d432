/*
 * Lets the player make the pieces of one suit, which are spread over tabs by kind of clothing.
 * `init` stores the shop and the suit, dresses the doll and selects the first tab; the tab fills
 * the list and chooses its first piece, and that choice redraws the panel. Making a piece only
 * sends the request. The events for clothes, materials and the bag then bring the new state in
 * through `redraw`.
 */
import { showItems } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { toItems } from '#clientCore/data/rewardsOf';
import { CLOTH_TYPE } from '#clientCore/person/CLOTH_TYPE';
import { Person } from '#clientCore/person/Person';
import { setActionKey } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { timer } from '#engine/timer';
import type { Pattern } from '#rules/familyTailor';
import { GUIDED_HAIR } from '#rules/guide';
import type { ClothItemUI } from '#ui/familyTailor/item/ClothItemUI';
import { MakePanelUI } from '#ui/familyTailor/panel/MakePanelUI';
import { GUIDED_SHOES, isOwned, type Shop, ShopType, type Suit, upright } from '../shops';

const { Hair, Cloth, Skirt, Shoe, Wing, HandTool, Head, Ear, Necklace, Hand, Belt, Anklet } = CLOTH_TYPE;
const { Eyebrow, Eye, Mouth, Face } = CLOTH_TYPE;
/**
 * One row for each tab, read with the same index as `tabParts`, so the two must keep the same
 * order. A piece whose kind is in no row still counts in the suit's progress but appears under no
 * tab.
 */
const KINDS_BY_TAB: readonly (readonly number[])[] = [
  [Hair, Cloth, Skirt, Shoe, Wing],
  [HandTool, Head, Ear, Necklace, Hand, Belt, Anklet],
  [Eyebrow, Eye, Mouth, Face],
];
/** The pieces that come first while a guide runs, by the guide's number. */
const GUIDED_PIECES: Record<number, readonly number[] | undefined> = { 4: GUIDED_SHOES, 5: GUIDED_HAIR };
const DOLL_SCALE = 0.6;
const PRICE_COLOUR = { enough: '#805329', short: '#ef140b' } as const;

/** Missing pieces come before owned ones, and the guide's pieces before all others. */
function sortCloths(pieces: readonly Pattern[]): Pattern[] {
  const guided = guide.isRunning() ? GUIDED_PIECES[guide.currentStep().mainID ?? 0] : undefined;
  // Lower ranks come first: -1 for a guided piece, even an owned one, 0 for a missing piece and 1
  // for an owned one. An owned A, a missing B and a guided C become C, B, A. The sort is stable,
  // so pieces of equal rank keep the table's order.
  const rankOf = (piece: Pattern) => (guided?.includes(piece.clothId) ? -1 : Number(isOwned(piece)));
  return pieces.toSorted((a, b) => rankOf(a) - rankOf(b));
}

/** One suit, whose pieces are made one by one. */
export class MakePanel extends viewOf(MakePanelUI) {
  private shop!: Shop;
  private suit: Suit = [];
  /**
   * Undefined while the selected tab has no pieces.
   */
  private chosen?: Pattern;
  private person?: Person;
  private readonly tabParts = [
    { tab: this.tab1, allMade: this.imgSuc1, dot: this.imgRed_1 },
    { tab: this.tab2, allMade: this.imgSuc2, dot: this.imgRed_2 },
    { tab: this.tab3, allMade: this.imgSuc3, dot: this.imgRed_3 },
  ];
  /**
   * Field initialisers run from top to bottom, so this must stay below `tabParts`, which it reads.
   */
  private readonly tabs = this.bindTabs(
    this.tabParts.map(({ tab }) => tab),
    this.showTab,
  );
  private readonly pieces = this.bindList(this.clothList, {
    render: (cell, piece: Pattern) => this.showPiece(cell, piece),
    onTap: (piece) => this.choose(piece),
  });

  override init({ shop, suit }: { shop: Shop; suit: Suit }): void {
    this.shop = shop;
    this.suit = suit;
    this.boxName.visible = shop.type === ShopType.TEMPLE;
    this.txSuitName.text = upright(suit[0].name);
    this.txDesc.text = shop.materialsCaption;
    this.imgMake.skin = shop.makeCaption;
    this.imgCom.skin = shop.stamp;
    // The same panel is opened for one suit after another, so the doll is created once and
    // afterwards only changes clothes.
    this.person ??= this.boxDoll.addChild(new Person(LocalInfo.sex)).scale(DOLL_SCALE);
    this.person.replaceByIdArr([...suit.map(({ clothId }) => clothId), ...LocalInfo.getFaceIdArr()]);
    // This has to come after `shop` and `suit` are set, because showing a tab reads both.
    this.tabs.select(0);
  }

  override addEventListeners(): void {
    this.onDeliberateClick(this.btnMake, this.onMake);
    this.onEvent(globalEvent.CLOTH_CHANGE, this.redraw);
    this.onEvent(globalEvent.MATERIAL_CHANGE, this.redraw);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.redraw);
    guide.provideTargets(this, 'familyTailorModuleMake', (name) =>
      name === 'firstCell' ? (this.clothList.getCell(0) ?? undefined) : undefined,
    );
  }

  override popupOver(): void {
    timer.frameOnce(2, this, () => guide.reportState('familyTailorMakePanelOpen'));
  }

  private piecesOfTab(index: number): Pattern[] {
    const kindOf = ({ clothId }: Pattern) => xls.get('itemCloth').get(clothId)!.kind;
    return this.suit.filter((piece) => KINDS_BY_TAB[index].includes(kindOf(piece)));
  }

  private showTab(index: number): void {
    this.pieces.array = sortCloths(this.piecesOfTab(index));
    this.pieces.scrollTo(0);
    // In an empty tab this passes undefined, and `showRecipe` then clears the recipe and hides the
    // button.
    this.choose(this.pieces.array[0]);
  }

  private choose(piece?: Pattern): void {
    this.chosen = piece;
    this.redraw();
  }

  /**
   * The list is refreshed but not sorted again, so a piece that has just been made keeps its place
   * and stays chosen. It moves behind the missing ones when its tab is next shown.
   */
  private redraw(): void {
    this.txProgress.text = `收集进度:${this.suit.filter(isOwned).length}/${this.suit.length}`;
    for (const [index, { tab, allMade, dot }] of this.tabParts.entries()) {
      const pieces = this.piecesOfTab(index);
      tab.disabled = pieces.length === 0;
      // `every` is true for an empty array, so the length test keeps the stamp off a tab without
      // pieces.
      allMade.visible = pieces.length > 0 && pieces.every(isOwned);
      // `checkCanMake` is passed on without its shop. That works because both shops write it as an
      // arrow function that does not use `this`; a shop that needs `this` would break here.
      dot.visible = pieces.some(this.shop.checkCanMake);
    }
    this.pieces.refresh();
    this.showRecipe();
  }

  private showPiece(cell: ViewOf<typeof ClothItemUI>, piece: Pattern): void {
    cell.ico.skin = ItemsInfo.getItemIconUrl(piece.clothId);
    cell.txName.text = piece.kind;
    cell.imgHas.visible = isOwned(piece);
    cell.imgSel.visible = piece === this.chosen;
    cell.imgRed.visible = this.shop.checkCanMake(piece);
  }

  /**
   * A missing piece shows the button, an owned one shows the stamp, and no piece shows neither.
   * The price box appears only for a missing piece in the tailor hut, as the temple takes
   * materials alone.
   */
  private showRecipe(): void {
    const piece = this.chosen;
    const isMissing = piece !== undefined && !isOwned(piece);
    const materials = toItems(piece?.materials ?? []);
    showItems(this.materialList, materials, { needed: true, showName: true });
    this.txPiece.text = piece ? ItemsInfo.getItemName(piece.clothId) : '';
    this.btnMake.visible = isMissing;
    setActionKey(this.btnMake, piece);
    this.imgCom.visible = piece !== undefined && !isMissing;
    this.boxCost.visible = isMissing && this.shop.type === ShopType.TAILOR;
    if (!piece || !this.boxCost.visible) return;
    const { v1: currency, v2: price } = piece.pay;
    this.imgCost.skin = ItemsInfo.getItemIconUrl(currency);
    this.txCost.text = price;
    // Holding exactly the price is enough: with a price of 500, 500 keeps the normal colour and
    // 499 turns it red. The colour is only a hint, and the button stays visible either way.
    this.txCost.color = ItemsInfo.getItemNum(currency) < price ? PRICE_COLOUR.short : PRICE_COLOUR.enough;
  }

  /** The panel redraws when the server sends the new clothes and goods, so the reply is not needed. */
  private onMake(): Promise<void> {
    // The button is visible only while a missing piece is chosen, so `chosen` is set here. The
    // guide is told of the tap without waiting for the reply.
    const making = this.shop.make(this.chosen!.clothId);
    guide.reportAction('clickMakeIcon');
    return making;
  }
}
