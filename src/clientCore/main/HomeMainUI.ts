/*
 * Builds the view over the player's own home once and keeps it current. `setUp` creates the view,
 * its helpers and its listeners; `open` and `close` may then run many times and show or remove
 * that same view. Taps on the controls in `SCREENS` go to `openScreen`, which opens a module and
 * may report to the guide. Events from the rest of the client change texts and the visibility of
 * buttons, and `layoutBtn` closes the gaps, either at once or on its half-second loop.
 */
import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapEditorManager } from '#clientCore/mapEditor/MapEditorManager';
import { BuildQueueManager } from '#clientCore/produce/BuildQueueManager';
import { LittleRechargManager } from '#clientCore/recharge/LittleRechargManager';
import { isDelivered, NEWBIE_PACKS } from '#clientCore/recharge/packs';
import { FavorTaskPanel } from '#clientCore/task/FavorTaskPanel';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import type { ModuleName } from '#core/base/moduleNames';
import { ignoreDoubleTap } from '#core/component/busy';
import { onClick } from '#core/component/onClick';
import { EventManager, type GlobalEventName, type GlobalHandler } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import { DRAW_EVENT } from '#rules/luckyDrawActivity';
import { HomeMainUIUI } from '#ui/main/HomeMainUIUI';
import { MainInterface } from './MainInterface';
import { showMainTask } from './mainTask';
import { RainbowTime } from './RainbowTime';
import { UIManager } from './UIManager';
import { WarehouseGauge } from './WarehouseGauge';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    change_home_btn: [];
  }
}

const HomeView = viewOf(HomeMainUIUI);
type HomeView = ViewOf<typeof HomeMainUIUI>;

/**
 * A row that sets `reportsAfterOpening` must also set `guideAction`, because `openScreen` does not
 * check for an empty name when it reports after opening.
 */
interface Screen {
  name: ModuleName;
  /** Name of the action that is reported to the guide when the player taps the control. */
  guideAction?: string;
  /** Whether the action is reported just after the screen has begun to open, instead of before. */
  reportsAfterOpening?: boolean;
}

/** The screen that each control opens. */
const SCREENS = {
  btnInfo: { name: 'selfInfo.SelfInfoModule' },
  listElf: { name: 'elfEnergy.ElfEnergyModule' },
  btnVipPet: { name: 'flowerPet.FlowerPetModule' },
  btnFriend: { name: 'friends.FriendMainModule' },
  btnShop: { name: 'shoppingMall.ShoppingMallModule', guideAction: 'UIShopIconClick' },
  btnMail: { name: 'mail.MailModule' },
  btnAct: { name: 'activity.ActivityModule', guideAction: 'clickActIcon', reportsAfterOpening: true },
  btnCharge: { name: 'rechargeActivity.RechargeActivityModule' },
  btnLuckyDraw: { name: 'luckyDrawActivity.LuckyDrawActivityModule' },
  btnLimit: { name: 'littleCharge.LittleChargeModule' },
  btnNewbie: { name: 'newbieGift.NewbieGiftModule' },
  btnFirstRecharge: { name: 'firstRechargeGift.FirstRechargeGift' },
  btnTask: { name: 'task.TaskModule', guideAction: 'UITaskIconClick' },
  btnCloth: { name: 'clothChange.ClothChangeModule', guideAction: 'UIClothIconClick' },
  btnBless: { name: 'spirittree.SpirittreeModule', guideAction: 'UISpiritTreeIconClick' },
  btnCollect: { name: 'collection.CollectionModule' },
  btnWorldMap: {
    name: 'worldMap.WorldMapModule',
    guideAction: 'clickSelfUIWorldMapBtn',
    reportsAfterOpening: true,
  },
  btnProduce: { name: 'produce.ProduceModule', guideAction: 'UIProduceIconClick' },
  btnOrder: { name: 'orderSystem.OrderSystemModule', guideAction: 'UIOrderIconClick' },
  btnRoleTrain: { name: 'formation.FormationModule', guideAction: 'UIRoleTrainIconClick' },
  btnRoleRelation: { name: 'roleChain2.RoleChainModule', guideAction: 'UIRoleRelationIconClick' },
  btnAdventure: { name: 'adventure.AdventureModule', guideAction: 'UIAdventureIconClick' },
  btnTrain: { name: 'adventureAct.AdventureActModule' },
} satisfies Partial<Record<keyof HomeView, Screen>>;

const HOME_GROUP = 1;
const ADVENTURE_GROUP = 0;
const BETWEEN_BUTTONS = 100;
const LAYOUT_INTERVAL = 500;
const BUILDINGS_TAB = 0;

