/*
 * Switches between the cards of one style and the detail view of one suit, inside a single page. A
 * tab fills `cards`, and that sorted array is also the order in which the detail view steps to the
 * previous or next suit. `suitId` names the suit on view, and paging, claiming and the way to a
 * source all work on it. The manager's data is requested in `waitLoad`, because whether a reward
 * has been claimed decides the sorting, the boxes and the red dots.
 */
import * as alert from '#clientCore/alert/alert';
import { showItems } from '#clientCore/alert/itemViews';
import { ToolTip } from '#clientCore/alert/ToolTip';
import { CollectManager } from '#clientCore/collection/CollectManager';
import { ClothData } from '#clientCore/data/ClothData';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { toItems } from '#clientCore/data/rewardsOf';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { Person } from '#clientCore/person/Person';
import { ignoreDoubleTap, setActionKey } from '#core/component/busy';
import { canScroll, followScroll } from '#core/component/followScroll';
import * as pathConfig from '#core/res/pathConfig';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { HashMap } from '#core/util/HashMap';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { CO_TYPE } from '#rules/collection';
import { ClothPanelUI } from '#ui/collection/ClothPanelUI';
import type { ClothPartRenderUI } from '#ui/collection/ClothPartRenderUI';
import type { SuitRenderUI } from '#ui/collection/SuitRenderUI';
import { CoPanel } from './CoPanel';
import { fillBar } from './fillBar';
import { boxFrame, TAB_LOOK } from './frames';

const DOLL_SCALE = 0.4;
/** The width of the reward tip without rewards, and the width that each reward adds. */
const TIP = { bare: 188, reward: 92 };

/** The suits. The page shows all suits of a style as cards, or one suit in detail. */
export class CoClothPanel extends CoPanel<ViewOf<typeof ClothPanelUI>> {
  private readonly detail = this.ui.detailView;
  private readonly person = this.detail.boxDoll
    .addChild(new Person(LocalInfo.sex, LocalInfo.getFaceIdArr()))
    .scale(DOLL_SCALE);
  /**
   * Tab indexes start at 0 and styles at 1, so the first tab shows style 1.
   */
  private readonly tabs = this.ui.bindTabs(
    [this.ui.tab_1, this.ui.tab_2, this.ui.tab_3, this.ui.tab_4, this.ui.tab_5],
    (index) => this.changeTab(index + 1),
    TAB_LOOK,
  );
  private readonly cards = this.ui.bindList(this.ui.listView.list, {
    render: showCard,
    onTap: (id) => this.showDetailView(id),
  });
  private readonly pieces = this.ui.bindList(this.detail.listPart, { render: showPiece });
  /**
   * The style of the open tab, or 0 before the first one is opened. `changeTab` updates it last,
   * because it needs the old value to file `suitId` under the style that is being left.
   */
  private style = 0;
  /** The suit that the detail view shows. */
  private suitId = 0;
  /** The suit that the detail view showed last, by style. */
  private readonly leftAt = new HashMap<number>();

  constructor() {
    super(new (viewOf(ClothPanelUI))());
    const { ui, detail } = this;
    followScroll(this.pieces, detail.scrollBg, detail.imgScrollBar);
    ui.onClick(detail.btnPrev, () => this.onChangePage(-1));
    ui.onClick(detail.btnNext, () => this.onChangePage(1));
    ui.onClick(detail.clipRwd, () => this.onTips());
    ui.onClick(detail.btnGet, () => this.onGetSuitRwd());
    ui.onClick(detail.btnWant, () => this.onWant());
  }

  override waitLoad(): Promise<void> {
    return CollectManager.instance.reqInfo(CO_TYPE.CLOTH);
  }

  override show(): void {
    // Hides the detail view before a tab is selected, so `changeTab` only fills the cards and does
    // not open a suit.
    this.showListView();
    if (this.tabs.index !== 0) this.tabs.select(0);
    this.refreshRed();
  }

  protected override onClose(): void {
    // From the detail view, the first tap on the back button only returns to the cards. A second
    // one leaves the page.
    if (this.detail.visible) this.showListView();
    else super.onClose();
  }

  private changeTab(style: number): void {
    // `suitsOfStyle` returns a new array, so sorting in place does not disturb the table. Within a
    // group, higher quality comes first: claimable suits of quality 3 and 5 come out as 5, 3,
    // ahead of an incomplete suit of quality 6.
    this.cards.array = suitsOfStyle(style).sort(
      (one, other) => groupOf(one) - groupOf(other) || rowOf(other).quality - rowOf(one).quality,
    );
    this.cards.scrollTo(0);
    if (this.detail.visible) {
      // Files the current suit under the old style, then opens the suit last seen in the new
      // style, or its first card on a first visit. The order matters: `showDetailView` overwrites
      // `suitId`, and it needs the new style's cards in place to decide which arrows to show.
      this.leftAt.add(this.style, this.suitId);
      this.showDetailView(this.leftAt.get(style) ?? this.cards.array[0]);
    }
    this.style = style;
  }

  /**
   * Checks all five styles and not just the open one, so a dot can lead the player to a reward
   * behind another tab.
   */
  private refreshRed(): void {
    const { red_1, red_2, red_3, red_4, red_5 } = this.ui;
    for (const [index, dot] of [red_1, red_2, red_3, red_4, red_5].entries())
      dot.visible = suitsOfStyle(index + 1).some(isClaimable);
  }

