import { MoneyManager } from '#clientCore/data/MoneyManager';
import { UnlockGesture } from '#clientCore/debug/UnlockGesture';
import { Hold } from '#clientCore/frame/Hold';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { onCleanup } from '#core/base/lifetime';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import type { SpriteEvent } from '#engine/PointerInput';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { CONTRIBUTION } from '#rules/family';
import type { ChatTicker } from './ChatTicker';
import type { CoinBar } from './CoinBar';
import { fadeIn, fadeOut, showFully } from './fade';
import type { MainUIBase } from './MainUIBase';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.NOTIFY_CHAT]: [line: pb.chat_msg_t];
  }
}

const { FAIRY_BEAN_MONEY_ID, LEAF_MONEY_ID, SPIRIT_BEAN_MONEY_ID } = MoneyManager;
const USUAL_MONEY = [FAIRY_BEAN_MONEY_ID, LEAF_MONEY_ID, SPIRIT_BEAN_MONEY_ID];
const CHAT = 6;

/** The currencies that the bar shows on each kind of map. */
const MONEY = {
  home: USUAL_MONEY,
  family: [LEAF_MONEY_ID, CONTRIBUTION],
  friendHome: USUAL_MONEY,
  worldMap: USUAL_MONEY,
  party: [],
};
type Kind = keyof typeof MONEY;

/** Controls everything that lies over the map: the map's own interface, the currency bar and the chat ticker. */
export class UIManager {
  /** Name of the event that swaps the buttons at home. */
  static readonly CHANGE_HOME_BTN = 'change_home_btn';
  /** Whether the home's buttons take taps. */
  static enabledBtns = true;
  static commonMoney: CoinBar;

  private static interfaces: Record<Kind, MainUIBase>;
  private static curShowType?: Kind;
  private static curMainUI?: MainUIBase;
  private static imgHideUI: Image;
  private static talk: ChatTicker;
  private static _showUIFlag = true;
  private static gesture: UnlockGesture;
  /** Hides the interface while at least one owner has called `close` but not yet `open`. */
  private static readonly closed = new Hold((held) =>
    held ? UIManager.hideInterface() : UIManager.showInterface(),
  );

  static setup(interfaces: Record<Kind, MainUIBase>, coinBar: CoinBar, talk: ChatTicker): void {
    const { uiLayer } = LayerManager;
    UIManager.interfaces = interfaces;
    UIManager.commonMoney = coinBar;
    UIManager.talk = talk;
    UIManager.talk.visible = false;
    registerNodeFinder('ticker', (part) => (part ? undefined : talk));
    UIManager.gesture = new UnlockGesture();
    const eye = new Image('main/hideUI.png');
    eye.fitStage = () => void eye.pos(stage.width - 60, 5);
    UIManager.imgHideUI = uiLayer.addChild(eye);
    UIManager.changeMainUI('home');

    const { ITEM_BAG_CHANGE, SYSTEM_OPEN_CHANGED, FAKE_SYSTEM_MESSAGE_NOTICE } = globalEvent;
    EventManager.on(ITEM_BAG_CHANGE, UIManager, UIManager.onMoneyChange);
    EventManager.on(SYSTEM_OPEN_CHANGED, UIManager, UIManager.onOpenChanged);
    EventManager.on(FAKE_SYSTEM_MESSAGE_NOTICE, UIManager, UIManager.onChatMessage);
    net.listen(pb.sc_notify_chat_msg, UIManager, ({ msg }) => UIManager.onChatMessage(msg!));
    UIManager.talk.on(Events.CLICK, UIManager, () => void ModuleManager.open('chat.ChatModule'));
    UIManager.imgHideUI.on(Events.CLICK, UIManager, UIManager.onHideUIClick);
    // The stage gets this event for every tap, even if another node takes the click.
    stage.on(Events.MOUSE_UP, UIManager, UIManager.onStageClick);
  }

  // ---- the map's own interface

  static changeMainUI(kind: Kind): void {
    // The homes of all other players share an interface. In each home, the interface must show the data of the owner.
    if (kind === UIManager.curShowType && kind !== 'friendHome') return;
    UIManager.hideInterface();
    UIManager.curShowType = kind;
    UIManager.curMainUI = UIManager.interfaces[kind];
    UIManager.curMainUI.setUp();
    UIManager.releaseCoinBox(UIManager);
    if (!UIManager.closed.held) UIManager.showInterface();
  }

