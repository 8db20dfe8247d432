/*
 * Keeps the view of one place in step with its role. show sets the marks and the text, then passes
 * the role and a clip to showFigure, which replaces the figure, changes its clip or leaves it
 * alone. The field shown remembers the last role and clip, so that a repeated call does not
 * restart the animation.
 */
import { TEAM_STATE } from '#clientCore/adventure/TeamInfo';
import type { Bone } from '#clientCore/bone/Bone';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { RoleManager } from '#clientCore/data/RoleManager';
import { onCleanup } from '#core/base/lifetime';
import { getRoleAttrIco, getRoleBattleSk } from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import { ANY_ELEMENT } from '#rules/adventureMission';
import type { RoleInfoPanelUI } from '#ui/adventureMission/RoleInfoPanelUI';

const SIZE = 0.85;
const ICON_ROOM = 30;

/** One of the three places of a team, with the figure of its role. */
export class RoleStand {
  private shown = { roleId: 0, clip: '' };
  private figure?: Bone;

  constructor(readonly view: ViewOf<typeof RoleInfoPanelUI>) {}

  show(roleId: number, element: number, state: number): void {
    const { view } = this;
    const isWaiting = state === TEAM_STATE.WAIT_SET;
    const role = RoleManager.instance.getRoleById(roleId);
    // A place asks for an element only while it has no role and its element is not ANY_ELEMENT.
    const asksElement = !role && element !== ANY_ELEMENT;
    view.imgBase.visible = isWaiting;
    view.imgArrow.visible = isWaiting && !role;
    view.imgAttr.visible = isWaiting && asksElement;
    view.imgAttr.skin = asksElement ? getRoleAttrIco(element) : '';
    view.txtInfo.visible = view.imgTxtBg.visible = isWaiting && (asksElement || role !== null);
    view.txtInfo.text = role ? `战斗力${role.fight}` : '所需属性:';
    // The prompt is 30 narrower than the view, which leaves room for the element's icon. The power
    // of a role gets the full width.
    view.txtInfo.width = view.width - (role ? 0 : ICON_ROOM);
    this.showFigure(roleId, state === TEAM_STATE.WORKING ? 'move' : 'idle');
  }

  /** If the figure is still loading, it starts with the last clip that was set. */
  private showFigure(roleId: number, clip: string): void {
    if (roleId !== this.shown.roleId) {
      this.figure?.dispose();
      // An id of 0 means an empty place: the old figure is gone and no new one is made.
      this.figure = roleId ? this.stand(roleId, clip) : undefined;
    } else if (this.figure && clip !== this.shown.clip) {
      this.figure.nameOrIndex = clip;
      this.figure.play(clip, true);
    }
    this.shown = { roleId, clip };
  }

  private stand(roleId: number, clip: string): Bone {
    const figure = BoneMgr.ins.play(getRoleBattleSk(roleId), clip, true, this.view.boxRole);
    // The negative scale mirrors the figure horizontally without changing its size.
    figure.scaleX = -SIZE;
    figure.scaleY = SIZE;
    // showFigure disposes a figure only when the role changes, so the last one has to end with the
    // view.
    onCleanup(this.view, this, () => figure.dispose());
    return figure;
  }
}
