/*
 * Joins a curved list of roles with three tabbed panels for level, stars and blessings.
 * `onPreloadOver` sorts the roles into `roleIds` and picks the first one to show; from then on the
 * current role is the one at `arc.showIndex`, which the `role` getter looks up each time. A change
 * of role runs `showPartner`, then `refreshView`, which redraws the common parts and selects the
 * open tab again so that `showView` passes the role to its panel. The level-up and refresh events
 * enter the same path at `refreshView`.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { showStars } from '#clientCore/data/role/showStars';
import { FormationControl } from '#clientCore/formation/FormationControl';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { VelaArc2 } from '#core/list/VelaArc2';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { FosterModuleUI } from '#ui/foster/FosterModuleUI';
import { PartnerItemUI } from '#ui/foster/PartnerItemUI';
import { BlessPanel } from './BlessPanel';
import { EV_REFRESH_VIEW } from './events';
import { LevelPanel } from './LevelPanel';
import { inDisplayOrder, triangleOf } from './overview';
import { StarPanel } from './StarPanel';

const STAR_SYSTEM = 23;
const BLESS_SYSTEM = 18;
/** The guide that teaches feeding. It needs a partner, as the player's own figure takes no potions. */
const FEEDING_GUIDE = 20;
const TRIANGLE_COLOUR = 0xff0000;
const HEAD_BACKGROUNDS = {
  plain: { skin: 'foster/head_off.png', side: 122 },
  chosen: { skin: 'foster/head_on.png', side: 160 },
};

type Head = ViewOf<typeof PartnerItemUI>;

/** The screen where roles gain levels, stars and blessings. It can be opened with the id of the role to show first. */
export class FosterModule extends viewOf(FosterModuleUI) {
  private firstRoleId?: number;
  private roleIds: number[] = [];
  private readonly arc = new VelaArc2<Head>(300, 575, 1, 0.6, 100);
  /**
   * Has a field besides its entry in `pages`, because the guide needs `getExpPotion` and closing
   * needs `destory`, which are called on this panel alone.
   */
  private readonly levelPanel = new LevelPanel(this.level);
  /**
   * The order must match the tabs below, since `showView` uses the tab's index to find the page.
   */
  private readonly pages = [
    { view: this.level, panel: this.levelPanel },
    { view: this.star, panel: new StarPanel(this.star) },
    { view: this.bless, panel: new BlessPanel(this.bless) },
  ];
  private readonly tabs = this.bindTabs([this.tab_1, this.tab_2, this.tab_3], this.showView);

  override init(roleId?: number): void {
    super.init(roleId);
    this.firstRoleId = roleId;
    this.handleSystemOpen();
    this.arc.vScrollBarSkin = '';
    this.arc.itemRender = viewOf(PartnerItemUI);
    this.arc.renderHandler = (cell, index) => this.partnerRender(cell, index);
    this.arc.showHandler = () => this.showPartner();
    this.boxRoles.addChild(this.arc.list);
    // The lineup has to be loaded before `onPreloadOver`, which reads `seatArr` to sort the roles.
    this.addPreLoad(FormationControl.instance.initXml());
  }

  /**
   * A role that is not in the list counts as place 0, so asking without an id is true while the
   * player's own figure is shown.
   */
  override isAt(roleId = 0): boolean {
    return this.placeOf(roleId) === this.arc.showIndex;
  }

  override onPreloadOver(): void {
    const roles = inDisplayOrder(RoleManager.instance.getAllRoles(), FormationControl.instance.seatArr);
    // Filled before the arc gets its data, because `partnerRender` and `role` translate an index
    // through this array.
    this.roleIds = roles.map(({ id }) => id);
    this.arc.array = this.roleIds;
    // For the feeding guide, index 1 is the first entry after the player's own figure. If there is
    // none, the value is undefined and `placeOf` falls back to 0.
    const wanted = guide.currentStep().mainID === FEEDING_GUIDE ? this.roleIds[1] : this.firstRoleId;
    this.arc.showIndex = this.placeOf(wanted);
  }

  /** The index of a role. For a role that is not in the list, 0: the player's own figure. */
  private placeOf(roleId = 0): number {
    return Math.max(0, this.roleIds.indexOf(roleId));
  }

