/*
 * Runs the chat window: channel tabs, message list, input field and the picker of faces, bubbles
 * and phrases. The shared `ChatModel` holds the current channel and private partner, and steps
 * that wait for the server compare with it afterwards, so that a late reply does not land in
 * another conversation. A change of tab shows the saved lines at once and then asks for what has
 * not been loaded. New lines arrive through a global event; outgoing ones, typed or picked, all
 * pass through `sendChat`.
 */
import * as alert from '#clientCore/alert/alert';
import { ChatManager, ChatType } from '#clientCore/chat/ChatManager';
import { ChatModel, type Partner } from '#clientCore/chat/ChatModel';
import { ChatSCommand } from '#clientCore/chat/ChatSCommand';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { BC } from '#core/event/BC';
import { globalEvent } from '#core/event/globalEvent';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { ChatMainUI } from '#ui/chat/ChatMainUI';
import { ItemPanel } from './item/ItemPanel';
import { ChatComponent } from './panel/ChatComponent';
import { ChatNotice } from './panel/ChatNotice';
import { PrivateChat } from './panel/PrivateChat';
import { WorldChat } from './panel/WorldChat';

const { WORLD, FAMILY, PRIVATE, SYSTEM } = ChatType;
const FLOWER = ChatModel.CHAT_FLOWER_ID;
const TEXT = 0;
/**
 * The list is narrower and starts further right while the column of partners is shown.
 */
const AREA = { shared: { x: 34, width: 546 }, private: { x: 172, width: 424 } };
const NOTHING_SAID = '这里静悄悄的，来说第一句话吧~';
const NO_PARTNER = '还没有私聊哦，去好友列表找小伙伴聊聊吧~';
/** How far a private conversation can be pulled down beyond its top. */
const PULL = 40;
const model = ChatModel.ins;
const command = ChatSCommand.ins;

export class ChatModule extends viewOf(ChatMainUI) {
  override offsetX = 0;
  override offsetY = 1;
  /**
   * Tabs count from 0 and chat types from 1, hence the shifts by one here and wherever a tab is
   * selected.
   */
  private readonly tabs = this.bindTabs(
    [this.tab1, this.tab2, this.tab3, this.tab4, this.tab5],
    (index) => this.onTab(index + 1),
    {
      allow: (index) => this.mayOpen(index + 1),
    },
  );
  private readonly bar = this.chatPanel.vScrollBar!;
  private readonly messages = new ItemPanel(this.chatPanel);
  private readonly column = this.spView.addChild(new PrivateChat());
  private readonly notice = this.addChild(new ChatNotice(this));
  /**
   * Created when it is first shown, see `showComPanel`.
   */
  private picker?: ChatComponent;
  /**
   * What the window was opened with: it decides the first tab and goes along with the private
   * users to the model.
   */
  private opening?: Partner & { chatType: number };
  /** The channel and the time of the player's last message, to check the pause that the channel requires. */
  private lastSend = { chatType: 0, time: 0 };
  /**
   * The state of a drag in a private list: `begun` at the top, `beyond the top` once pulled below
   * 0, `loading` until the older lines have come.
   */
  private pull: 'none' | 'begun' | 'beyond the top' | 'loading' = 'none';

