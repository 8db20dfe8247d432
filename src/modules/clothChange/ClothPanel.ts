/*
 * Switches between the lists of pieces, suits and saved looks, and applies the player's choice to
 * the doll in the shared model. Single pieces are toggled, while suits and looks replace the whole
 * outfit through `wear`. Each of these changes ends by updating the save button, which compares
 * the doll with the last save. The guide is told of the taps and can ask for the cells to
 * highlight.
 */
import { CLOTH_GROUPS, DAPEI, type TabGroup } from '#clientCore/clothTab/clothTabs';
import { SellTabControl } from '#clientCore/clothTab/SellTabControl';
import { showQuality } from '#clientCore/clothTab/showQuality';
import type { ClothInfo } from '#clientCore/data/ClothInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { CLOTH_TYPE } from '#clientCore/person/CLOTH_TYPE';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { GUIDED_SUIT } from '#rules/guide';
import { ClothPanelUI } from '#ui/clothChange/ClothPanelUI';
import type { ClothRenderUI } from '#ui/clothChange/ClothRenderUI';
import type { SuitRenderUI } from '#ui/clothChange/SuitRenderUI';
import { ClothChangeModel } from './ClothChangeModel';
import { LookList } from './LookList';

type ClothCell = ViewOf<typeof ClothRenderUI>;

const { Hair, SUIT_ARR } = CLOTH_TYPE;
const TABS: readonly TabGroup[] = [...CLOTH_GROUPS, [SUIT_ARR, []], [DAPEI, []]];

/**
 * While the guide runs, moves the suit that it asks for, or a piece of that suit, to the first cell. The guide
 * highlights that cell.
 */
function guidedFirst<Item>(items: Item[], suitOf: (item: Item) => number): Item[] {
  if (!guide.isRunning()) return items;
  for (const [index, item] of items.entries()) {
    // Swaps in place, so the former first item moves to the gap. With several matches the last one
    // ends up first: [a, b, S1, S2] becomes [S1, b, a, S2] and then [S2, b, a, S1].
    if (suitOf(item) === GUIDED_SUIT) [items[0], items[index]] = [item, items[0]];
  }
  return items;
}

/** The lists of clothes, suits and saved looks, from which the player dresses the doll. */
export class ClothPanel extends viewOf(ClothPanelUI) {
  private readonly model = ClothChangeModel.instance;
  private tabs!: SellTabControl;
  private readonly pieces = this.bindList(this.clothList, {
    render: this.showPiece,
    onTap: this.togglePiece,
  });
  private readonly suits = this.bindList(this.suitList, { render: this.showSuit, onTap: this.wearSuit });

  override onPreloadOver(): void {
    // Not done in the constructor, because the list reads the slots, and those are loaded only
    // before the wardrobe shows this panel.
    new LookList(this, this.dapeiList, (clothes) => this.wear(clothes));
    this.tabs = new SellTabControl(this.boxTabCon, TABS, Hair, 'clickClothChangeSuitTab', (kind) =>
      this.showView(kind),
    );
    this.onClick(this.imgOk, this.onSave);
  }

  guideTarget(name: string): Sprite | undefined {
    // Every entry is evaluated whichever name is asked for, so `tabs` must exist by then. An
    // unknown name or a missing cell gives undefined.
    const targets: Record<string, Sprite | null | undefined> = {
      firstClothCell: this.pieces.getCell(0),
      tabSuit: this.tabs.getClothListCell(SUIT_ARR),
      firstSuitCell: this.suits.getCell(0),
      imgOk: this.imgOk,
    };
    return targets[name] ?? undefined;
  }

  private showView(kind: number): void {
    const { pieces, suits, dapeiList } = this;
    suits.visible = kind === SUIT_ARR;
    dapeiList.visible = kind === DAPEI;
    pieces.visible = !suits.visible && !dapeiList.visible;
    // Load the large pictures of the suits only when that list is first shown.
    if (suits.visible && suits.length === 0) suits.array = guidedFirst(SuitsInfo.getAllMySuit(), (id) => id);
    // `getInfoByType` returns a new array, so the swap does not disturb the order of the owned
    // clothes.
    pieces.array = guidedFirst(this.model.getInfoByType(kind), ({ suitId }) => suitId);
    pieces.scrollTo(0);
    // Hidden lists do not count: an empty list of suits shows no text while the pieces are open.
    this.txtEmpty.visible = [pieces, suits].some((list) => list.visible && list.length === 0);
    this.updateOkBtn();
  }

  private showPiece(cell: ClothCell, { id, name, xlsInfo, serverInfo }: ClothInfo): void {
    cell.txtName.text = name;
    cell.img.skin = pathConfig.getClothIcon(id);
    // Both marks follow the doll, so they also appear on pieces that are not saved yet.
    cell.imgSelect.visible = cell.imgWorn.visible = this.model.person.isIdWearing(id);
    cell.imgNew.visible = serverInfo?.isnew === 1;
    showQuality(cell.imgHalo, cell.starList, xlsInfo.quality);
  }

  private togglePiece(piece: ClothInfo, cell: ClothCell): void {
    const { person } = this.model;
    if (person.isIdWearing(piece.id)) {
      person.downById(piece.id);
    } else {
      cell.ani1.play(0);
      person.upById(piece.id);
    }
    this.model.setNewStateOff(piece);
    // The marks are read from the doll during drawing, so the cells must be drawn again after it
    // changes.
    this.pieces.refresh();
    this.updateOkBtn();
    guide.reportAction('clickClothChangeClothCell');
  }

  private showSuit(cell: ViewOf<typeof SuitRenderUI>, id: number): void {
    const { name, quality } = SuitsInfo.getSuitInfo(id).suitInfo;
    cell.img.skin = pathConfig.getSuitImg(id, LocalInfo.sex);
    cell.txtName.text = name;
    showQuality(cell.imgHalo, cell.list, quality);
  }

  private wearSuit(id: number): void {
    // A suit without a list of clothes leaves the doll in its defaults.
    this.wear(SuitsInfo.getSuitInfo(id).clothes ?? []);
    guide.reportAction('clickClothChangeSuitCell');
  }

  /**
   * The pieces need no redraw here. They are hidden while suits or looks are open, and `showView`
   * fills them again when their tab opens.
   */
  private wear(clothes: readonly number[]): void {
    this.model.wearOnly(clothes);
    this.updateOkBtn();
  }

  private async onSave(): Promise<void> {
    // The save starts before the guide hears of the tap, so the clothes to send are already fixed
    // at that point.
    const saving = this.model.saveCloth();
    guide.reportAction('clickClothChangeOkBtn');
    // A failure is swallowed here so that the button is updated in either case. The model has then
    // gone back to the clothes worn before, and the button is enabled again if the doll differs
    // from them.
    await this.wait(saving.catch(() => null));
    this.updateOkBtn();
  }

  private updateOkBtn(): void {
    this.imgOk.disabled = !this.model.hasClothChanged;
  }
}