  override addEventListeners(): void {
    this.onClick(this.btnBack, this.destroy);
    this.onClick(this.btnChange, this.onChangePray);
    this.onEvent(EV_REFRESH_VIEW, this.refreshView);
    this.onEvent(globalEvent.USER_LEVEL_UP, this.refreshView);
    this.onEvent(globalEvent.SYSTEM_OPEN_CHANGED, this.handleSystemOpen);
    guide.provideTargets(this, 'fosterModule', (name) => {
      if (name !== 'firstExpPotion') return name ? undefined : null;
      const potion = this.levelPanel.getExpPotion();
      // Without a potion, the player goes on to the guide's next step.
      if (!potion) guide.reportAction('clickUserExpPotion');
      return potion ?? undefined;
    });
  }

  override popupOver(): void {
    guide.reportState('fosterModuleOpen');
  }

  protected override closeOver(): void {
    this.arc.dispose();
    this.levelPanel.destory();
    this.sk.dispose();
  }

  private get role(): RoleInfo {
    return RoleManager.instance.getRoleById(this.roleIds[this.arc.showIndex])!;
  }

  private partnerRender(cell: Head, index: number): void {
    const role = RoleManager.instance.getRoleById(this.roleIds[index])!;
    const { skin, side } = HEAD_BACKGROUNDS[index === this.arc.showIndex ? 'chosen' : 'plain'];
    cell.bg.size(side, side).skin = skin;
    cell.ico.skin = role.srvData.isLead ? LocalInfo.headImgUrl : ItemsInfo.getItemIconUrl(role.id);
    cell.imgFrame.skin = `foster/frame_${role.quality}.png`;
    cell.imgAttr.skin = pathConfig.getRoleAttrIco(role.Identity);
    cell.imgBattleType.skin = pathConfig.getRoleBattleTypeIcon(role.xlsId.battleType);
    cell.imgFight.visible = FormationControl.instance.seatArr.includes(role.id);
  }

  private showPartner(): void {
    // The old and the new head both have to change their background, which depends on `showIndex`.
    this.arc.list.refresh();
    this.refreshView();
  }

  private refreshView(): void {
    const { role } = this;
    this.showFigure(role.skinId);
    this.txName.text = role.name;
    this.btnChange.visible = role.isLead;
    this.imgAttrIcon.skin = pathConfig.getRoleAttrIco(role.Identity);
    this.imgCareer.skin = pathConfig.getRoleBattleTypeIcon(role.xlsId.battleType);
    // Qualities start at 1, clip frames at 0.
    this.clipRank.index = role.quality - 1;
    showStars(this.listStar, role.star);
    // Without `clear`, the triangles of earlier roles would stay drawn under the new one.
    this.spTri.graphics.clear().poly(triangleOf(role)).fill(TRIANGLE_COLOUR);
    // A negative index, with no tab chosen yet, becomes the first tab.
    this.tabs.select(Math.max(0, this.tabs.index));
  }

  private showFigure(skinId: number): void {
    // A skin without a row in the table gives undefined, which is not 1, so it gets the still
    // image.
    const moves = RoleInfo.xlsIdData.get(skinId)?.isAni === 1;
    this.sk.visible = moves;
    this.imgRole.visible = !moves;
    if (moves) this.sk.url = pathConfig.getRoleAniUI(skinId);
    else this.imgRole.skin = ItemsInfo.getItemUIUrl(skinId);
  }

  private showView(chosen: number): void {
    // Only the chosen panel receives the role. The hidden ones may hold an older role until their
    // tab is selected.
    for (const [index, { view }] of this.pages.entries()) view.visible = index === chosen;
    this.pages[chosen].panel.show(this.role.id);
  }

  private handleSystemOpen(): void {
    for (const [system, tab, lock] of [
      [STAR_SYSTEM, this.tab_2, this.lockStar],
      [BLESS_SYSTEM, this.tab_3, this.lockBless],
    ] as const) {
      // Runs at opening and again on each `SYSTEM_OPEN_CHANGED`, so a lock can vanish while the
      // screen is open.
      tab.mouseEnabled = SystemOpenManager.ins.getIsOpen(system);
      lock.visible = !tab.mouseEnabled;
    }
  }

  /**
   * Opens the prayer screen. Cancels the screen that would open when this one closes, as the prayer screen has its own
   * way back.
   */
  private onChangePray(): void {
    this.needOpenMod = undefined;
    this.destroy();
    void ModuleManager.open('pray.PrayModule');
  }
}
