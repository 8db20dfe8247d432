import { showItems } from '#clientCore/alert/itemViews';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { ResultSucUI } from '#ui/battleResult/ResultSucUI';
import type { CopyBase } from '../../copy/CopyBase';
import { ResultParts } from './ResultParts';

/** The number of rewards that fit into the row at full size. */
const ROOM = 4;

/** The panel for a won battle, with the rewards. When it closes, the player leaves the dungeon. */
export class ResultSucPanel extends viewOf(ResultSucUI) {
  private readonly parts: ResultParts;

  constructor(
    private readonly copy: CopyBase,
    { dataInfo, awardInfo }: pb.sc_battle_finish,
  ) {
    super();
    this.parts = new ResultParts(this, copy.stage, dataInfo);
    this.list.repeatX = Math.max(1, awardInfo.length);
    this.list.scale(this.list.scaleX * Math.min(1, ROOM / this.list.repeatX));
    const rewards = awardInfo.map(({ itemId, itemCnt }) => ({ id: itemId, cnt: itemCnt }));
    showItems(this.list, rewards, { showName: true });
  }

  show(): void {
    this.parts.open('battleSuc', 'battleWin');
    guide.reportAction('fightMissionComplete');
  }

  override popupOver(): void {
    if (guide.currentStep().showMaskBehavior === 'showFightResult') guide.highlight(this.parts.black);
  }

  protected override closeOver(): void {
    this.copy.close();
    guide.reportAction('battleFinishAndClose');
  }
}
