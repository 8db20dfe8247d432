/*
 * Shows a list of roles, lets the player mark one and hands the result back by writing `select`
 * into the request object that it was opened with. `init` keeps that object, and `onPreloadOver`
 * derives the marked role and the barred groups from it and fills the list. Taps change only
 * `selectId`; the result is written when a button closes the screen.
 */
import * as alert from '#clientCore/alert/alert';
import { RoleManager, type RoleSelectData } from '#clientCore/data/RoleManager';
import { showStars } from '#clientCore/data/role/showStars';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { RoleRenderUI } from '#ui/selectRole/RoleRenderUI';
import { SelectRoleModuleUI } from '#ui/selectRole/SelectRoleModuleUI';

/**
 * The id for "no role": nothing is marked, and a confirmed empty choice is returned as this value.
 */
const NOBODY = 0;

/** Returns a number that all forms of one character have in common. */
const groupOf = (id: number) => RoleManager.instance.getRoleById(id)?.xlsId.mutexId ?? 0;

/** Lets the player choose a role from a list. Screens open it with `RoleManager.openRoleSelect`. */
export class SelectRoleModule extends viewOf(SelectRoleModuleUI) {
  private request: RoleSelectData = { list: [] };
  private selectId = NOBODY;
  /** The numbers of the characters that already have another place. The player cannot choose them. */
  private barredGroups: number[] = [];
  private readonly roles = this.bindList(this.list, { render: this.onListRender, onTap: this.choose });

  override init(request: RoleSelectData): void {
    super.init(request);
    this.request = request;
  }

  override onPreloadOver(): void {
    const { list, initSelectId = NOBODY, filterIds = [] } = this.request;
    this.selectId = initSelectId;
    // Ids of 0 are dropped first, so that empty places bar no group.
    this.barredGroups = filterIds.filter(Boolean).map(groupOf);
    const rank = (id: number) => this.barredGroups.indexOf(groupOf(id));
    // Roles that are not barred rank -1 and come first; barred ones follow in the order of
    // `filterIds`. With barred groups [7, 9], roles of groups 9, 3 and 7 rank 1, -1 and 0, and are
    // listed as 3, 7, 9. `toSorted` leaves the caller's list as it is.
    const ordered = list.toSorted((one, other) => rank(one) - rank(other));
    this.roles.array = ordered;
    this.txtEmpty.visible = ordered.length === 0;
    if (ordered.includes(initSelectId)) this.roles.scrollTo(ordered.indexOf(initSelectId));
  }

  override addEventListeners(): void {
    this.onClick(this.btnSure, this.onSure);
    this.onClick(this.btnCancel, this.onCancle);
    this.onClick(this.btnClose, this.onCancle);
    guide.provideTargets(this, 'selectRoleModule', (name) =>
      name === 'listCell_0' ? this.roles.getCell(0) : undefined,
    );
  }

  override popupOver(): void {
    guide.reportState('selectRoleModuleOpen');
  }

  private isBarred(id: number): boolean {
    return this.barredGroups.includes(groupOf(id));
  }

  private onListRender(cell: ViewOf<typeof RoleRenderUI>, id: number): void {
    const role = RoleManager.instance.getRoleById(id)!;
    const { quality, Identity, battleType } = role.xlsId;
    cell.imgRoleRect.skin = pathConfig.getRoleRectImg(role.skinId);
    cell.imgFrame.skin = pathConfig.getRoleQuality(quality);
    cell.imgFrameBg.skin = pathConfig.getRoleQualityBG(quality);
    cell.imgDeco_0.skin = cell.imgDeco_1.skin = pathConfig.getRoleQualityDeco(quality);
    cell.imgAttr.skin = pathConfig.getRoleAttrIco(Identity);
    cell.imgArrtBg.skin = pathConfig.getRoleAttrBg(Identity);
    cell.imgBattleType.skin = pathConfig.getRoleBattleTypeIcon(battleType);
    cell.txtName.text = role.name;
    cell.txtLv.text = `Lv.${role.lv}`;
    cell.txtFight.text = `战斗力${role.fight}`;
    showStars(cell.listStar, role.star);
    cell.imgSelect.visible = id === this.selectId;
    // Set for both outcomes, so that a cell loses its gray when it is drawn again for another
    // role.
    for (const part of [cell.imgRoleRect, cell.imgFrameBg, cell.imgAttr, cell.imgFrame]) {
      part.gray = this.isBarred(id);
    }
  }

  /**
   * A tap on the marked role unmarks it, unless the request has `mustSelect`. The refresh redraws
   * the cells, as the mark is drawn from `selectId`.
   */
  private choose(id: number): void {
    if (this.isBarred(id)) return;
    if (id !== this.selectId) this.selectId = id;
    else if (this.request.mustSelect) alert.showFWords('不能撤下所选角色!');
    else this.selectId = NOBODY;
    this.roles.refresh();
    guide.reportAction('clickSelectRoleCell');
  }

  /**
   * The result is written before `destroy`, so that it is in place for whatever runs when the
   * screen closes.
   */
  private onSure(): void {
    this.request.select = this.selectId;
    this.destroy();
    guide.reportAction('clickSelectRoleSureBtn');
  }

  /**
   * Returns the initial choice, so cancelling gives the same result as confirming without a
   * change.
   */
  private onCancle(): void {
    this.request.select = this.request.initSelectId ?? NOBODY;
    this.destroy();
  }
}