  /**
   * Both views share this bar. The list view counts complete suits across all styles, and the
   * detail view counts owned pieces of one suit, so 3 owned pieces out of 8 read as 3/8.
   */
  private showProgress(ids: readonly number[], isOwned: (id: number) => boolean): void {
    const have = ids.filter(isOwned).length;
    this.ui.txtProgress.text = `${have}/${ids.length}`;
    fillBar(this.ui.imgProgress, have, ids.length);
  }

  private showListView(): void {
    this.ui.listView.visible = true;
    this.detail.visible = false;
    this.showProgress(allSuits(), isComplete);
  }

  private showDetailView(id: number): void {
    const { detail } = this;
    // A suit without `clothes` is treated as having no pieces, and its progress reads 0/0.
    const { suitInfo, clothes = [], allGet } = SuitsInfo.getSuitInfo(id);
    this.suitId = id;
    this.ui.listView.visible = false;
    detail.visible = true;
    this.showProgress(clothes, ownsPiece);
    this.person.replaceByIdArr(clothes);
    // Owned pieces come first. The sort is stable, so pieces keep their order from `clothes`
    // within each half, and `toSorted` leaves that array itself untouched.
    this.pieces.array = clothes.toSorted((one, other) => Number(ownsPiece(other)) - Number(ownsPiece(one)));
    this.pieces.scrollTo(0);
    detail.scrollBg.visible = canScroll(this.pieces);
    detail.txtName.text = suitInfo.name;
    detail.txtDes.text = suitInfo.describe;
    detail.btnWant.visible = !allGet;
    detail.btnPrev.visible = id !== this.cards.array[0];
    detail.btnNext.visible = id !== this.cards.array.at(-1);
    this.showReward(id);
  }

  private showReward(id: number): void {
    const { boxTips, listRwd, btnGet, clipRwd } = this.detail;
    // Relies on the suit having a row in `collectSuits`. The cards meet this, because `allSuits`
    // takes its ids from that table.
    const { itemReward } = xls.get('collectSuits').get(id)!;
    showItems(listRwd, toItems(itemReward));
    // With two rewards the tip is 188 + 2 * 92 = 372 wide.
    boxTips.width = TIP.bare + itemReward.length * TIP.reward;
    // The tip starts shut for each suit that is opened, and shuts again after a claim, which also
    // runs this method.
    boxTips.visible = false;
    btnGet.disabled = !isClaimable(id);
    setActionKey(btnGet, id);
    clipRwd.index = boxFrame(isClaimed(id));
  }

  private onChangePage(step: number): void {
    const ids = this.cards.array;
    // One step before the first card or after the last gives undefined, so the current suit is
    // shown again.
    this.showDetailView(ids[ids.indexOf(this.suitId) + step] ?? this.suitId);
  }

  private onTips(): void {
    this.detail.boxTips.visible = !this.detail.boxTips.visible;
    ignoreDoubleTap();
  }

  /** Claims a suit's reward. The order of the cards does not change until another tab is opened. */
  private async onGetSuitRwd(): Promise<void> {
    await this.ui.wait(CollectManager.instance.getClothReward(this.suitId));
    // `suitId` is read again after the wait, so the reward drawn belongs to the suit that is on
    // view by then.
    this.showReward(this.suitId);
    this.cards.refresh();
    this.refreshRed();
  }

  private onWant(): void {
    const { channelType } = xls.get('collectSuits').get(this.suitId)!;
    // The target is the number after the first slash: '2/35' leads to 35. Without a `channelType`,
    // the player gets the message instead.
    if (channelType) ToolTip.gotoMod(Number.parseInt(channelType.split('/')[1], 10));
    else alert.showSmall('当前没有获取途径');
  }
}

const allSuits = () =>
  xls
    .get('collectSuits')
    .getValues()
    .map(({ suitsId }) => suitsId);
/**
 * Each id in `collectSuits` also needs a row in `suits`, since the callers read fields of the
 * result without a check.
 */
const rowOf = (id: number) => xls.get('suits').get(id)!;
const suitsOfStyle = (style: number) => allSuits().filter((id) => rowOf(id).type === style);
const ownsPiece = (id: number) => LocalInfo.checkHaveCloth(id);
const isComplete = (id: number) => SuitsInfo.getSuitInfo(id).allGet;
const isClaimed = (id: number) => CollectManager.instance.getClothGetedReward(id);
const isClaimable = (id: number) => isComplete(id) && !isClaimed(id);

/** Sort key: claimable suits come first, then incomplete ones, then claimed ones. */
function groupOf(id: number): number {
  if (isClaimable(id)) return 0;
  return isComplete(id) ? 2 : 1;
}

function showCard(cell: ViewOf<typeof SuitRenderUI>, id: number): void {
  const { name, quality } = rowOf(id);
  cell.imgSuit.skin = pathConfig.getSuitImg(id, LocalInfo.sex);
  // Qualities start at 1 and clip frames at 0, so quality 1 shows frame 0.
  cell.clipRare.index = quality - 1;
  cell.txtName.text = name;
  cell.clipRwd.index = boxFrame(isClaimed(id));
  cell.filters = isComplete(id) ? [] : DisplayUtil.darkFilter;
}

function showPiece(cell: ViewOf<typeof ClothPartRenderUI>, id: number): void {
  const { name, quality } = ClothData.getCloth(id)!.xlsInfo;
  cell.imgIcon.skin = ItemsInfo.getItemIconUrl(id);
  // The star cells need no data. Only the length counts, so quality 4 gives four cells.
  cell.listStar.array = Array.from({ length: quality });
  cell.txtName.text = name;
  cell.filters = ownsPiece(id) ? [] : DisplayUtil.darkFilter;
}
