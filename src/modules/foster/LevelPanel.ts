/*
 * Shows a role's level bar, attributes and skills, and lets the player hold a potion to feed it.
 * Mouse events on the potion list start and end a hold in `PotionFeed`, which calls back:
 * `onCounted` draws a preview for potions that are counted but not yet taken from the bag, and
 * `onFed` draws the real state afterwards. `roleId` decides whose data is drawn, with 0 for none;
 * the `role` getter must not be used while it is 0. `shownLevel` follows the preview and is set
 * back to the real level by `setTitleUI`.
 */
import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { EXT_ARRAY, ExtArrName } from '#clientCore/data/role/attributes';
import { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { ProgressUtil } from '#core/util/ProgressUtil';
import { pareseNumb } from '#core/util/pareseNumb';
import type { ViewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import type { LevelInfo } from '#rules/level';
import { ATTACK, CRIT, CRIT_RESIST, DEFENCE, DODGE, HIT, HP } from '#rules/role';
import type { ExpRenderUI } from '#ui/foster/ExpRenderUI';
import type { LevelPanelUI } from '#ui/foster/LevelPanelUI';
import { EXP_BAR_WIDTH } from '#ui/foster/TitleCompUI';
import { EV_REFRESH_VIEW } from './events';
import { expOf, type FeedWatcher, PotionFeed } from './PotionFeed';
import { SkillSection } from './SkillSection';

const EXP_ITEM = [1500001, 1500002, 1500003, 1500004];
/**
 * Fills the left cell of the last row, as there are three main attributes and four others.
 * `drawAttribute` hides it.
 */
const GAP = -1;
/** Ordered by rows. The main attributes are in the left column. */
const TWO_COLUMNS = [HP, HIT, ATTACK, DODGE, DEFENCE, CRIT, GAP, CRIT_RESIST];
const MAIN_ATTRIBUTES = [HP, ATTACK, DEFENCE];
const BAR_SECONDS = 0.5;
const LOUDEST = 3;

/** The y of each section. */
const LAYOUTS = {
  lead: { level: 68, attributes: 124, skills: 408 },
  partner: { level: 35, attributes: 85, skills: 265 },
};

type View = ViewOf<typeof LevelPanelUI>;
type AttrCell = View['attr']['attrList']['cells'][number];
type OwnAttrCell = View['attr']['attrListSelf']['cells'][number];

/** A role's strength, attributes and skills, and the potions that raise its level. */
export class LevelPanel implements FeedWatcher {
  private roleId = 0;
  /** The level that is shown. While a potion is held down, it is ahead of the role's real level. */
  private shownLevel = 0;
  private readonly feed = new PotionFeed(this);
  private readonly bar: ProgressUtil;
  private readonly skills: SkillSection;

  constructor(private readonly view: View) {
    const { title, attr, exp } = view;
    this.bar = new ProgressUtil(title.imgProgress, EXP_BAR_WIDTH);
    this.skills = new SkillSection(view);
    view.bindList(attr.attrList, { render: (cell, id: number) => this.drawAttribute(cell, id) });
    view.bindList(attr.attrListSelf, { render: (cell, id: number) => this.drawOwnAttribute(cell, id) });
    view.bindList(exp.list, { render: drawPotion });
    exp.list.mouseHandler = ({ type }, index) => this.onExpItemMouse(type, EXP_ITEM[index]);
    view.onEvent(globalEvent.ITEM_BAG_CHANGE, () => this.onItems());
  }

  /** Shows a role. If the panel already shows that role, only the attributes are drawn again. */
  show(roleId: number): void {
    // A refresh for the same role must not end the hold or move the bar back from its preview.
    // `onFed` itself causes such a refresh after a level-up, through `EV_REFRESH_VIEW`.
    if (roleId === this.roleId) this.setAttrUI();
    else {
      // Ends a hold on the previous role before `roleId` changes.
      this.feed.end();
      this.roleId = roleId;
      this.setAllUI();
    }
  }

  /** The cell of the first potion that the player owns. */
  getExpPotion(): Sprite | null {
    const index = EXP_ITEM.findIndex((id) => ItemsInfo.getItemNum(id) > 0);
    return index < 0 ? null : this.view.exp.list.getCell(index);
  }

  destory(): void {
    // With 0 here, a late `onFed` finds a different role id and returns, and `onItems` skips the
    // title.
    this.roleId = 0;
    this.feed.cancel();
    this.bar.destroy();
    this.skills.dispose();
  }

  async onCounted(potionId: number, count: number, preview: LevelInfo): Promise<void> {
    const cell = this.view.exp.list.getCell(EXP_ITEM.indexOf(potionId))!;
    // The bag still holds the counted potions, so they are subtracted here: 50 owned and 2 counted
    // shows 48.
    cell.txtHave.text = ItemsInfo.getItemNum(potionId) - count;
    // The second argument compares with the level shown so far, so `showLevel` has to come after
    // it. Waiting also keeps the old numbers until the bar has moved.
    await this.bar.increase(preview.expPercent, preview.lv > this.shownLevel ? 1 : 0, BAR_SECONDS);
    this.showLevel(preview);
  }

  onFed(roleId: number, levelBefore: number): void {
    // The player may have switched roles during the request; then the panel shows nothing of this
    // result.
    if (roleId !== this.roleId) return;
    this.setTitleUI();
    this.setAttrUI();
    this.view.exp.list.refresh();
    const { lv } = this.role;
    if (lv <= levelBefore) return;
    alert.showUpgradeNotice(LOUDEST, [levelBefore, lv], '', 0, '等级提升');
    EventManager.event(EV_REFRESH_VIEW);
  }

  /** The player's own experience is an item too, so the bar may have changed. */
  private onItems(): void {
    this.view.exp.list.refresh();
    if (this.roleId !== 0 && this.role.isLead) this.setTitleUI();
  }

  private get role(): RoleInfo {
    return RoleManager.instance.getRoleById(this.roleId)!;
  }

  private onExpItemMouse(type: string, potionId: number): void {
    // Whatever other mouse event arrives here ends the hold on this potion only.
    if (type === Events.MOUSE_DOWN) {
      this.feed.start(this.roleId, potionId);
      guide.reportAction('clickUserExpPotion');
    } else this.feed.end(potionId);
  }

  private setAllUI(): void {
    const { title, attr, skill, exp } = this.view;
    const { role } = this;
    const layout = LAYOUTS[role.isLead ? 'lead' : 'partner'];
    title.boxExp.y = layout.level;
    attr.y = layout.attributes;
    skill.y = layout.skills;
    title.boxPray.visible = attr.boxSelf.visible = role.isLead;
    exp.visible = attr.boxOther.visible = !role.isLead;
    title.txtPray.text = role.srvData.allPray.length;
    exp.list.array = EXP_ITEM;
    // Jumps to the new role's place, so that the animated `increase` in `setTitleUI` has no
    // distance left to cover.
    this.bar.set(RoleInfo.parseLvInfoByExp(role.exp).expPercent);
    this.setTitleUI();
    this.setAttrUI();
    this.skills.show(role);
  }

  private setTitleUI(): void {
    const level = RoleInfo.parseLvInfoByExp(this.role.exp);
    this.showLevel(level);
    void this.bar.increase(level.expPercent, 0, BAR_SECONDS);
  }

  private showLevel({ lv, currExp, nextLvNeed }: LevelInfo): void {
    this.shownLevel = lv;
    this.view.title.txLv.text = lv;
    // `nextLvNeed` is what is still missing, not the size of the level: 150 gained and 250 missing
    // reads 150/400.
    this.view.title.txProgress.text = `${currExp}/${currExp + nextLvNeed}`;
  }

  private setAttrUI(): void {
    const { title, attr } = this.view;
    title.spPower.value = pareseNumb(this.role.fight);
    // The items are attribute ids, the same for each role. The render methods take the values from
    // `role`.
    if (this.role.isLead) attr.attrListSelf.array = EXT_ARRAY;
    else attr.attrList.array = TWO_COLUMNS;
  }

  private drawAttribute(cell: AttrCell, id: number): void {
    cell.visible = id !== GAP;
    if (id === GAP) return;
    cell.bg.skin = MAIN_ATTRIBUTES.includes(id) ? 'foster/di1.png' : 'foster/di2.png';
    cell.ico.skin = pathConfig.getRoleSmallAttrIco(id);
    cell.txtName.text = ExtArrName[id];
    cell.txtTotal.text = pareseNumb(this.role.getAttrInfo(id).total);
  }

  private drawOwnAttribute(cell: OwnAttrCell, id: number): void {
    const { starAdd, pray } = this.role.getAttrInfo(id);
    // Draws the name and the total; the two lines below add the shares from stars and prayers.
    this.drawAttribute(cell, id);
    cell.txtStar.text = `+(${pareseNumb(starAdd)})`;
    cell.txtPray.text = `+(${pareseNumb(pray)})`;
  }
}

function drawPotion(cell: ViewOf<typeof ExpRenderUI>, id: number): void {
  cell.imgBg.skin = ItemsInfo.getItemIconBg(id);
  cell.imgIcon.skin = ItemsInfo.getItemIconUrl(id);
  cell.txtHave.text = ItemsInfo.getItemNum(id);
  cell.txtAddExp.text = expOf(id);
}
