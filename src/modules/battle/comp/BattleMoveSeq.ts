import { type ViewOf, viewOf } from '#core/view/viewOf';
import { Rectangle } from '#engine/Rectangle';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import type { SeqUI } from '#ui/battle/comp/SeqUI';
import { MoveSeqUI } from '#ui/battle/render/MoveSeqUI';
import type { ChangeEntry } from '../actions';
import { BattleModel } from '../BattleModel';
import { BattleRes } from '../BattleRes';
import type { FighterInfo } from '../FighterInfo';
import { BattleBaseCompent } from './BattleBaseCompent';

/** The number of portraits. The last one is hidden beyond the left edge. */
const SLOTS = 9;
const PITCH = 80;

const xOf = (slot: number) => PITCH * (SLOTS - 2 - slot);

interface Entry {
  roleId: number;
  isEnemy: boolean;
  dead: boolean;
}

/** The order of turns as a strip of portraits. The fighter whose turn it is stands at the right end. */
export class BattleMoveSeq extends BattleBaseCompent<ViewOf<typeof SeqUI>> {
  /** By index in the order of turns. */
  private entries: Entry[] = [];
  /** The index of the fighter in slot 0. The other slots show the fighters after it. */
  private head = 0;
  private cells: ViewOf<typeof MoveSeqUI>[] = [];

  init(): void {
    const { mcCon } = this.view;
    mcCon.clipArea = new Rectangle(0, 0, mcCon.width, mcCon.height);
    this.removeCells();
  }

  override destroy(): void {
    this.removeCells();
  }

  playInitAni(order: readonly FighterInfo[], head: number): Promise<void> {
    this.removeCells();
    this.entries = order.map(({ id, isEnemy, blood }) => ({ roleId: id, isEnemy, dead: blood <= 0 }));
    this.head = head;
    this.cells = Array.from({ length: SLOTS }, () => this.view.mcCon.addChild(new (viewOf(MoveSeqUI))()));
    this.showCells();
    this.view.alpha = 0;
    return this.fadeTo(1);
  }

  playRemoveAni(): Promise<void> {
    this.removeCells();
    return this.fadeTo(0);
  }

  handleDeadAndReborn({ diffRoleInfo }: ChangeEntry): void {
    const model = BattleModel.instance;
    for (const change of diffRoleInfo) {
      const target = model.getRoleByPos(change.realPos);
      const { dead, reborn } = model.calDeadAndReborn(change);
      if (target && (dead || reborn)) this.entries[target.idx].dead = dead;
    }
    this.showCells();
  }

  /** Moves the strip until the fighter with that index is in slot 0. */
  async moveToRoleIdx(idx: number): Promise<void> {
    const { length } = this.entries;
    for (let steps = (idx - this.head + length) % length; steps > 0; steps--) await this.moveSingleStep();
  }

  /**
   * Moves the strip by one. The portrait that leaves on the right returns on the left, for the next fighter in the
   * order.
   */
  private async moveSingleStep(): Promise<void> {
    const time = this.moveTime;
    await Promise.all(this.cells.map((cell, slot) => Tween.run<Sprite>(cell, { x: xOf(slot - 1) }, time)));
    this.cells.push(...this.cells.splice(0, 1));
    this.head = (this.head + 1) % this.entries.length;
    this.showCells();
  }

  private showCells(): void {
    for (const [slot, cell] of this.cells.entries()) {
      const { roleId, isEnemy, dead } = this.entries[(this.head + slot) % this.entries.length];
      cell.x = xOf(slot);
      cell.img.skin = BattleRes.getRoleSequenceSkin(roleId);
      cell.imgEnemy.visible = isEnemy;
      cell.gray = dead;
    }
  }

  private removeCells(): void {
    for (const cell of this.cells.splice(0)) cell.dispose();
  }
}
