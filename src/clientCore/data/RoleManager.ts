import * as alert from '#clientCore/alert/alert';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { replyOrChange } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { AWAKENED_BY, AWAKENING_POINT } from '#rules/role';
import { ItemBagManager } from './ItemBagManager';
import { ItemsInfo } from './ItemsInfo';
import { RoleInfo } from './role/RoleInfo';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.FAVOR_UPDATE]: [levelChanged: boolean, roleId: number];
    role_has_favor_task: [task: pb.favorTask];
    own_form_changed: [];
  }
}

/** A condition for unlocking an awakened form of a role, as screens show it. */
export interface AwakeCondition {
  title: string;
  num: string;
  ok: boolean;
}

/** Options for the role picker. When the picker closes, `select` contains the id of the chosen role. */
export interface RoleSelectData {
  list: number[];
  initSelectId?: number;
  mustSelect?: boolean;
  filterIds?: number[];
  select?: number;
}

const TABLES = [
  'global',
  'characterId',
  'characterBless',
  'characterStar',
  'characterStarNeed',
  'characterLevel',
  'awakeBase',
  'awakeStrengthen',
  'SkillBase',
  'godprayBase',
  'characterHobby',
  'characterTask',
] as const;

const SPRITE = 999;
const STRONG = 3;

/**
 * The roles that the player owns. A reply that changes a role replaces its `RoleInfo`, so keep the id and fetch the
 * record again.
 */
export class RoleManager {
  static readonly instance = new RoleManager();
  private readonly roles = new HashMap<RoleInfo>();
  private loaded?: Promise<void>;

  initXml(): Promise<void> {
    this.loaded ??= this.load().catch((reason) => {
      this.loaded = undefined;
      throw reason;
    });
    return this.loaded;
  }

  /** Loads the tables about roles. They do not depend on the player. */
  loadTables(): Promise<unknown> {
    return Promise.all(TABLES.map((table) => xls.load(table)));
  }

  private async load(): Promise<void> {
    await this.loadTables();
    await this.reload();
  }

  /** Loads all roles from the server again. */
  async reload(): Promise<void> {
    const { roles } = await net.sendAndWait(new pb.cs_get_all_role_info());
    this.roles.clear();
    this.addRoles(roles);
  }

  /** Adds or replaces roles with data from the server, and fires an event for each favour task. */
  addRoles(roles: readonly pb.Role[]): void {
    for (const role of roles) {
      this.roles.add(role.id, new RoleInfo(role));
      if (role.favorTask?.taskid) EventManager.event('role_has_favor_task', role.favorTask);
    }
  }

  // ---- which roles there are

  isMajor(id: number): boolean {
    return RoleInfo.isMajor(id);
  }

  getRoleById(id: number): RoleInfo | null {
    return this.roles.get(id);
  }

  getAllRoles(): RoleInfo[] {
    return this.roles.getValues();
  }

  /** Returns all roles except the awakened forms. */
  getAllBaseRoles(): RoleInfo[] {
    const forms = new Set(awakenings().map(({ rroleID }) => rroleID));
    return this.getAllRoles().filter(({ id }) => !forms.has(id));
  }

  getRolesByIdentity(element: number): RoleInfo[] {
    return this.getAllRoles().filter(({ Identity }) => Identity === element);
  }

  getLockedRoles(): number[] {
    const ids = xls.get('characterId').getValues();
    return ids.map(({ characterId }) => characterId).filter((id) => !this.isMajor(id) && !this.roles.has(id));
  }

  /** Returns the role of the player's own character. */
  getSelfInfo(): RoleInfo {
    return this.getAllRoles().find(({ srvData }) => srvData.isLead)!;
  }

  getCurrPrayId(): number {
    return this.getSelfInfo().srvData.curPray;
  }

  // ---- upgrades

  upgrageLv(roleId: number, itemId: number, itemNum: number): Promise<void> {
    const request = new pb.cs_role_update_lvl({ roleId, itemId, itemNum });
    return this.upgradeRole(roleId, 'exp', request, ({ exp }) => exp);
  }

  upgradeStar(roleId: number): Promise<void> {
    return this.upgradeRole(roleId, 'star', new pb.cs_role_update_star({ roleId }), ({ star }) => star);
  }

  upgrageBless(roleId: number): Promise<void> {
    return this.upgradeRole(roleId, 'attrs', new pb.cs_role_bless_update({ roleId }), ({ attrs }) => attrs);
  }

  upgradeBlessStage(roleId: number): Promise<void> {
    return this.upgradeRole(
      roleId,
      'blessLvl',
      new pb.cs_role_bless_upgrade({ roleId }),
      ({ bLevel }) => bLevel,
    );
  }

  async giveGift(roleId: number, giftId: number): Promise<void> {
    await net.sendAndWait(new pb.cs_role_give_gift({ roleId, giftId }));
  }

  private async upgradeRole<Reply extends object, Field extends keyof pb.Role>(
    roleId: number,
    field: Field,
    request: { readonly $reply?: Reply },
    valueIn: (reply: Reply) => pb.Role[Field],
  ): Promise<void> {
    await this.sendAndApply(
      request,
      (reply) => this.updateRole(roleId, { [field]: valueIn(reply) }),
      () => this.roles.get(roleId)!.srvData[field],
    );
  }