  override init(datum?: Partner & { chatType: number }): void {
    this.opening = datum;
    this.addPreLoad(command.getChatBase());
    // `BubbleItem` reads this table without waiting, so it has to be loaded beforehand.
    this.addPreLoad(xls.load('babyPay'));
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnFace, () => this.showComPanel(!this.picker?.visible));
    this.onClickOrEnter(this.btnSend, this.inputChat, this.onSend);
    this.onClick(this.imgChat, this.onInputClick);
    this.onClick(this.btnBuyFlower, () => alert.alertQuickBuy(FLOWER, 1, true));
    this.onClick(this.boxNewMessage, () => this.messages.showAllNewMsg());
    this.onEvent(globalEvent.NOTIFY_CHAT, this.notifyChat);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.updateChatFlower);
    this.onEvent('reconnected', this.askAgain);
    // Leaves the family channel on any change of family, since the player may no longer be a
    // member.
    this.onEvent('family_changed', () => {
      if (model.chatType === FAMILY) this.tabs.select(WORLD - 1);
    });
    // Faces and phrases tapped in the picker arrive here, sent by `say`.
    BC.addEvent(this, model, ChatModel.SEND_CHAT, this, this.sendChat);
    BC.addEvent(this, model, ChatModel.HISTORY_CHAT, this, this.historyHandler);
    this.chatPanel.on(ItemPanel.SHOW_NEW_MESSAGE_TIPS, this, this.showMsgTips);
    this.bar.on(Events.START, this, this.onDragStart);
    this.bar.on(Events.CHANGE, this, this.onDrag);
    this.bar.on(Events.END, this, this.onDragEnd);
  }

  override initOver(): void {
    // Clears the shared state here and not in `closeOver`: a chat that is opened again from a head opens before the old
    // one has closed.
    model.dispose();
    // Must follow the clearing of the model, because the tab writes its channel into it.
    this.tabs.select((this.opening?.chatType ?? WORLD) - 1);
    this.imgFlower.skin = ItemsInfo.getItemIconUrl(FLOWER);
    this.updateChatFlower();
  }

  // ---- channels

  private mayOpen(chatType: number): boolean {
    if (chatType !== FAMILY || FamilyMgr.ins.checkInFamily()) return true;
    alert.showFWords('未加入任何家族^_^');
    return false;
  }

  private async onTab(chatType: number): Promise<void> {
    const isPrivate = chatType === PRIVATE;
    // Comes first, because the list, the empty text and the checks on late replies all go by the
    // channel in the model. The partner is reset with it, so that no line is sent to the one
    // selected before.
    model.chatType = chatType;
    model.privateUserID = 0;
    this.boxFlower.visible = chatType === WORLD;
    // In the world channel the field takes no typing; a tap on its image opens `WorldChat`
    // instead, see `onInputClick`.
    this.btnSend.visible = this.inputChat.mouseEnabled = chatType !== WORLD;
    this.boxBase.disabled = chatType === SYSTEM;
    if (chatType === SYSTEM) this.showComPanel(false);
    this.column.visible = isPrivate;
    Object.assign(this.chatPanel, isPrivate ? AREA.private : AREA.shared);
    // Lets a private list be pulled below 0, the sign that `onDrag` waits for.
    this.bar.elasticDistance = isPrivate ? PULL : 0;
    this.historyHandler(ChatManager.saveChats.get(chatType) ?? undefined);
    if (isPrivate) await this.showPeers();
    else if (!ChatManager.loadedChannels.has(chatType)) await this.showHistory(chatType);
  }

  private async showHistory(chatType: number): Promise<void> {
    await command.getChatHistory(chatType, (lines) => {
      // Drops the reply if the window has closed or the player has gone to another channel
      // meanwhile.
      if (!this.closed && model.chatType === chatType) this.historyHandler(lines);
    });
  }

  /**
   * After a reconnection asks again even for what was loaded before, as lines may have been
   * missed.
   */
  private askAgain(): Promise<void> {
    return model.chatType === PRIVATE ? this.showPeers(true) : this.showHistory(model.chatType);
  }

  /**
   * Fetches the partners if the model has none yet, or in any case with `anew`. The channel is
   * checked again after the wait, because the player may have changed the tab.
   */
  private async showPeers(anew = false): Promise<void> {
    if (anew || !model.privateUsers) {
      await this.wait(
        command.getPrivateUsers((users) => {
          if (!this.closed) model.ansiycUsers(users, this.opening);
        }),
      );
    }
    if (model.chatType === PRIVATE) this.column.showUsers();
  }

  /** `lines` is undefined while the history is loading. */
  private historyHandler(lines?: readonly pb.chat_msg_t[]): void {
    this.messages.generateItems(lines ?? []);
    const isAlone = model.chatType === PRIVATE && !model.privateUserID;
    // Without a partner, the text spans the shared area instead of the narrower private list.
    const { x, width } = isAlone ? AREA.shared : this.chatPanel;
    const text = isAlone ? NO_PARTNER : NOTHING_SAID;
    // Only an empty array shows the text. For undefined the comparison is false, so nothing is
    // claimed while the lines are loading.
    Object.assign(this.txEmpty, { x, width, text, visible: lines?.length === 0 });
  }

  /**
   * Passes a new line to the places that show it. The column gets each private line from other
   * players, even if that conversation is not open. A system line that arrives in another channel
   * appears as a notice.
   */
  private notifyChat(line: pb.chat_msg_t): void {
    const isOwn = line.sendUid === LocalInfo.uid;
    if (line.chatType === PRIVATE) {
      if (!isOwn) this.column.receive(line);
      // Hides the text that says that there are no conversations.
      if (model.chatType === PRIVATE && !model.privateUserID) this.txEmpty.visible = false;
      // The other side of the conversation is the receiver of an own line and the sender of any
      // other. The list takes the line only if that is the selected partner.
      if ((isOwn ? line.recvUid : line.sendUid) !== model.privateUserID) return;
    }
    if (line.chatType === model.chatType) {
      this.txEmpty.visible = false;
      this.messages.addOneNewMessage(line);
    } else if (line.chatType === SYSTEM) this.notice.rotateNotice(line.content);
  }

  private showMsgTips(unread: number): void {
    this.boxNewMessage.visible = unread > 0;
    this.txtNewMessage.text = `未读消息${unread}条`;
  }

  // ---- loading older private messages by pulling the list down

  private onDragStart(): void {
    // A drag counts as a pull only if it starts at the top. During loading the state stays as it
    // is, so that a new drag cannot start a second request.
    if (this.pull !== 'loading') this.pull = this.bar.value <= 0 ? 'begun' : 'none';
  }

  private onDrag(): void {
    // Once reached, this state lasts until the drag ends, even if the list is back at 0 by then.
    if (this.pull === 'begun' && this.bar.value < 0) this.pull = 'beyond the top';
  }

  private async onDragEnd(): Promise<void> {
    const uid = model.privateUserID;
    if (this.pull !== 'beyond the top' || !uid) return;
    this.pull = 'loading';
    // A failed request counts as 0 lines, so the state still returns to `none` and the player can
    // pull again.
    const added = await this.wait(command.getOlderLines(uid).catch(() => 0));
    this.pull = 'none';
    // The list is rebuilt from the conversation with `uid`, which would be the wrong one if the
    // partner has changed during the wait.
    if (added > 0 && uid === model.privateUserID) this.messages.showOlder(ChatManager.conversationWith(uid));
  }

  // ---- sending

  /**
   * Clears the field as soon as the text is sent, so that the player can write the next message meanwhile. If the
   * server refuses the text, it returns to the field, but not in another channel or conversation.
   */
  private onSend(): void {
    const { text } = this.inputChat;
    if (!text) return;
    // Remembers where the text was written, to compare once the reply has come.
    const { chatType, privateUserID } = model;
    const clear = () => {
      this.inputChat.text = '';
    };
    // `sendChat` calls `clear` after its own checks, so a text that may not be sent now simply
    // stays in the field.
    void this.wait(this.sendChat(text, TEXT, clear)).then((isSent) => {
      const isElsewhere = model.chatType !== chatType || model.privateUserID !== privateUserID;
      // Whatever the player has typed meanwhile wins over the refused text.
      if (!isSent && !isElsewhere && !this.inputChat.text) this.inputChat.storeTyped(text);
    });
  }

  private onInputClick(): void {
    if (model.chatType === WORLD) new WorldChat((text) => this.sendChat(text, TEXT)).show(this);
  }

  /** Returns whether the server took the message. Sends nothing if the player may not write in this channel. */
  private async sendChat(content: string, special: number, onItsWay = () => {}): Promise<boolean> {
    const { chatType, privateUserID: recvUid } = model;
    // In seconds, like `cd` and `sendTime`.
    const now = Date.now() / 1000;
    if (!this.maySpeak(chatType, now)) return false;
    // The new time is set before the request, so that a second message sent meanwhile already
    // meets the pause. If the request fails, the earlier value returns and the failed message
    // costs no pause.
    const before = this.lastSend;
    // The pause also begins if no partner is selected.
    this.lastSend = { chatType, time: now };
    if (chatType === PRIVATE && !recvUid) {
      alert.showFWords('请先选择您的私聊对象哦~');
      return false;
    }
    const sender = { sendUid: LocalInfo.uid, headFrameId: LocalInfo.srvUserInfo?.headFrame ?? 0 };
    // All checks have passed and the request is about to start: the moment to empty the field.
    onItsWay();
    try {
      await command.sendChat(
        new pb.chat_msg_t({ ...sender, recvUid, content, special, chatType, sendTime: Math.round(now) }),
      );
    } catch {
      this.lastSend = before;
      return false;
    }
    if (chatType === WORLD) alert.showFWords('消息发送成功~');
    return true;
  }

  /**
   * Returns whether the player may write in this channel now. If not, shows the player the reason. The pause does not
   * become longer if the device's clock is set back.
   */
  private maySpeak(chatType: number, now: number): boolean {
    // Each channel needs a row in this table. Either level is enough: with needs of 10 and 2, a
    // player of level 5 with Vip 2 may write. For the pause, take a `cd` of 10 and a last message
    // at 1000: if the clock is set back to 400, the distance is 600, so the player need not wait.
    const { open_condition: needs, cd } = xls.get('chatChannel').get(chatType)!;
    if (LocalInfo.userLv < needs.v1 && LocalInfo.vipLv < needs.v2)
      alert.showFWords(`需要角色等级大于${needs.v1}级或者Vip${needs.v2}才能开启哦`);
    else if (this.lastSend.chatType === chatType && Math.abs(now - this.lastSend.time) < cd)
      alert.showFWords(`距离上次发言需要${cd}秒冷却时间~`);
    else if (chatType === WORLD && ItemsInfo.getItemNum(FLOWER) <= 0) void alert.alertQuickBuy(FLOWER, 1);
    else return true;
    return false;
  }

  private updateChatFlower(): void {
    const count = ItemsInfo.getItemNum(FLOWER);
    this.txFlowerCnt.text = count;
    this.btnBuyFlower.visible = count === 0;
  }

  private showComPanel(shown: boolean): void {
    // The shifts below are relative, so showing or hiding twice would move everything twice. A
    // picker that does not exist yet counts as hidden.
    if (shown === !!this.picker?.visible) return;
    if (!this.picker) {
      this.picker = this.addChild(new ChatComponent());
      this.picker.init();
    }
    this.picker.visible = shown;
    // Showing moves the input bar and the unread tip up by the picker's height and shortens both
    // lists by as much; hiding takes exactly that back.
    const change = shown ? -this.picker.height : this.picker.height;
    this.boxBase.y += change;
    this.boxNewMessage.y += change;
    this.column.list.height += change;
    this.messages.resizeH(this.chatPanel.height + change);
  }
}
