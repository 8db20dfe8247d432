import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { SystemOpenManager } from '#clientCore/frame/SystemOpenManager';
import { FavorTaskMgr } from '#clientCore/task/FavorTaskMgr';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { VelaArc2 } from '#core/list/VelaArc2';
import * as pathConfig from '#core/res/pathConfig';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Label } from '#engine/Label';
import { Ease, Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { RoleChain2ModuleUI } from '#ui/roleChain2/RoleChain2ModuleUI';
import { RoleHeadUI } from '#ui/roleChain2/RoleHeadUI';
import { EV_REFRESH_LEFT_HEAD, EV_SHOW_ROLE_BIG_IMAGE, VOICE_SHOW_TALK } from './events';
import { RoleAwakePanel } from './RoleAwakePanel';
import { RoleChainVoice } from './RoleChainVoice';
import { RoleGiftPanel } from './RoleGiftPanel';
import { RoleInteliPanel } from './RoleInteliPanel';
import { showHeart } from './showHeart';

const TAB = { Event: 0, Chain: 1, Awake: 2, Intelli: 3 } as const;
const DATE_SYSTEM = 20;
const BASE_ROLES = { above: 1410000, below: 1420000 };
const TALK = { time: 2000, margins: 40 };
const GIFTS = { up: 507, down: 770, time: 200 };
const FOLD_TIME = 333;
const EXPANDED = {
  figure: { x: 530, y: 330, scaleX: 1, scaleY: 1 },
  side: 814,
  button: { x: 806, rotation: 0 },
  gifts: 110,
};
const COLLAPSED = {
  figure: { x: 860, y: 350, scaleX: 1.4, scaleY: 1.4 },
  side: 1700,
  button: { x: 1296, rotation: 180 },
  gifts: 350,
};

type Head = ViewOf<typeof RoleHeadUI>;

/** Where the player spends time with the roles: gifts, talk, awakening and intel. Its datum is the first tab. */
export class RoleChainModule extends viewOf(RoleChain2ModuleUI) {
  private firstTab: number = TAB.Awake;
  private roleIds: number[] = [];
  private roleId = 0;
  private formId = 0;
  private layout = EXPANDED;
  private readonly arc = new VelaArc2<Head>(300, 575, 1, 0.6, 100);
  private readonly giftPanel = new RoleGiftPanel();
  private readonly awakePanel = new RoleAwakePanel();
  private readonly inteliPanel = new RoleInteliPanel();
  private readonly tabs = this.bindTabs(
    [this.imgTab_0, this.imgTab_1, this.imgTab_2, this.imgTab_3],
    this.showTab,
    { allow: (tab) => this.admit(tab) },
  );

  override init(tab?: number): void {
    super.init(tab);
    this.firstTab = tab ?? TAB.Awake;
    this.arc.vScrollBarSkin = '';
    this.arc.itemRender = viewOf(RoleHeadUI);
    this.arc.renderHandler = (cell, index) => this.showHead(cell, index);
    this.arc.showHandler = (index) => this.selectRole(this.roleIds[index]);
    this.boxRoles.addChild(this.arc.list);
    this.awakePanel.visible = this.inteliPanel.visible = this.giftPanel.visible = false;
    this.boxChildCon.addChild(this.awakePanel);
    this.boxChildCon.addChild(this.inteliPanel);
    this.addChild(this.giftPanel);
    this.addPreLoad(xls.load('characterVoice'));
    this.addPreLoad(RoleManager.instance.initXml());
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.onClose);
    this.onClick(this.btnChild, this.fold);
    this.onClick(this.btnGift, this.onGift);
    this.onClick(this.btnLeft, () => this.step(-1));
    this.onClick(this.btnRight, () => this.step(1));
    this.onClick(this.imgRoleVoice, () => RoleChainVoice.instance.playSound(this.formId, 'clickRole'));
    this.onClick(this.giftPanel.btnClose, this.lowerGifts);
    this.onEvent(EV_SHOW_ROLE_BIG_IMAGE, this.showForm);
    this.onEvent(EV_REFRESH_LEFT_HEAD, () => this.arc.list.refresh());
    this.onEvent(VOICE_SHOW_TALK, this.talk);
    this.onEvent(globalEvent.UPDATE_FAVORTASK, this.showFavour);
    this.onEvent(globalEvent.FAVOR_UPDATE, this.onFavour);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, () => this.giftPanel.showGifts());
    guide.answer(this, 'roleChainModule', (name) => {
      if (name === 'roleCell1') return this.arc.list.getCell(1);
      if (name === 'btnAwake') return this.awakePanel.btnAwake;
      return name === 'giftPanelCloseBtn' ? this.giftPanel.btnClose : undefined;
    });
  }

  override initOver(): void {
    const ids = xls
      .get('characterId')
      .getValues()
      .map(({ characterId }) => characterId);
    this.roleIds = ids.filter(
      (id) => id > BASE_ROLES.above && id < BASE_ROLES.below && RoleManager.instance.getRoleById(id),
    );
    this.imgTab_0.visible = SystemOpenManager.ins.getIsOpen(DATE_SYSTEM);
    this.arc.array = this.roleIds;
    this.arc.showIndex = 0;
    this.tabs.select(this.admit(this.firstTab) ? this.firstTab : TAB.Awake);
    this.hideTalk();
    if (this.roleId) return;
    this.giftComp.visible = false;
    alert.showFWords('还没有结识精灵，先去冒险吧~');
  }

  override popupOver(): void {
    guide.reached('roleChainModuleOpen');
  }

  protected override closeOver(): void {
    this.arc.dispose();
    this.spBone.dispose();
    RoleChainVoice.instance.destory();
  }

  private onClose(): void {
    guide.did('clickRoleChainCloseBtn');
    this.destroy();
  }

  private showHead(cell: Head, index: number): void {
    cell.bg.visible = index === this.arc.showIndex;
    cell.ico.skin = ItemsInfo.getItemIconUrl(this.roleIds[index]);
    cell.imgRed.visible = RoleManager.instance.checkRoleCanAwake(this.roleIds[index]);
  }

  private step(by: number): void {
    this.arc.showIndex += by;
  }

  private selectRole(roleId: number): void {
    this.arc.list.refresh();
    if (roleId === this.roleId) return;
    this.roleId = roleId;
    this.showForm(roleId);
    RoleChainVoice.instance.playSound(roleId, 'changeRole');
    this.showTab();
    this.showFavour();
  }

  private showForm(formId: number): void {
    const { isAni, mutexId } = xls.get('characterId').get(formId)!;
    const isOwned = RoleManager.instance.getRoleById(formId) !== null;
    this.formId = formId;
    this.spBone.visible = isAni === 1;
    this.imgRole.visible = !this.spBone.visible;
    if (this.spBone.visible) this.spBone.url = pathConfig.getRoleAniUI(formId);
    else this.imgRole.skin = pathConfig.getRoleUI(formId);
    this.imgName.skin = pathConfig.getRoleName(mutexId);
    for (const part of [this.imgRole, this.imgName]) part.filters = isOwned ? [] : DisplayUtil.darkFilter;
    this.giftComp.visible = isOwned;
    this.lowerGifts();
  }

  private admit(tab: number): boolean {
    if (tab === TAB.Event) alert.showFWords('这里还在装修，敬请期待~');
    return tab === TAB.Awake || tab === TAB.Intelli;
  }

  private showTab(): void {
    this.lowerGifts();
    if (!this.roleId) return;
    this.awakePanel.visible = this.tabs.index === TAB.Awake;
    this.inteliPanel.visible = this.tabs.index === TAB.Intelli;
    for (const panel of [this.awakePanel, this.inteliPanel]) if (panel.visible) panel.show(this.roleId);
  }

  private fold(): void {
    this.layout = this.layout === EXPANDED ? COLLAPSED : EXPANDED;
    const { figure, side, button } = this.layout;
    for (const part of [this.boxFigure, this.boxSide, this.btnChild]) Tween.clearAll(part);
    Tween.to(this.boxFigure, figure, FOLD_TIME, Ease.quadOut);
    Tween.to(this.boxSide, { x: side }, FOLD_TIME, Ease.quadOut);
    Tween.to(this.btnChild, button, FOLD_TIME, Ease.quadOut);
    for (const part of [this.imgRoleVoice, this.btnLeft, this.btnRight])
      part.visible = this.layout === EXPANDED;
    this.lowerGifts();
  }

  private showFavour(): void {
    const role = RoleManager.instance.getRoleById(this.roleId);
    if (!role) return;
    showHeart(this.heart, role);
    const takesGifts = !FavorTaskMgr.ins.checkHaveTask(role.id) && !FavorTaskMgr.ins.checkTaskOver(role.id);
    (this.btnGift.getChildByName('caption') as Label).text = takesGifts ? '赠礼' : '好感度任务';
    if (!takesGifts) this.lowerGifts();
  }

  private onFavour(levelChanged: boolean, roleId: number): void {
    if (roleId !== this.roleId) return;
    this.giftPanel.thank(roleId, levelChanged);
    if (this.inteliPanel.visible) this.inteliPanel.show(roleId);
    this.showFavour();
  }

  private onGift(): void {
    if (FavorTaskMgr.ins.checkHaveTask(this.roleId)) FavorTaskMgr.ins.handlerTask(this.roleId);
    else if (FavorTaskMgr.ins.checkTaskOver(this.roleId))
      alert.showFWords('与该角色的好感度已达最大上限 敬请期待更多互动故事~');
    else this.raiseGifts();
  }

  private raiseGifts(): void {
    Tween.clearAll(this.giftPanel);
    this.giftPanel.pos(this.layout.gifts, GIFTS.down);
    this.giftPanel.visible = true;
    this.giftPanel.show(this.roleId);
    this.imgName.visible = false;
    Tween.to(this.giftPanel, { y: GIFTS.up }, GIFTS.time, Ease.quadOut);
  }

  private lowerGifts(): void {
    Tween.clearAll(this.giftPanel);
    this.imgName.visible = true;
    Tween.to(this.giftPanel, { y: GIFTS.down }, GIFTS.time, Ease.quadOut, () => {
      this.giftPanel.visible = false;
    });
  }

  private talk(text: string): void {
    this.boxTalk.visible = text !== '';
    this.txtTalk.text = text;
    this.imgTalk.height = this.txtTalk.height + TALK.margins;
    timer.once(TALK.time, this, this.hideTalk);
  }

  private hideTalk(): void {
    this.boxTalk.visible = false;
  }
}