  /**
   * Replaces a role's record with a copy that has the changed fields. It copies the current record, which messages may
   * have changed since the request.
   */
  private updateRole(id: number, changed: Partial<pb.Role>): void {
    const { srvData } = this.roles.get(id)!;
    this.roles.add(id, new RoleInfo(update(new pb.Role(srvData), changed)));
  }

  /**
   * Sends a request, applies the reply to the roles, and returns it. If the reply is lost, the server may have done the
   * work all the same. In that case, all roles are loaded again, and the request has succeeded if `result` has changed.
   */
  private async sendAndApply<Reply extends object>(
    request: { readonly $reply?: Reply },
    apply: (reply: Reply) => void,
    result: () => unknown,
  ): Promise<Reply | undefined> {
    const reply = await replyOrChange(net.sendAndWait(request), result, () => this.reload());
    if (reply) apply(reply);
    return reply;
  }

  // ---- prayer forms, which change the element and the skills of the player's own character

  async unlockPrayForm(prayId: number): Promise<void> {
    const unlocked = () => this.getSelfInfo().srvData.allPray;
    await this.sendAndApply(
      new pb.cs_role_god_pray({ prayId }),
      () => {
        this.getSelfInfo().srvData.allPray = [...new Set([...unlocked(), prayId])];
      },
      unlocked,
    );
  }

  async wearPrayForm(prayId: number): Promise<void> {
    await this.sendAndApply(
      new pb.cs_use_pray_skin({ prayId }),
      () => this.getSelfInfo().changePray(prayId),
      () => this.getCurrPrayId(),
    );
    EventManager.event('own_form_changed');
  }

  // ---- awakening

  /**
   * Unlocks an awakened form of a role. Returns undefined if the server has unlocked the form, but its reply was lost.
   */
  async awake(awakenId: number): Promise<pb.sc_role_awaken_update | undefined> {
    const form = xls.get('awakeBase').get(awakenId);
    if (!form) throw new Error(`there is no awakening ${awakenId}`);
    const reply = await this.sendAndApply(
      new pb.cs_role_awaken_update({ awakenId }),
      ({ role }) => this.addRoles([role!]),
      () => this.roles.has(form.rroleID),
    );
    void RedPoint.reqRedPointRefresh(AWAKENING_POINT);
    return reply;
  }

  /**
   * Switches a role to another of its forms. Never rejects. The role's `curAwake` shows whether the switch has
   * succeeded.
   */
  async setAwakeMain(baseId: number, formId: number): Promise<void> {
    const request = new pb.cs_role_awaken_used({ roleId: formId });
    await this.upgradeRole(baseId, 'curAwake', request, () => formId).catch(() => {});
  }

  /** Whether the player already has a form that is unlocked with this fairy sprite (an item). */
  hasAwakened(spriteId: number): boolean {
    return awakenings().some(
      ({ needCurrency, rroleID }) =>
        needCurrency === spriteId &&
        (this.roles.has(rroleID) || this.getSelfInfo().srvData.allPray.includes(rroleID)),
    );
  }

  getAwakeConditions(formId: number): AwakeCondition[] {
    const row = awakenings().find(({ rroleID }) => rroleID === formId)!;
    const conditions = [...row.awakenCondition, { v1: SPRITE, v2: 1 }];
    return conditions.map((condition) => this.checkCondition(row, condition));
  }

  /** Whether at least one condition is met for a form that the player does not have yet. */
  checkRoleCanAwake(baseId: number): boolean {
    const forms = awakenings().filter(
      ({ froleID, rroleID }) => froleID === baseId && !this.roles.has(rroleID),
    );
    return forms.some(({ rroleID }) => this.getAwakeConditions(rroleID).some(({ ok }) => ok));
  }

  private checkCondition(row: xls.Row<'awakeBase'>, { v1: kind, v2: need }: xls.pair): AwakeCondition {
    const role = this.getRoleById(row.froleID);
    const result = (title: string, have: number) => ({ title, num: `${have}/${need}`, ok: have >= need });
    if (role && kind === AWAKENED_BY.LEVEL) return result('角色等级达到', role.lv);
    if (role && kind === AWAKENED_BY.FAVOUR) return result('角色好感度达到', role.faver);
    if (role && kind === SPRITE) {
      const name = ItemsInfo.getItemName(row.needCurrency);
      return result(`拥有:${name}`, ItemBagManager.getItemNum(row.needCurrency));
    }
    return { title: '', num: '', ok: false };
  }

  // ---- favour and the role picker

  /** Stores a role's new favour, and announces a new favour level. */
  updateRoleFavor({ roleId, favorLvl, favorNum }: pb.sc_favor_info_change_notify): void {
    const role = this.getRoleById(roleId);
    if (!role) return;
    const before = role.faverLv;
    update(role.srvData, { favorLvl, favor: favorNum });
    if (favorLvl !== before) alert.showUpgradeNotice(STRONG, [before, favorLvl]);
    EventManager.event(globalEvent.FAVOR_UPDATE, [favorLvl !== before, roleId]);
  }

  /** Opens the role picker, and returns the id of the chosen role. */
  async openRoleSelect(data: RoleSelectData): Promise<number | undefined> {
    await this.initXml();
    const picker = await ModuleManager.open('selectRole.SelectRoleModule', data);
    return new Promise((resolve) => picker.once(Events.CLOSE, this, () => resolve(data.select)));
  }
}

const awakenings = () => xls.get('awakeBase').getValues();
