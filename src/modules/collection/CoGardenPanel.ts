/*
 * Lists the flowers of the `flowerWiki` table and shows the facts of the chosen one. A flower
 * counts as known once its product is unlocked in the material bag, and until then its name and
 * facts are hidden. A known flower is marked as new until it is selected, which is recorded as one
 * bit in `medalValues` and sent to `MedalManager`. `waitLoad` reads the stored values before it
 * fills the list, because drawing and selecting both test these bits.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { MedalConst } from '#clientCore/data/MedalConst';
import { MedalManager } from '#clientCore/data/MedalManager';
import { followScroll } from '#core/component/followScroll';
import * as pathConfig from '#core/res/pathConfig';
import { getBit, setBit } from '#core/util/bits';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Label } from '#engine/Label';
import { pb } from '#pb';
import { MINUTE } from '#rules/day';
import type { GardenListRenderUI } from '#ui/collection/GardenListRenderUI';
import { GardenPanelUI } from '#ui/collection/GardenPanelUI';
import { CoPanel } from './CoPanel';

type Flower = xls.Row<'flowerWiki'>;

/**
 * The ids of the stored values that record which flowers the player has looked at. Each value has 32 bits, one per
 * flower.
 */
const MEDALS = [MedalConst.FLOWER_WIKI_1];
const BITS = 32;
const IN_SOIL = 1;
const UNKNOWN = '???';

/**
 * Ids start at 1, so flowers 1 to 32 belong to value 0 and flower 33 to value 1. `MEDALS` needs
 * one entry for each such group of 32 ids.
 */
const medalOf = ({ id }: Flower) => Math.floor((id - 1) / BITS);
/**
 * Bits are counted from 1 to 32: flower 1 has bit 1, flower 32 has bit 32, and flower 33 starts
 * again at bit 1.
 */
const bitOf = ({ id }: Flower) => ((id - 1) % BITS) + 1;
const isUnlocked = ({ production }: Flower) => MaterialBagManager.checkMatUnlock(production);

/** The garden's encyclopedia. */
export class CoGardenPanel extends CoPanel<ViewOf<typeof GardenPanelUI>> {
  private readonly list = this.ui.bindList(this.ui.list, {
    render: (cell, flower: Flower, index) => this.onListRender(cell, flower, index),
  });
  private medalValues: number[] = [];

  constructor() {
    super(new (viewOf(GardenPanelUI))());
    followScroll(this.list, this.ui.imgBarBot, this.ui.imgBar);
    this.list.selectHandler = (index) => this.onListSelect(index);
  }

  override async waitLoad(): Promise<void> {
    await xls.load('flowerWiki');
    const medals = await MedalManager.getMedal(MEDALS);
    // Puts the stored values in the order of `MEDALS`, whatever the order of the reply. A value
    // that is missing counts as 0, which means that none of its flowers has been looked at.
    this.medalValues = MEDALS.map((id) => medals.find((medal) => medal.id === id)?.value ?? 0);
    this.list.array = xls.get('flowerWiki').getValues();
    // Has to follow the filling of the list, because `onListSelect` takes the flower from the
    // array.
    this.list.selectedIndex = 0;
  }

  /**
   * A locked flower is not new, even though its bit is 0. Its mark can appear only after its
   * product is unlocked.
   */
  private isNew(flower: Flower): boolean {
    return isUnlocked(flower) && getBit(this.medalValues[medalOf(flower)], bitOf(flower)) === 0;
  }

  private onListRender(cell: ViewOf<typeof GardenListRenderUI>, flower: Flower, index: number): void {
    const isKnown = isUnlocked(flower);
    cell.txtName.text = isKnown ? flower.name : UNKNOWN;
    cell.imgNo.visible = !isKnown;
    cell.imgIcon.visible = isKnown;
    // The icon of an unknown flower is hidden above, so it does not matter which picture the cell
    // still holds.
    if (isKnown) cell.imgIcon.skin = pathConfig.getFlowerWikiIcon(flower.id);
    cell.imgNew.visible = this.isNew(flower);
    cell.imgSelect.visible = index === this.list.selectedIndex;
  }

  private onListSelect(index: number): void {
    const flower = this.list.array[index];
    this.showFacts(flower);
    // Selecting a locked flower must not set its bit, or it would not be marked as new once it is
    // unlocked.
    if (!this.isNew(flower)) return;
    const medal = medalOf(flower);
    const value = setBit(this.medalValues[medal], bitOf(flower), 1);
    // The local value changes first, so `isNew` already returns false when the cell is redrawn
    // below. The redraw does not wait for the server.
    this.medalValues[medal] = value;
    void MedalManager.setMedal([new pb.CommonData({ id: MEDALS[medal], value })]);
    this.list.refreshCell(index);
  }

  private showFacts(flower: Flower): void {
    const { ui } = this;
    const isKnown = isUnlocked(flower);
    ui.imgIcon.skin = isKnown ? pathConfig.getFlowerWikiIcon(flower.id) : 'collection/garden/wenhao.png';
    // The texts are built for an unknown flower too, but the loop below replaces each of them
    // before it reaches a label.
    const facts: [Label, string][] = [
      [ui.txtName, flower.name],
      [ui.txtTime, `成熟时间:${StringUtils.getTimeStr(flower.time * MINUTE)}`],
      [ui.txtLang, flower.flowerLanguage],
      [ui.txtArea, flower.growthArea === IN_SOIL ? '土栽' : '水栽'],
      [ui.txtWeather, flower.weather],
      [ui.txtSeed, flower.source],
      [ui.txtDes, flower.flowerDes],
      [ui.txtMade, ItemsInfo.getItemName(flower.production)],
    ];
    for (const [label, text] of facts) label.text = isKnown ? text : UNKNOWN;
  }
}
