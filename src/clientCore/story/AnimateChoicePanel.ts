import { grow, shrink } from '#clientCore/frame/popup';
import { viewOf } from '#core/view/viewOf';
import type { Box } from '#engine/Box';
import type { Label } from '#engine/Label';
import { stage } from '#engine/stage';
import { DEFAULT_FORMAT, TextLook } from '#engine/text/TextLook';
import { ChoicePanelUI } from '#ui/animateMovie/panel/ChoicePanelUI';

const OPTION = TextLook.of({ ...DEFAULT_FORMAT, fontSize: 24 });
const NARROWEST = 400;
/** Space in pixels beside an option's text in its button, left and right together. */
const MARGIN = 144;
const CHOSEN_BEFORE = 0.5;

/** Lets the player choose an option, and remembers all choices of the current story. */
export class AnimateChoicePanel extends viewOf(ChoicePanelUI) {
  private readonly history: number[] = [];
  /** Options that the player took at the same choice when the story was played before. They cannot be chosen again. */
  private chosenBefore: readonly number[] = [];
  private cellWidth = NARROWEST;
  private isAsking = false;
  private readonly options = this.bindList(this.list, {
    render: this.showOption,
    onTap: (_option, _cell, index) => this.choose(index),
    isDeliberate: true,
  });

  constructor() {
    super();
    this.isDialog = true;
    this.anchorX = this.anchorY = 0.5;
    const { list } = this;
    list.placeHandler = (cell) => {
      cell.width = this.cellWidth;
      cell.x = (list.width - cell.width) / 2;
      cell.y += (list.height - list.content.height) / 2;
    };
  }

  override fitStage(): void {
    this.pos(stage.width / 2, stage.height / 2);
  }

  /** Indexes of the options that the player has chosen so far in the current story. */
  get selectArr(): number[] {
    return [...this.history];
  }

  /**
   * Shows the options `arr`. `haveSelectArr` has one list for each choice of the story. The list contains the options
   * that the player chose there when the story was played before.
   */
  show(haveSelectArr: readonly (readonly number[])[], arr: readonly string[]): void {
    this.chosenBefore = haveSelectArr[this.history.length] ?? [];
    this.cellWidth = Math.max(NARROWEST, ...arr.map((option) => OPTION.measure(option) + MARGIN));
    this.isAsking = true;
    this.options.array = arr;
    grow(this, 0, 1);
  }

  private showOption(cell: Box, option: string, index: number): void {
    const isOpen = !this.chosenBefore.includes(index);
    cell.getChildByName<Label>('txtContent')!.text = option;
    cell.getChildByName('imgSelect')!.visible = !isOpen;
    cell.alpha = isOpen ? 1 : CHOSEN_BEFORE;
  }

  private choose(index: number): void {
    if (!this.isAsking || this.chosenBefore.includes(index)) return;
    this.isAsking = false;
    this.history.push(index);
    shrink(this, 1, () => this.destroy());
  }
}