  /** Hides the whole interface until each owner that has closed it has called `open`. */
  static close(owner: unknown = UIManager): void {
    UIManager.closed.take(owner);
  }

  static open(owner: unknown = UIManager): void {
    UIManager.closed.release(owner);
  }

  static getHomeBtnState(): number {
    return UIManager.curMainUI?.getHomeBtnState() ?? 0;
  }

  static isHide(): boolean {
    return UIManager.curMainUI?.isHide() ?? false;
  }

  private static hideInterface(): void {
    UIManager.imgHideUI.visible = false;
    UIManager.commonMoney.visible = false;
    UIManager.curMainUI?.close();
    UIManager.hideTalk();
  }

  /** Shows the interface again. Parts that the player had faded out are fully visible. */
  private static showInterface(): void {
    const { commonMoney, talk, imgHideUI } = UIManager;
    UIManager.curMainUI?.open();
    commonMoney.addToLayer();
    commonMoney.visible = true;
    imgHideUI.visible = true;
    LayerManager.uiLayer.addChild(imgHideUI);
    showFully(commonMoney);
    showFully(talk);
    UIManager.updateHideButton(true);
  }

  // ---- the currency bar

  /** Sets the currencies of the bar: at most four item ids, aligned to the right. */
  static setMoneyIds(ids: readonly number[]): void {
    UIManager.commonMoney.setMoneyIds(ids);
  }

  /**
   * Moves the currency bar above the modules until `owner` closes or calls `releaseCoinBox`. Call this again after
   * changing the currencies.
   */
  static showCoinBox(owner: unknown = UIManager): void {
    UIManager.commonMoney.bringToFront(owner);
    onCleanup(owner, UIManager.commonMoney, () => UIManager.releaseCoinBox(owner));
  }

  static releaseCoinBox(owner: unknown = UIManager): void {
    UIManager.commonMoney.release(owner, MONEY[UIManager.curShowType!]);
  }

  private static onMoneyChange(): void {
    UIManager.commonMoney.refresh();
    UIManager.curMainUI?.showUserInfo();
  }

  // ---- the chat ticker

  static showTalk(): void {
    LayerManager.uiLayer.addChild(UIManager.talk.pos(15, stage.height - 8));
  }

  static hideTalk(): void {
    UIManager.talk.removeSelf();
  }

  static showSmallChat(message: pb.chat_msg_t): void {
    UIManager.talk.showSmallChat(message);
  }

  private static onChatMessage(message: pb.chat_msg_t): void {
    UIManager.showSmallChat(message);
    EventManager.event(globalEvent.NOTIFY_CHAT, message);
  }

  private static onOpenChanged(): void {
    UIManager.talk.visible = SystemOpenManager.ins.getIsOpen(CHAT);
    UIManager.commonMoney.refresh();
  }

  // ---- hiding by the player

  static get showUIFlag(): boolean {
    return UIManager._showUIFlag;
  }
  static set showUIFlag(shown: boolean) {
    if (UIManager._showUIFlag === shown) return;
    if (shown) UIManager.show();
    else UIManager.hide();
    UIManager.updateHideButton(shown);
  }

  static show(): void {
    UIManager.curMainUI?.show();
    fadeIn(UIManager.commonMoney);
    fadeIn(UIManager.talk);
  }

  static hide(): void {
    UIManager.curMainUI?.hide();
    fadeOut(UIManager.commonMoney);
    fadeOut(UIManager.talk);
  }

  private static updateHideButton(shown: boolean): void {
    if (UIManager._showUIFlag === shown) return;
    UIManager._showUIFlag = shown;
    UIManager.imgHideUI.skin = shown ? 'main/hideUI.png' : 'main/showUI.png';
    EventManager.event(globalEvent.MAIN_UI_CHANGE_SHOW_STATE);
  }

  private static onHideUIClick(): void {
    UIManager.showUIFlag = !UIManager.showUIFlag;
    UIManager.gesture.reset();
  }

  private static onStageClick({ stageX }: SpriteEvent): void {
    if (UIManager.showUIFlag || !UIManager.gesture.tap(stageX)) return;
    stage.off(Events.MOUSE_UP, UIManager, UIManager.onStageClick);
    UIManager.showUIFlag = true;
  }
}
