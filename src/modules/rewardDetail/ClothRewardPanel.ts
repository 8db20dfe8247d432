/*
 * Lays out clothes by hand in a scrolling panel, as a title line for each suit with a grid of its
 * pieces below. `init` turns the ids into table rows, groups them with `bySuit` and passes a
 * running y through `addLine` and `addPieces`, each of which returns the lower edge of what it
 * added. The try-on button only sends an event, which `RewardDetailModule` answers.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { followScroll } from '#core/component/followScroll';
import { EventManager } from '#core/event/EventManager';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { ClothRewardPanelUI } from '#ui/rewardDetail/panel/ClothRewardPanelUI';
import { OneRewardUI } from '#ui/rewardDetail/render/OneRewardUI';
import { SuitLineUI } from '#ui/rewardDetail/render/SuitLineUI';
import { showCell } from './cells';
import { bySuit } from './order';

const SuitLine = viewOf(SuitLineUI);
const Cell = viewOf(OneRewardUI);

const COLUMNS = 5;
const COLUMN_GAP = 7;
const ROW_GAP = 5;
const MARGIN = 10;

/** The page of clothes: a line for each suit, and its pieces below. */
export class ClothRewardPanel extends viewOf(ClothRewardPanelUI) {
  override init(ids: readonly number[]): void {
    // Ids without a row in `itemCloth` become an empty array, which `flatMap` drops.
    const suits = bySuit(ids.flatMap((id) => xls.get('itemCloth').get(id) ?? []));
    let y = 0;
    for (const pieces of suits) {
      // A group from `bySuit` has at least one piece, so `pieces[0]` exists.
      y = this.addLine(pieces[0].suitId, suits.length, y + MARGIN) + MARGIN;
      y = this.addPieces(pieces, y) + MARGIN;
    }
    followScroll(this.clothPanel, this.imgProgress, this.imgBar);
  }

  /** Returns the y of the line's lower edge. */
  private addLine(suitId: number, suitCount: number, y: number): number {
    const suit = xls.get('suits').get(suitId);
    const line = this.clothPanel.addChild(new SuitLine().pos(0, y));
    line.txtSuitName.text = suit?.name ?? '散件';
    line.txtProb.text = `部件概率:0.0${suitCount}%`;
    // Pieces whose suit is not in the table are titled as loose pieces and cannot be tried on as a
    // suit.
    line.btnTry.visible = suit !== null;
    this.onClick(line.btnTry, () => EventManager.event('show_cloth_detail', [suitId, false]));
    return y + line.height;
  }

  /** Returns the y of the last row's lower edge. */
  private addPieces(pieces: readonly xls.Row<'itemCloth'>[], top: number): number {
    let bottom = top;
    for (const [index, { clothesId }] of pieces.entries()) {
      const cell = new Cell();
      // Cells run from left to right, then down: index 7 gives column 2, row 1.
      const [column, row] = [index % COLUMNS, Math.floor(index / COLUMNS)];
      cell.pos(column * (cell.width + COLUMN_GAP), top + row * (cell.height + ROW_GAP));
      showCell(cell, clothesId, LocalInfo.checkHaveCloth(clothesId));
      // Later pieces are never in a higher row, so the last value is the edge of the whole grid.
      bottom = this.clothPanel.addChild(cell).y + cell.height;
    }
    return bottom;
  }
}
