import * as alert from '#clientCore/alert/alert';
import { ChatModel } from '#clientCore/chat/ChatModel';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { UIManager } from '#clientCore/frame/UIManager';
import type { BaseModule } from '#core/base/BaseModule';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { WorldChatUI } from '#ui/chat/WorldChatUI';

/** The dialog for a message to all servers. */
export class WorldChat extends viewOf(WorldChatUI) {
  /** The text that is being sent, and the player's number of flowers before it. */
  private static sending?: { text: string; flowers: number };

  /** `send` returns whether the message was sent. The text stays in the field until then. */
  constructor(private readonly send: (text: string) => Promise<boolean>) {
    super();
    this.imgFlower.skin = ItemsInfo.getItemIconUrl(ChatModel.CHAT_FLOWER_ID);
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.btnSend, this.onSend);
    this.inputChat.on(Events.INPUT, this, this.onInput);
    this.onInput();
  }

  show(screen: BaseModule): void {
    DialogMgr.ins.openOver(screen, this);
    this.clearIfSent();
    UIManager.showCoinBox(this);
    UIManager.setMoneyIds([ChatModel.CHAT_FLOWER_ID]);
  }

  /**
   * After a lost connection the field still holds the text. Clears it if the message was sent after all, which shows in
   * the number of flowers.
   */
  private clearIfSent(): void {
    const sending = WorldChat.sending;
    if (sending?.text !== this.inputChat.text || countFlowers() >= sending.flowers) return;
    this.inputChat.text = '';
    this.onInput();
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }

  private onInput(): void {
    this.txCnt.text = `${[...this.inputChat.text].length}/${this.inputChat.maxChars}`;
  }

  private async onSend(): Promise<void> {
    const { text } = this.inputChat;
    if (!text) alert.showFWords('聊天内容不能为空哦^_^');
    else if (!text.trim()) alert.showFWords('聊天内容无意义~');
    else {
      WorldChat.sending = { text, flowers: countFlowers() };
      const isSent = await this.wait(this.send(text));
      WorldChat.sending = undefined;
      if (isSent) this.hide();
    }
  }
}

const countFlowers = () => ItemsInfo.getItemNum(ChatModel.CHAT_FLOWER_ID);
