import * as alert from '#clientCore/alert/alert';
import { ChatModel } from '#clientCore/chat/ChatModel';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { UIManager } from '#clientCore/main/UIManager';
import type { BaseModule } from '#core/base/BaseModule';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { WorldChatUI } from '#ui/chat/WorldChatUI';

/** The dialog for a message to all servers. */
export class WorldChat extends viewOf(WorldChatUI) {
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
    UIManager.showCoinBox(this);
    UIManager.setMoneyIds([ChatModel.CHAT_FLOWER_ID]);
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
      // After a lost connection, the message is sent again. The text must then not return as a draft.
      this.inputChat.isTyped = false;
      if (await this.wait(this.send(text))) this.hide();
      else this.inputChat.isTyped = true;
    }
  }
}
