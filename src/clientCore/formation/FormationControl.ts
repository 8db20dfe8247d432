import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { RoleManager } from '#clientCore/data/RoleManager';
import { unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { askWithRetry } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { pendingSettled } from '#core/net/pendingWork';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import {
  EMPTY,
  FIRST_POSITION,
  PARTNER_SLOTS,
  type Seating,
  seatsAfterPartnerChange,
} from '#rules/formation';
import { SavedList } from './SavedList';

/** Id of a partner, 0 for an empty slot, -1 for a locked one, undefined if the server has sent no value. */
export type PartnerSlot = number | undefined;

const roles = RoleManager.instance;
const groupOf = (id: PartnerSlot) => roles.getRoleById(id ?? EMPTY)?.xlsId.mutexId ?? EMPTY;
const toSlots = (ids: number[]) => Array.from({ length: PARTNER_SLOTS }, (_, slot) => ids.at(slot));

/** The player's partners, battle seats and prayers, as saved on the server. */
export class FormationControl {
  static readonly instance = new FormationControl();
  slotArr: readonly PartnerSlot[] = [];
  private readonly seats = new SavedList((list) =>
    askWithRetry(new pb.cs_set_battle_array_seat({ roleId: [...list] })),
  );
  private readonly prayers = new SavedList(
    (list) => askWithRetry(new pb.cs_set_god_pray_skill({ skillId: [...list] })),
    () => EventManager.event(globalEvent.EV_SKILL_INFO_UPDATE),
  );
  private readonly pendingSaves = new Set<Promise<void>>();
  private fetched?: Promise<void>;
  private isListening = false;

  /** Roles on the six battle seats, 0 for an empty seat. */
  get seatArr(): readonly number[] {
    return this.seats.stored;
  }

  /** Skills in the three prayer slots, 0 for an empty slot. */
  get praySkillArr(): readonly number[] {
    return this.prayers.stored;
  }

  /** Skills in the prayer slots, including changes that are not saved yet. Start new edits from this list. */
  get wantedSkills(): readonly number[] {
    return this.prayers.wanted;
  }

  get seating(): Seating {
    return { lead: roles.getSelfInfo().id, capacity: GlobalConfig.maxSolt + 1, groupOf };
  }

  /** Total strength of the roles on these seats. */
  powerOf(seats = this.seatArr): number {
    return seats.reduce((sum, id) => sum + (roles.getRoleById(id)?.fight ?? 0), 0);
  }

  /** Loads the player's roles and formation. Waits first for changes that are still being saved. */
  async initXml(): Promise<void> {
    await roles.initXml();
    await pendingSettled();
    await this.initInfo();
  }

  /**
   * Puts a role into a partner slot, or empties the slot if the id is 0. Also updates the battle seats, by the same
   * rules as the server.
   */
  setSlotArray(roleId: number, slot: number): Promise<void> {
    const request = new pb.cs_set_lineup_panel({ pos: slot + FIRST_POSITION, roleId });
    const saved = askWithRetry(request, slot).then(() => {
      this.handleSeat(this.slotArr[slot], roleId);
      this.showSlots(this.slotArr.with(slot, roleId));
    });
    this.trackSave(saved);
    return saved;
  }

  setSeatArray(seats: readonly number[]): void {
    this.trackSave(this.seats.save(seats));
  }

  setSkillArray(skills: readonly number[]): void {
    this.trackSave(this.prayers.save(skills));
  }

  /** Ids of the roles that may go into a partner slot. The slot's current partner comes last. */
  getPartnerArrBySelectId(current: PartnerSlot = EMPTY): number[] {
    const taken = this.slotArr.map(groupOf);
    const free = roles
      .getAllRoles()
      .filter(({ id, srvData }) => !srvData.isLead && !taken.includes(groupOf(id)));
    return [...free.map(({ id }) => id), ...(current > EMPTY ? [current] : [])];
  }

  /** Prayer skills that may go into a slot: its current skill, and those that no slot uses. */
  getPraySkillArrBySelectId(current: number): number[] {
    return this.getPraySkills().filter((id) => id === current || !this.wantedSkills.includes(id));
  }

  /** Prayer skills that the player's own character has learned through its forms. */
  getPraySkills(): number[] {
    const { id, srvData } = roles.getSelfInfo();
    const skills = [id, ...srvData.allPray].map(
      (form) => xls.get('godprayBase').get(form)?.blessSkillId ?? EMPTY,
    );
    return skills.filter((skill) => skill !== EMPTY);
  }

  private initInfo(): Promise<void> {
    this.fetched ??= unlessScreensClose(this.fetch()).catch((reason) => {
      this.fetched = undefined;
      throw reason;
    });
    return this.fetched;
  }

  private async fetch(): Promise<void> {
    this.seats.stored = (await net.sendAndWait(new pb.cs_get_battle_array_seat())).roleId;
    this.prayers.stored = (await net.sendAndWait(new pb.cs_get_god_pray_skill())).skillId;
    this.slotArr = toSlots((await net.sendAndWait(new pb.cs_get_lineup_panel())).roleId);
    if (this.isListening) return;
    this.isListening = true;
    net.listen(pb.sc_get_lineup_panel, this, this.onLineUpdate);
    EventManager.on('reconnected', this, this.reloadLater);
  }

  /** Loads everything again at the next use, because a slot may have been unlocked while the connection was lost. */
  private reloadLater(): void {
    this.fetched = undefined;
  }

  private onLineUpdate({ roleId }: pb.sc_get_lineup_panel): void {
    this.showSlots(toSlots(roleId));
  }

  private showSlots(slots: readonly PartnerSlot[]): void {
    this.slotArr = slots;
    EventManager.event(globalEvent.EV_SLOT_INFO_UPDATE);
  }

  private handleSeat(leaving: PartnerSlot, coming: number): void {
    this.seats.stored = seatsAfterPartnerChange(this.seatArr, leaving, coming, this.seating);
  }

  /**
   * Tells the player if a save fails. Then also loads the formation again at the next use, because the server may have
   * saved the change although the reply was lost.
   */
  private trackSave(save: Promise<void>): void {
    if (this.pendingSaves.has(save)) return;
    this.pendingSaves.add(save);
    void save
      .catch(() => {
        this.fetched = undefined;
        alert.showFWords('阵容没能保存，请再试一次');
      })
      .finally(() => this.pendingSaves.delete(save));
  }
}
