import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import type { BoneFighter } from '../unit/BoneFighter';
import { Buff } from './Buff';

const ICONS_A_ROW = 5;
const ICON_PITCH = 35;
/** The position of the first icon, from the middle of the fighter's bar. */
const FIRST_ICON = { x: -61, y: -34 };

/** The buffs that a fighter shows, in the order in which they came. */
export class BuffList {
  private readonly buffs = new Map<number, Buff>();

  constructor(private readonly owner: BoneFighter) {}

  /** Replaces all buffs with those that the fighter has at the start of its turn. */
  processSelfBuffs(records: readonly pb.cur_buff[]): void {
    this.dispose();
    for (const record of records) this.addBuff(record);
    this.follow();
  }

  /** Adds a buff from an action, and removes the buffs that it replaces. */
  processBuff(record: pb.buff_effect): void {
    for (const id of record.replace) this.removeBuff(id);
    this.addBuff(record);
    this.follow();
  }

  /** Moves the effects to the fighter, and the icons to rows above its bar. */
  follow(): void {
    const { x, top } = this.owner;
    let slot = 0;
    for (const buff of this.buffs.values()) {
      buff.follow();
      if (!buff.icon) continue;
      const [column, row] = [slot % ICONS_A_ROW, Math.floor(slot / ICONS_A_ROW)];
      buff.icon.pos(x + FIRST_ICON.x + ICON_PITCH * column, top + FIRST_ICON.y - ICON_PITCH * row);
      slot++;
    }
  }

  dispose(): void {
    for (const id of this.buffs.keys()) this.removeBuff(id);
  }

  private addBuff(record: pb.cur_buff): void {
    const { buffId, layer } = record;
    const config = xls.get('BuffBase').get(buffId);
    if (!config) {
      console.error(`配置表缺失buffID: ${buffId}`);
      return;
    }
    const former = this.buffs.get(buffId);
    former?.dispose();
    const buff = new Buff(this.owner, record, config, former?.maxLayer ?? layer);
    this.buffs.set(buffId, buff);
    buff.start();
  }

  private removeBuff(id: number): void {
    this.buffs.get(id)?.dispose();
    this.buffs.delete(id);
  }
}