/** The controls over the player's own home, with the level, the main task and the state of the warehouse. */
export class HomeMainUI extends MainInterface<HomeView> {
  /** Rows of buttons. If a button is hidden, the next ones fill its place. */
  private _layoutArr: readonly (readonly Sprite[])[] = [];
  private _homeBtnState = HOME_GROUP;
  private gauge!: WarehouseGauge;

  override setUp(): void {
    // A second run would build another view with its own helpers and lose the reference to the
    // first one.
    if (this._mainUI) return;
    const view = new HomeView();
    this._mainUI = view;
    const { btnMail, btnAct, btnCharge, boxLuckyDraw, btnLimit, boxNewbie, btnFirstRecharge } = view;
    this._layoutArr = [
      [btnMail, btnAct, btnCharge, boxLuckyDraw, btnLimit],
      [boxNewbie, btnFirstRecharge],
    ];
    // Remove these buttons instead of hiding them. Otherwise they would show again when the player unlocks the
    // features.
    if (!GlobalConfig.isPayFunctionOpen)
      for (const button of [btnCharge, view.btnVipPet]) button.removeSelf();
    boxLuckyDraw.visible = false;
    this.gauge = new WarehouseGauge(view);
    // No reference is kept here: the object lives on through the listeners that its constructor
    // adds.
    new RainbowTime(view);
    view.mcLeftView.addChild(new FavorTaskPanel()).pos(-5, 195);
    view.ani1.gotoAndStop(0);
    // `changeBtns` uses `reversed` as its memory: true means that the home buttons are showing.
    // The first switch therefore plays forwards from frame 0.
    view.ani1.reversed = true;
    BuildQueueManager.init(view.listElf);
    this.addEvent();
    this.showUserInfo();
    this.onHeadChange();
    this.checkNewbieBtnState();
    this.onActiveTimer();
    this.layoutBtn();
  }

  override open(): void {
    super.open();
    this.gauge.onInterfaceOpened();
    this.showUserInfo();
    this.layoutBtn();
    // `onTimer` and `checkNewbieBtnState` change visibility without a new layout. This loop closes
    // the gaps that they leave.
    timer.loop(LAYOUT_INTERVAL, this, this.layoutBtn);
  }

  /**
   * May run when the interface is already closed, since `UIManager.changeMainUI` hides the old
   * interface even if an owner has closed it before. Stops the layout loop but not the countdown
   * of `onTimer`, which ends by itself when no offer is left.
   */
  override close(): void {
    super.close();
    this.gauge.onInterfaceClosed();
    timer.clear(this, this.layoutBtn);
  }

  /** Always false, even while the controls are hidden. */
  override isHide(): boolean {
    return false;
  }

  override getHomeBtnState(): number {
    return this._homeBtnState;
  }

  private addEvent(): void {
    const { _mainUI: view } = this;
    const on = <Name extends GlobalEventName>(event: Name, handler: GlobalHandler<Name>) =>
      EventManager.on(event, this, handler);
    on(globalEvent.NEWBIE_GET_REWARD, this.checkNewbieBtnState);
    on(globalEvent.TASK_STATE_CHANGE, () => showMainTask(view));
    on(globalEvent.USER_HEAD_IMAGE_CHANGE, this.onHeadChange);
    on(UIManager.CHANGE_HOME_BTN, this.changeBtns);
    on(globalEvent.ACTIVE_UI_TIMER, this.onActiveTimer);
    on(globalEvent.CHANGE_USER_NICK, this.showUserInfo);
    on(globalEvent.SYSTEM_OPEN_MANAGER_INIT_COMPLETE, this.onSystemOpenInitCom);
    guide.provideTargets(view, 'selfHomeUI');

    for (const [name, screen] of Object.entries(SCREENS) as [keyof typeof SCREENS, Screen][])
      this.bindEntrance(view[name], () => this.openScreen(screen));
    this.bindEntrance(view.boxWareIcon, this.openWarehouse);
    this.bindEntrance(view.btnFamily, () => FamilyMgr.ins.openFamily());
    this.bindEntrance(view.btnEdit, this.startEdit);
    // Bound directly instead of through `bindEntrance`, so this button also works while
    // `UIManager.enabledBtns` is false.
    onClick(view.btnChange, this, this.onBtnChangeClick);
  }

  // ---- taps

  /**
   * Calls `act` when the player taps the button. Ignores taps while the player walks, because a finger could then hit
   * the button by accident.
   */
  private bindEntrance(button: Sprite, act: () => unknown): void {
    // The flag is read at the time of the tap, not when the button is bound. `act.call(this)` lets
    // callers pass methods such as `openWarehouse` without binding them.
    onClick(button, this, () => UIManager.enabledBtns && act.call(this));
  }

