/*
 * Ties a wheel of owned roles, a large picture, a set of tabs and a gift panel into one screen.
 * Choosing a head on the wheel runs `selectRole`, which draws the picture, plays a greeting, and
 * then fills the panel of the current tab and the heart. The tabs, the wheel and the gifts share
 * `roleId`, while the picture follows `formId`, which the awakening panel changes through an
 * event. Folding, tabs and gifts compete for the same space, so each of them ends in
 * `showExtraBox` or `lowerGifts`.
 */
import * as alert from '#clientCore/alert/alert';
import { AffairMgr } from '#clientCore/data/AffairMgr';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { FavorTaskMgr } from '#clientCore/task/FavorTaskMgr';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { VelaArc2 } from '#core/list/VelaArc2';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { Label } from '#engine/Label';
import { Ease, Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { RoleChain2ModuleUI } from '#ui/roleChain2/RoleChain2ModuleUI';
import { RoleHeadUI } from '#ui/roleChain2/RoleHeadUI';
import { AffairPanel } from './AffairPanel';
import { EV_REFRESH_LEFT_HEAD, EV_SHOW_ROLE_BIG_IMAGE, VOICE_SHOW_TALK } from './events';
import { RoleAwakePanel } from './RoleAwakePanel';
import { RoleChainVoice } from './RoleChainVoice';
import { RoleGiftPanel } from './RoleGiftPanel';
import { RoleInteliPanel } from './RoleInteliPanel';
import { showHeart } from './showHeart';

const TAB = { Event: 0, Chain: 1, Awake: 2, Intelli: 3 } as const;
const DATE_SYSTEM = 20;
/**
 * Both bounds are exclusive, so the ids from 1410001 to 1419999 count as base roles.
 */
const BASE_ROLES = { above: 1410000, below: 1420000 };
const TALK = { time: 2000, margins: 40 };
/**
 * `up` and `down` are the heights between which the gift panel slides, and `time` is how long it
 * takes. It stands further right while the side panel is folded.
 */
const GIFTS = { x: 160, xCollapsed: 350, up: 507, down: 770, time: 200 };

type Head = ViewOf<typeof RoleHeadUI>;

/**
 * The screen where the player spends time with the roles: dates, gifts, talk, awakening and intel. It can be opened
 * with the number of a tab.
 */
export class RoleChainModule extends viewOf(RoleChain2ModuleUI) {
  private firstTab: number = TAB.Awake;
  private roleIds: number[] = [];
  /**
   * The base role chosen on the wheel, or 0 while there is none.
   */
  private roleId = 0;
  /**
   * The form in the large picture, which can differ from `roleId` once an awakened form is
   * selected.
   */
  private formId = 0;
  private isExpanded = true;
  private readonly arc = new VelaArc2<Head>(300, 575, 1, 0.6, 100);
  private readonly giftPanel = new RoleGiftPanel();
  private readonly affairPanel = new AffairPanel();
  private readonly awakePanel = new RoleAwakePanel();
  private readonly inteliPanel = new RoleInteliPanel();
  /**
   * `TAB.Chain` has no entry, so on that tab every panel in the map is hidden and `showChild` does
   * nothing.
   */
  private readonly panels = new Map<number, AffairPanel | RoleAwakePanel | RoleInteliPanel>([
    [TAB.Event, this.affairPanel],
    [TAB.Awake, this.awakePanel],
    [TAB.Intelli, this.inteliPanel],
  ]);
  private readonly tabs = this.bindTabs(
    [this.imgTab_0, this.imgTab_1, this.imgTab_2, this.imgTab_3],
    this.showTab,
  );

  override init(tab?: number): void {
    super.init(tab);
    this.firstTab = tab ?? TAB.Awake;
    this.arc.vScrollBarSkin = '';
    this.arc.itemRender = viewOf(RoleHeadUI);
    this.arc.renderHandler = (cell, index) => this.showHead(cell, index);
    this.arc.showHandler = (index) => this.selectRole(this.roleIds[index]);
    this.boxRoles.addChild(this.arc.list);
    for (const panel of this.panels.values()) this.boxChildCon.addChild(panel).visible = false;
    // The box belongs to the awakening panel but hangs on the module, to lie above the role. It
    // therefore does not vanish together with its panel, and `showExtraBox` has to keep the two in
    // step.
    this.addChild(this.awakePanel.extraBox);
    this.addChild(this.giftPanel).visible = false;
    this.addPreLoad(res.load('atlas/affair.atlas'));
    this.addPreLoad(AffairMgr.ins.setup());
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
    // `showExtraBox` keeps the buttons hidden while the timeline plays, so it has to run again at
    // the end.
    this.showChildPanel.on(Events.COMPLETE, this, this.showExtraBox);
    this.onEvent(globalEvent.AFFAIR_UPDATE, () => this.affairPanel.updateCopy());
    this.onEvent(VOICE_SHOW_TALK, this.talk);
    this.onEvent(globalEvent.UPDATE_FAVORTASK, this.showFavour);
    this.onEvent(globalEvent.FAVOR_UPDATE, this.onFavour);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, () => this.giftPanel.showGifts());
    // These targets lie inside lists and child panels. 'formCard1' is the second card, the first
    // form after the base role.
    guide.provideTargets(this, 'roleChainModule', (name) => {
      if (name === 'roleCell1') return this.arc.list.getCell(1);
      if (name === 'formCard1')
        return this.awakePanel.boxCardCon.getChildByName('card1')?.getChildByName('edge') ?? undefined;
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
    // `currentSel` is a position on the wheel and not a role id. It is restored when the screen
    // opens on the date tab.
    const kept = this.firstTab === TAB.Event ? AffairMgr.ins.currentSel : 0;
    // `in` tests whether the array has that index: with three roles, 2 is kept and 5 falls back to
    // 0.
    this.arc.showIndex = kept in this.roleIds ? kept : 0;
    this.tabs.select(this.firstTab);
    this.hideTalk();
    // No role has been selected, which means that the player owns none. The rest sets up the empty
    // screen.
    if (this.roleId) return;
    this.giftComp.visible = false;
    this.showExtraBox();
    alert.showFWords('还没有结识精灵，先去冒险吧~');
  }

  override popupOver(): void {
    guide.reportState('roleChainModuleOpen');
  }

  protected override closeOver(): void {
    this.arc.dispose();
    this.spBone.dispose();
    // The voice player outlives this screen, so a line still playing has to be stopped here.
    RoleChainVoice.instance.destory();
  }

  private onClose(): void {
    guide.reportAction('clickRoleChainCloseBtn');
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
    // The highlight depends on `showIndex`, so the heads are redrawn even if the role turns out to
    // be the same.
    this.arc.list.refresh();
    if (roleId === this.roleId) return;
    this.roleId = roleId;
    // The base form is drawn first. On the awakening tab, `showTab` then lets `RoleAwakePanel`
    // replace it with the main form through `EV_SHOW_ROLE_BIG_IMAGE`.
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
    // A form has either a moving picture or a still one. Just the one in use gets a new source,
    // and the other is hidden.
    if (this.spBone.visible) this.spBone.url = pathConfig.getRoleAniUI(formId);
    else this.imgRole.skin = pathConfig.getRoleUI(formId);
    this.imgName.skin = pathConfig.getRoleName(mutexId);
    for (const part of [this.imgRole, this.imgName]) part.filters = isOwned ? [] : DisplayUtil.darkFilter;
    this.giftComp.visible = isOwned;
    // A new form closes the gifts, and the name that they covered comes back.
    this.lowerGifts();
  }

  private showTab(): void {
    this.lowerGifts();
    // Without a role the panels stay hidden, as `show` needs an id to work with.
    if (!this.roleId) return;
    for (const [tab, panel] of this.panels) panel.visible = tab === this.tabs.index;
    // Stores the position on the wheel that `initOver` reads when the screen is next opened on the
    // date tab.
    if (this.affairPanel.visible) AffairMgr.ins.currentSel = this.arc.showIndex;
    this.showChild();
    this.showExtraBox();
  }

  private showChild(): void {
    void this.panels.get(this.tabs.index)?.show(this.roleId);
  }

  /**
   * Shows or hides the buttons for awakening, which lie above the role. They are hidden while the gifts are open, or
   * while the panel is folded to show more of the role.
   */
  private showExtraBox(): void {
    // All three must hold: the side panel is open, its movement has ended, and the gifts are out
    // of sight.
    const hasRoom = this.isExpanded && !this.showChildPanel.playing && !this.giftPanel.visible;
    this.awakePanel.extraBox.visible = this.awakePanel.visible && hasRoom;
  }

  private fold(): void {
    const timeline = this.showChildPanel;
    this.isExpanded = !this.isExpanded;
    timeline.reversed = this.isExpanded;
    // Starts from the current frame, so a tap during the movement turns it round without a jump.
    // Folding runs forward to the last frame, and unfolding runs back to 0.
    timeline.play(timeline.frame, false, this.isExpanded ? 0 : timeline.frameCount - 1);
    this.lowerGifts();
    this.showExtraBox();
  }

  private showFavour(): void {
    const role = RoleManager.instance.getRoleById(this.roleId);
    if (!role) return;
    showHeart(this.heart, role);
    // Gifts are accepted if the role has neither a favour task waiting nor its last one finished.
    // Otherwise the button gets the other caption and open gifts are lowered.
    const takesGifts = !FavorTaskMgr.ins.checkHaveTask(role.id) && !FavorTaskMgr.ins.checkTaskOver(role.id);
    (this.btnGift.getChildByName('caption') as Label).text = takesGifts ? '赠礼' : '好感度任务';
    if (!takesGifts) this.lowerGifts();
  }

  private onFavour(levelChanged: boolean, roleId: number): void {
    // The player can move to another role before the reply to a gift arrives. Such news must not
    // change what is shown for the present role.
    if (roleId !== this.roleId) return;
    this.giftPanel.thank(roleId, levelChanged);
    this.showChild();
    this.showFavour();
  }

  private onGift(): void {
    // The order matters: a waiting task comes before the notice about the maximum, and the gifts
    // open if neither applies.
    if (FavorTaskMgr.ins.checkHaveTask(this.roleId)) FavorTaskMgr.ins.handlerTask(this.roleId);
    else if (FavorTaskMgr.ins.checkTaskOver(this.roleId))
      alert.showFWords('与该角色的好感度已达最大上限 敬请期待更多互动故事~');
    else this.raiseGifts();
  }

  private raiseGifts(): void {
    // A lowering that is still under way would hide the panel at its end, so it is cancelled
    // before the panel rises.
    Tween.clearAll(this.giftPanel);
    // The slide starts from the lower position each time, with the x that suits the folded or
    // unfolded side panel.
    this.giftPanel.pos(this.isExpanded ? GIFTS.x : GIFTS.xCollapsed, GIFTS.down);
    this.giftPanel.visible = true;
    this.giftPanel.show(this.roleId);
    this.imgName.visible = false;
    this.showExtraBox();
    Tween.to(this.giftPanel, { y: GIFTS.up }, GIFTS.time, Ease.quadOut);
  }

  private lowerGifts(): void {
    Tween.clearAll(this.giftPanel);
    this.imgName.visible = true;
    // The panel stays visible until it is down. The awakening buttons wait for that too, so they
    // return in the callback. The method can also be called with the gifts already down.
    Tween.to(this.giftPanel, { y: GIFTS.down }, GIFTS.time, Ease.quadOut, () => {
      this.giftPanel.visible = false;
      this.showExtraBox();
    });
  }

  private talk(text: string): void {
    // An empty text means that the voice line has no words, and hides the bubble.
    this.boxTalk.visible = text !== '';
    this.txtTalk.text = text;
    // The bubble follows the text, which must be set first: a text 60 high gives a bubble of 100.
    this.imgTalk.height = this.txtTalk.height + TALK.margins;
    timer.once(TALK.time, this, this.hideTalk);
  }

  private hideTalk(): void {
    this.boxTalk.visible = false;
  }
}
