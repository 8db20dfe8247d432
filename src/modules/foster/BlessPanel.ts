/*
 * Draws a role's blessing state and sends the request when the button is clicked. `show` redraws
 * everything from the current `RoleInfo`, and `onBless` calls it again after the request, so no
 * result is passed along by hand. Holding a ball down shows its detail box; releasing or leaving
 * it hides the box. `drawnFills` lasts between calls to `show` and decides whether a ball moves to
 * its new fill or is simply set.
 */
import { RoleManager } from '#clientCore/data/RoleManager';
import type { RoleExtAttr } from '#clientCore/data/role/RoleExtAttr';
import type { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { setActionKey } from '#core/component/busy';
import { pareseNumb } from '#core/util/pareseNumb';
import { StringUtils } from '#core/util/StringUtils';
import type { ViewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { type BlessBallCompUI, DEPTH } from '#ui/foster/BlessBallCompUI';
import type { BlessPanelUI } from '#ui/foster/BlessPanelUI';
import { showPrice } from './showPrice';

const BONUS_ROWS = [0, 1, 2, 3] as const;
/**
 * Row 0 belongs to stage 2, so the four rows cover stages 2 to 5.
 */
const FIRST_BONUS_STAGE = 2;
const SWOLLEN = 1.3;
const FILLING_TIME = 300;

type Ball = ViewOf<typeof BlessBallCompUI>;

const stageName = (stage: number) => `第${StringUtils.num2Chinese(stage)}阶段`;

/** The panel for blessings, which raise seven attributes of a role, stage by stage. */
export class BlessPanel {
  private roleId = 0;
  private readonly balls: Ball[];
  /**
   * How full each attribute's ball was when it was last drawn. If that has changed, the ball swells, even if the panel
   * shows another role now.
   */
  private readonly drawnFills = new Map<number, number>();

  constructor(private readonly view: ViewOf<typeof BlessPanelUI>) {
    // The copy keeps the original order, which `show` matches with `role.extAttr` by index.
    // `showDetail` reorders the children of `boxBless`, so reading them later would pair balls
    // with the wrong attributes.
    this.balls = [...view.boxBless.children] as Ball[];
    for (const ball of this.balls) {
      ball.on(Events.MOUSE_DOWN, this, this.showDetail, [ball]);
      ball.on(Events.MOUSE_UP, this, this.hideDetail, [ball]);
      ball.on(Events.MOUSE_OUT, this, this.hideDetail, [ball]);
    }
    view.onDeliberateClick(view.btnBlessing, () => void this.onBless());
  }

  show(roleId: number): void {
    this.roleId = roleId;
    const { view, role } = this;
    view.txtName.text = role.name;
    view.txtFight.text = pareseNumb(role.fight);
    view.txtStage.text = stageName(role.bless);
    showPrice(view.imgIcon, view.txtBlessNum, role.upBlessNeedGoods);
    view.imgUpBlessStage.visible = role.canUpBlessStage;
    // While the stage can be raised, the button stays enabled even with each attribute at its
    // limit.
    view.btnBlessing.disabled =
      !role.canUpBlessStage && role.extAttr.every(({ value, limit }) => value >= limit);
    // The button either blesses or raises the stage. The prices differ, so these count as different actions.
    setActionKey(view.btnBlessing, `${roleId} ${role.bless} ${role.canUpBlessStage}`);
    for (const [index, attribute] of role.extAttr.entries()) this.drawBall(this.balls[index], attribute);
    for (const row of BONUS_ROWS) {
      const stage = row + FIRST_BONUS_STAGE;
      const { name, value } = role.extSpecialAttr[row];
      view[`unlockBg_${row}`].skin = role.bless >= stage ? 'foster/di1.png' : 'foster/di2.png';
      view[`unlock_${row}`].text = role.bless >= stage ? '已解锁' : `${stageName(stage)}激活`;
      view[`add_${row}`].text = `+${name}  ${value}`;
    }
  }

  private get role(): RoleInfo {
    return RoleManager.instance.getRoleById(this.roleId)!;
  }

  private drawBall(ball: Ball, { id, value, limit, lastLimit }: RoleExtAttr): void {
    ball.txtValue.text = ball.txtNum.text = value;
    ball.txtTotal.text = `/${limit} `;
    ball.imgAttr.skin = `foster/attr${id}.png`;
    ball.imgBall.skin = `foster/bubble${id}.png`;
    const fill = value - lastLimit;
    // The mask's y runs from `DEPTH` when empty to 0 when full. With `lastLimit` 100, `limit` 300
    // and `value` 150, the share is 50 / 200 = 0.25 and y is 0.75 of `DEPTH`. Values outside the
    // stage's range are clamped.
    const y = DEPTH * (1 - Math.min(Math.max(fill / (limit - lastLimit), 0), 1));
    // A first drawing has no stored fill and counts as unchanged, so it doesn't animate.
    const changed = (this.drawnFills.get(id) ?? fill) !== fill;
    this.drawnFills.set(id, fill);
    // A running tween would go on moving the mask away from the y set below.
    Tween.clearAll(ball.imgMask);
    if (changed) {
      Tween.to<Sprite>(ball.imgMask, { y }, FILLING_TIME);
      swell(ball);
    } else ball.imgMask.y = y;
  }

  private showDetail(ball: Ball): void {
    // Adding a child again moves it to the end, so its detail is drawn over the other balls.
    this.view.boxBless.addChild(ball).boxDetail.visible = true;
  }

  private hideDetail(ball: Ball): void {
    ball.boxDetail.visible = false;
  }

  private async onBless(): Promise<void> {
    const roles = RoleManager.instance;
    const { id, canUpBlessStage } = this.role;
    await this.view.wait(canUpBlessStage ? roles.upgradeBlessStage(id) : roles.upgrageBless(id));
    this.show(this.roleId);
  }
}

function swell(ball: Sprite): void {
  const scaleTo = (scale: number, then?: () => void) =>
    Tween.to(ball, { scaleX: scale, scaleY: scale }, FILLING_TIME / 2, undefined, then);
  Tween.clearAll(ball);
  scaleTo(SWOLLEN, () => scaleTo(1));
}