  private openScreen({ name, guideAction = '', reportsAfterOpening = false }: Screen): void {
    // Neither report waits until the module has opened, as the result of `open` is not awaited.
    // Rows without a `guideAction`, such as `btnMail`, report nothing.
    if (guideAction && !reportsAfterOpening) guide.reportAction(guideAction);
    void ModuleManager.open(name);
    if (reportsAfterOpening) guide.reportAction(guideAction);
  }

  private openWarehouse(): void {
    void ModuleManager.open('backpack.BackpackModule');
    this.gauge.hideWareIconAni();
  }

  private startEdit(): void {
    // Returns before the guide report, so a refused tap does not count as the edit action.
    if (!MapInfo.isSelfHome) {
      alert.showFWords('不是自己家园!');
      return;
    }
    MapEditorManager.getInstance().showUI(BUILDINGS_TAB, 'ui');
    guide.reportAction('UIEditIconClick');
  }

  /**
   * A tap adds the double-tap lock and the guide report to the switch. The `CHANGE_HOME_BTN` event
   * calls `changeBtns` directly and does neither.
   */
  private onBtnChangeClick(): void {
    this.changeBtns();
    ignoreDoubleTap();
    guide.reportAction('UIChangeIconClick');
  }

  /** Switches between the buttons for the home and the buttons for adventures. */
  private changeBtns(): void {
    const { ani1 } = this._mainUI;
    // Must read `reversed` before the next line flips it. On the first call it is true: the group
    // becomes 0 and the animation plays forwards. On the second it is false: the group becomes 1
    // and the animation plays back. The group changes at once, not at the end of the animation.
    this._homeBtnState = ani1.reversed ? ADVENTURE_GROUP : HOME_GROUP;
    ani1.reversed = !ani1.reversed;
    ani1.play();
  }

  // ---- which buttons show

  private layoutBtn(): void {
    for (const row of this._layoutArr) {
      // The first button marks the right end of the row even while it is hidden. Its x does not
      // drift, because it is either skipped or placed at index 0, which is `start` again.
      const [{ x: start }] = row;
      // `parent` is missing for the buttons that `setUp` removed. Example: with `start` at 600 and
      // the second of three buttons hidden, the first stays at 600 and the third moves to 500.
      const shown = row.filter((entry) => entry.visible && entry.parent);
      for (const [index, entry] of shown.entries()) entry.x = start - BETWEEN_BUTTONS * index;
    }
  }

  private checkNewbieBtnState(): void {
    this._mainUI.boxNewbie.visible = !NEWBIE_PACKS.every(isDelivered);
  }

  private onSystemOpenInitCom(): void {
    this._mainUI.boxLuckyDraw.visible = !SystemOpenManager.ins.checkActOver(DRAW_EVENT);
    this.layoutBtn();
  }

  private onActiveTimer(): void {
    // The loop starts before the direct call, so that `onTimer` can stop it right away when there
    // is no offer. A later `ACTIVE_UI_TIMER` starts it again.
    timer.loop(1000, this, this.onTimer);
    this.onTimer();
  }

  /** Shows the time left of the limited offer that ends first. */
  private onTimer(): void {
    const [offer] = LittleRechargManager.instacne.getRecentArr();
    this._mainUI.btnLimit.visible = GlobalConfig.isPayFunctionOpen && offer !== undefined;
    if (offer) this._mainUI.txtLimitTime.text = StringUtils.getDateStr(offer.leftTime);
    else timer.clear(this, this.onTimer);
  }

  // ---- the player

  override showUserInfo(): void {
    const { txtNick, txtUserLevel, txtExp, expMask } = this._mainUI;
    const { lv, currExp, nextLvNeed, expPercent } = LocalInfo.getLvInfo();
    txtNick.text = LocalInfo.userInfo.nick;
    txtUserLevel.text = lv;
    // `nextLvNeed` is added as the part still missing: 30 gained and 70 missing show as 30/100.
    txtExp.text = `${currExp}/${currExp + nextLvNeed}`;
    // Slides the mask left by the missing share of its width. For a width of 200, an `expPercent`
    // of 0.25 gives x = -150, and 1 gives 0.
    expMask.x = (expPercent - 1) * expMask.width;
  }

  private onHeadChange(): void {
    this._mainUI.btnInfo.skin = LocalInfo.headImgUrl;
    this._mainUI.imgFrame.skin = LocalInfo.frameImgUrl;
  }
}
