import { AffairMgr, STAGE_STATUS } from '#clientCore/data/AffairMgr';
import { onClick } from '#core/component/onClick';
import { VelaButton } from '#core/component/VelaButton';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Box } from '#engine/Box';
import { Image } from '#engine/Image';
import { Panel } from '#engine/Panel';
import { DATE_STAGE, type DateRow, type DateStageRow } from '#rules/date';
import { FlowerLineUI } from '#ui/roleChain2/FlowerLineUI';

const VIEW = { width: 424, height: 374 };
const COLUMNS = 3;
const PITCH = 120;
const FIRST_CELL = { x: 92, y: 72 };
const ICON = 84;
const FOOT = 56;
const FlowerLine = viewOf(FlowerLineUI);

interface Point {
  x: number;
  y: number;
}

function iconOf({ type }: DateStageRow, status: number): string {
  switch (type) {
    case DATE_STAGE.BATTLE:
    case DATE_STAGE.BOSS:
      return 'affair/item_3.png';
    case DATE_STAGE.STORY:
      return `affair/book1 _${status + 1}.png`;
    case DATE_STAGE.GAME:
      return 'affair/miniGame.png';
    case DATE_STAGE.BOX:
      return `affair/treasurebox_${status === STAGE_STATUS.PASSED ? 2 : 1}.png`;
    default:
      return '';
  }
}

const centreOf = (cell: number): Point => ({
  x: FIRST_CELL.x + PITCH * ((cell - 1) % COLUMNS),
  y: FIRST_CELL.y + PITCH * Math.floor((cell - 1) / COLUMNS),
});

/** The stages of a date, as a tree on a grid. The lines along the player's way are in colour. */
export class AffairMap extends Panel {
  /** The buttons of the stages, and the lines between them. A button's name is the id of its stage. */
  readonly stages = this.addChild(new Box());

  constructor(private readonly onStage: (stage: DateStageRow) => unknown) {
    super();
    this.size(VIEW.width, VIEW.height);
    this.vScrollBarSkin = '';
  }

  setData(roleId: number, { dateId, position }: DateRow): void {
    this.clearMap();
    const centres = new Map(position.map(({ v1: cell, v2: stageId }) => [stageId, centreOf(cell)]));
    const lowest = Math.max(...[...centres.values()].map(({ y }) => y));
    this.stages.size(VIEW.width, lowest + FOOT);
    for (const [stageId, centre] of centres) {
      const stage = xls.get('dateStage').get(stageId)!;
      const status = AffairMgr.ins.getStageStatus(roleId, dateId, stageId);
      const before = centres.get(stage.require);
      if (before) this.addLine(before, centre, status);
      this.addButton(stage, centre, status);
    }
    const current = centres.get(AffairMgr.ins.getSrvDateInfo(roleId, dateId)!.currentStageId);
    if (current) this.addArrow(current);
    this.vScrollBar!.value = (current?.y ?? lowest) - VIEW.height / 2;
  }

  private clearMap(): void {
    for (const part of [...this.stages.children]) part.dispose();
  }

  private addButton(stage: DateStageRow, { x, y }: Point, status: number): void {
    const button = this.stages.addChild(new VelaButton(iconOf(stage, status)));
    button.name = String(stage.stageId);
    button.isScale = true;
    button.size(ICON, ICON).pos(x, y);
    button.disabled = status === STAGE_STATUS.AHEAD;
    onClick(button, this, () => this.onStage(stage));
  }

  /**
   * Draws the line from one stage to the next. Its colour depends only on `status`, the state of the next stage: a
   * player who has reached that stage has also reached the one before.
   */
  private addLine(from: Point, to: Point, status: number): void {
    const line = this.stages.addChild(new FlowerLine());
    line.pos((from.x + to.x) / 2, (from.y + to.y) / 2);
    line.rotation = (Math.atan2(to.x - from.x, to.y - from.y) * 180) / Math.PI - 90;
    // Keep the hearts upright.
    for (const heart of line.children) heart.rotation = -line.rotation;
    line.gray = status === STAGE_STATUS.AHEAD;
  }

  private addArrow({ x, y }: Point): void {
    const arrow = this.stages.addChild(new Image('affair/jiantou.png'));
    arrow.name = 'arrow';
    arrow.mouseEnabled = false;
    arrow.pos(x - ICON * 0.6, y - ICON * 0.78);
  }
}
