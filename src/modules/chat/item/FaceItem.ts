/*
 * Shows one face in the picker. A tap sends it if it is open; otherwise the player learns which
 * level is needed, or is asked whether to unlock it. The unlock enters the shared model when the
 * server has replied, and the event after it redraws the picker.
 */
import * as alert from '#clientCore/alert/alert';
import { ChatModel } from '#clientCore/chat/ChatModel';
import { ChatSCommand } from '#clientCore/chat/ChatSCommand';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { getChatEmoji } from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import { ComponentType } from '#rules/chat';
import { FaceItemUI } from '#ui/chat/FaceItemUI';
import { type Component, isOpen, Operation, say } from '../component';

export class FaceItem extends viewOf(FaceItemUI) {
  private row!: Component;

  setData(row: Component): void {
    this.row = row;
    this.imgFace.skin = getChatEmoji(LocalInfo.sex, row.chatId);
    // Being open can end with time, so the lock may return at a later redraw.
    this.imgFace.gray = this.imgLock.visible = !isOpen(row);
  }

  act(): void {
    const { chatId, chatLevel } = this.row;
    const unlock = () =>
      ChatSCommand.ins.useChatComponse(ComponentType.FACE, Operation.UNLOCK, chatId, (item) => {
        ChatModel.ins.addUnlock(item);
        ChatModel.ins.event(ChatModel.REFRESH_PAENL);
      });
    if (isOpen(this.row)) say(this.row);
    else if (LocalInfo.userLv < chatLevel) alert.showFWords(`解锁此表情需要等级达到${chatLevel}级哦^_^`);
    else alert.showSmall('是否解锁表情?', { callBack: { funArr: [unlock] } });
  }
}
