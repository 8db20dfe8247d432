import { saveChanges } from '#clientCore/alert/saveChanges';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ignoreDoubleTap } from '#core/component/busy';
import { followScroll } from '#core/component/followScroll';
import { viewOf } from '#core/view/viewOf';
import { ApplySetPanelUI } from '#ui/family/panel/ApplySetPanelUI';
import { type ApplyConditions, FamilySCommand } from '../FamilySCommand';

const LEVELS = [1, 10, 20, 30, 40, 50];
const rowOf = (level: number) =>
  Math.max(
    0,
    LEVELS.findLastIndex((each) => each <= level),
  );

const command = FamilySCommand.ins;

/** The conditions for joining: the lowest level, and whether approval is needed. */
export class ApplySetPanel extends viewOf(ApplySetPanelUI) {
  /** The conditions as the family had them when they were last shown. */
  private shown: ApplyConditions = { minLvl: 1, accept: 0 };
  private readonly levels = this.bindList(this.list, {
    render: (cell, level: number, index) => {
      cell.num.text = level;
      cell.sel.visible = index === this.list.selectedIndex;
    },
  });

  constructor() {
    super();
    followScroll(this.list, this.imgTrack, this.imgBar);
    this.levels.array = LEVELS;
    this.addPreLoad(command.getApplySet().then((stored) => (this.shown = stored)));
  }

  override addEventListeners(): void {
    for (const button of [this.btnClose, this.btnCancel])
      this.onClick(button, () => DialogMgr.ins.close(this));
    this.onClick(this.btnCheckBox, this.turnTick);
    this.onClick(this.btnSure, this.onSure);
    this.everyMinute(this.follow);
  }

  override initOver(): void {
    this.show(this.shown);
  }

  private show(conditions: ApplyConditions): void {
    this.shown = conditions;
    this.imgTick.visible = conditions.accept === 1;
    const row = rowOf(conditions.minLvl);
    if (row === this.list.selectedIndex) return;
    this.list.selectedIndex = row;
    this.list.scrollTo(row);
  }

  /**
   * The conditions that the player has chosen. The list does not contain every level: a stored level between two rows
   * stays unless the player chooses another row.
   */
  private get wanted(): ApplyConditions {
    const { selectedIndex } = this.list;
    const { minLvl } = this.shown;
    return {
      minLvl: selectedIndex === rowOf(minLvl) ? minLvl : LEVELS[selectedIndex],
      accept: this.imgTick.visible ? 1 : 0,
    };
  }

  /** Shows changes by other leaders, unless the player has begun to choose. */
  private async follow(): Promise<void> {
    const stored = await this.wait(command.getApplySet(true));
    const { shown, wanted } = this;
    if (wanted.minLvl === shown.minLvl && wanted.accept === shown.accept) this.show(stored);
  }

  private turnTick(): void {
    this.imgTick.visible = !this.imgTick.visible;
    ignoreDoubleTap();
  }

  private async onSure(): Promise<void> {
    const { shown, wanted } = this;
    const saved = saveChanges({
      shown,
      wanted,
      loadCurrent: () => command.getApplySet(),
      save: (conditions, stored) => command.setApplyCondition(conditions, stored),
      question: ({ minLvl, accept }) =>
        `申请条件刚刚被改成了${minLvl}级以上、${accept ? '' : '不'}自动同意，要换成你选的吗？`,
    });
    // The request fails if the player may no longer change the conditions.
    this.show(await this.wait(saved.catch(() => shown)));
  }
}
