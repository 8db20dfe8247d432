/*
 * Draws a role's stars, what the next star adds to its health, attack and defence, and what it
 * costs, and buys that star on a click. Only the role's id is stored, and the role is looked up at
 * each use, so the values are current after a request. The id starts at 0, so show must run before
 * the button is used. A purchase does not redraw the panel itself but sends EV_REFRESH_VIEW.
 */
import * as alert from '#clientCore/alert/alert';
import { RoleManager } from '#clientCore/data/RoleManager';
import { ExtArrName } from '#clientCore/data/role/attributes';
import type { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { setActionKey } from '#core/component/busy';
import { EventManager } from '#core/event/EventManager';
import * as pathConfig from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import type { Clip } from '#engine/Clip';
import { ATTACK, DEFENCE, HP } from '#rules/role';
import type { StarPanelUI } from '#ui/foster/StarPanelUI';
import { EV_REFRESH_VIEW } from './events';
import { showPrice } from './showPrice';

const [LIT, DARK] = [0, 1];
/** The opacity of the marks for stars that the role can never reach. */
const OUT_OF_REACH = 0.25;
const LOUDEST = 3;

/**
 * A template string with a number in it is a plain string to the type checker, so show needs this
 * type to read the column.
 */
type StarWords = Extract<keyof RoleInfo['xlsStar'], `star${number}Desc`>;

/** How much the next star adds to an attribute: the increase in growth, plus that star's own bonus. */
function gainOf(role: RoleInfo, attribute: number): number {
  // If v1 rises from 10 to 12 and the next star has a v2 of 5, the gain is 12 - 10 + 5 = 7. This
  // needs a next star, so show calls it only below the maximum.
  const next = role.getStarAttr(attribute, role.star + 1);
  return next.v1 - role.getStarAttr(attribute, role.star).v1 + next.v2;
}

/** A role's stars, with the effects and the price of the next one. */
export class StarPanel {
  private roleId = 0;

  constructor(private readonly view: ViewOf<typeof StarPanelUI>) {
    view.onDeliberateClick(view.btnStar, () => this.onUpgradeStar());
  }

  show(roleId: number): void {
    this.roleId = roleId;
    const { view, role } = this;
    const canRise = role.star < role.maxStar;
    for (const [index, mark] of view.boxMarks.children.entries()) {
      // Marks count from 0, so a role with 2 stars lights marks 0 and 1. With a maximum of 5, the
      // marks from index 5 on are faint.
      (mark as Clip).index = role.star > index ? LIT : DARK;
      mark.alpha = index < role.maxStar ? 1 : OUT_OF_REACH;
    }
    for (const [box, attribute] of [
      [view.box_0, HP],
      [view.box_1, ATTACK],
      [view.box_2, DEFENCE],
    ] as const) {
      box.img.skin = pathConfig.getRoleSmallAttrIco(attribute);
      box.txtName.text = ExtArrName[attribute];
      box.txtAttr.text = role.getAttrInfo(attribute).total;
      box.attr_3.text = canRise ? `+${gainOf(role, attribute)}` : '';
    }
    view.boxCanUpgrade.visible = canRise;
    view.txtLvNow.text = role.star;
    view.txtNext.text = role.star + 1;
    // At the maximum there is no next star, so the words of the current star are shown.
    view.txtSp.text = role.xlsStar[`star${canRise ? role.star + 1 : role.star}Desc` as StarWords];
    showPrice(view.imgIcon, view.txtCost, role.nextStarNeedItem);
    view.btnStar.disabled = !canRise;
    // Each star has another price, so it counts as another action.
    setActionKey(view.btnStar, `${roleId} ${role.star}`);
  }

  private get role(): RoleInfo {
    return RoleManager.instance.getRoleById(this.roleId)!;
  }

  private async onUpgradeStar(): Promise<void> {
    const { id, lv, nextStarNeedLv } = this.role;
    if (lv < nextStarNeedLv) {
      alert.showFWords(`等级达到${nextStarNeedLv}才可升星，先去提升等级吧`);
      return;
    }
    await this.view.wait(RoleManager.instance.upgradeStar(id));
    // Read the role again for its new star: 3 now means a notice from 2 to 3. The panel may show
    // another role after the wait, so the star is used only if the id still matches.
    const { star } = this.role;
    if (id === this.roleId) alert.showUpgradeNotice(LOUDEST, [star - 1, star], '', 0, '星级提升');
    EventManager.event(EV_REFRESH_VIEW);
  }
}
