/*
 * Shows one picture at a time from a list that can be narrowed to a single role. A tap on a head
 * or on `imgAll` goes through `filterBy`, which rebuilds `illustrations` and returns to the first
 * page; `showPage` then draws the picture, its figures and its texts. Ownership is looked up on
 * each drawing, to grey out heads and figures and to withhold the story.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Image } from '#engine/Image';
import { RoleWikiModuleUI } from '#ui/roleWiki/RoleWikiModuleUI';

const EVERYBODY = -1;
const UNTOLD = '??????????????????????';
const FIGURE = [290, 435] as const;

const isOwned = (id: number) => RoleManager.instance.getRoleById(id) !== null;

/**
 * Pictures of several roles together. A player who owns all roles in a picture can read its story. The screen can be
 * opened with the id of a role, to list only the pictures with that role.
 */
export class RoleWikiModule extends viewOf(RoleWikiModuleUI) {
  private filter = EVERYBODY;
  private illustrations: xls.Row<'illustrationBase'>[] = [];
  private page = 0;
  private readonly heads = this.bindList(this.list, {
    render: (cell, id: number) => {
      cell.img.skin = ItemsInfo.getItemIconUrl(id);
      cell.img.gray = !isOwned(id);
      cell.imgSelect.visible = id === this.filter;
    },
    onTap: this.filterBy,
  });

  override init(roleId = EVERYBODY): void {
    super.init(roleId);
    // Kept unchecked for now, since the tables are needed to tell whether the id exists;
    // `onPreloadOver` does that.
    this.filter = roleId;
    this.addPreLoad(xls.load('illustrationBase'));
  }

  override onPreloadOver(): void {
    const roles = RoleManager.instance;
    this.heads.array = [...roles.getAllRoles().map(({ id }) => id), ...roles.getLockedRoles()];
    // An id without a row in `characterId` falls back to all pictures. The call also updates
    // `filter`, which the next line reads.
    this.filterBy(xls.get('characterId').has(this.filter) ? this.filter : EVERYBODY);
    // For EVERYBODY `indexOf` gives -1, which becomes 0, the top of the list.
    this.heads.scrollTo(Math.max(0, this.heads.array.indexOf(this.filter)));
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.imgAll, () => this.filterBy(EVERYBODY));
    this.onClick(this.btnLeft, () => this.showPage(this.page - 1));
    this.onClick(this.btnRight, () => this.showPage(this.page + 1));
    this.onClick(this.img, () => this.showBig(true));
    this.onClick(this.bigBox, () => this.showBig(false));
  }

  private filterBy(roleId: number): void {
    this.filter = roleId;
    this.imgSelectAll.visible = roleId === EVERYBODY;
    // The heads themselves stay the same, but their selection marks depend on `filter`.
    this.heads.refresh();
    const all = xls.get('illustrationBase').getValues();
    this.illustrations = all.filter(({ awakeID }) => roleId === EVERYBODY || awakeID.includes(roleId));
    this.showPage(0);
  }

  private showPage(page: number): void {
    const last = this.illustrations.length - 1;
    // The arrows pass page numbers without checking them, so the range is enforced here: with five
    // pictures, page 5 becomes 4 and page -1 becomes 0.
    this.page = Math.max(0, Math.min(page, last));
    this.btnLeft.visible = this.page !== 0;
    this.btnRight.visible = this.page !== last;
    // Looping over a copy stays correct even if disposing of a figure changes `children`.
    for (const figure of [...this.img.children]) figure.dispose();
    const shown = this.illustrations.at(this.page);
    this.img.visible = this.boxName.visible = shown !== undefined;
    this.txtEmpty.visible = shown === undefined;
    if (!shown) return;

    const { illustrationID, illustrationName, illustrationStory, awakeID, rolePoint } = shown;
    const { small, big } = pathConfig.getWikiImg(illustrationID);
    this.img.skin = small;
    this.imgBig.skin = big;
    // Position `index` in `rolePoint` belongs to the role at the same position in `awakeID`, so
    // `rolePoint` must not be the shorter list.
    for (const [index, id] of awakeID.entries()) {
      const figure = this.img.addChild(
        new Image().size(...FIGURE).pos(rolePoint[index].v1, rolePoint[index].v2),
      );
      figure.skin = pathConfig.getWikiRole(id);
      figure.gray = !isOwned(id);
    }
    this.txtName.text = illustrationName;
    this.txtTitle.text = `【${illustrationName}】`;
    this.txtDes.text = awakeID.every(isOwned) ? illustrationStory : UNTOLD;
  }

  private showBig(shown: boolean): void {
    this.bigBox.visible = shown;
  }
}
