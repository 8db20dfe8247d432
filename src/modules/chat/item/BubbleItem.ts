/*
 * Shows one bubble in the picker and lets the player use or unlock it. `setData` draws its state
 * from the row and the shared model; `act` chooses the step that is possible now and asks the
 * player first. The server's reply changes the model, and the event after it makes the picker draw
 * its cells again.
 */
import * as alert from '#clientCore/alert/alert';
import { ChatModel } from '#clientCore/chat/ChatModel';
import { ChatSCommand } from '#clientCore/chat/ChatSCommand';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { getChatBubble } from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { ComponentType } from '#rules/chat';
import { BubbleItemUI } from '#ui/chat/BubbleItemUI';
import { type Component, isOpen, Operation } from '../component';

const model = ChatModel.ins;

export class BubbleItem extends viewOf(BubbleItemUI) {
  private row!: Component;

  setData(row: Component): void {
    this.row = row;
    const { v1: currency, v2: price } = row.chatPrice;
    const locked = !isOpen(row);
    this.imgBubble.skin = getChatBubble(LocalInfo.sex, row.chatId);
    this.imgBubble.gray = this.imgLock.visible = locked;
    this.txName.text = row.chatName;
    this.txUsing.visible = row.chatId === model.bubbleID;
    this.boxPrice.visible = locked && currency !== 0;
    this.imgPrice.skin = currency ? ItemsInfo.getItemIconUrl(currency) : '';
    this.txPrice.text = price;
    // Each redraw takes the selection away, so the next tap selects the bubble again before
    // anything is asked.
    this.imgSelect.visible = false;
  }

  act(): void {
    const { chatId, chatLevel, babyLimit } = this.row;
    if (chatId === model.bubbleID) return;
    // The order matters: an open bubble skips the checks of level and pet, and a locked one names
    // only the first need that is not met.
    if (isOpen(this.row)) this.ask('是否使用气泡？', Operation.USE);
    else if (LocalInfo.userLv < chatLevel) alert.showFWords(`解锁气泡需先达到${chatLevel}级`);
    else if (FlowerPetInfo.petType < babyLimit)
      alert.showFWords(`解锁气泡需拥有${xls.get('babyPay').get(babyLimit)!.name}`);
    else this.ask('是否解锁气泡？', Operation.UNLOCK);
  }

  private ask(question: string, operation: number): void {
    const { chatId } = this.row;
    const operate = () =>
      ChatSCommand.ins.useChatComponse(ComponentType.BUBBLE, operation, chatId, (item) => {
        // Updated before the event below, because the redraw reads the bubble in use and the
        // unlocks from the model.
        if (operation === Operation.USE) model.bubbleID = chatId;
        else model.addUnlock(item);
        model.event(ChatModel.REFRESH_PAENL);
      });
    alert.showSmall(question, { callBack: { funArr: [operate] } });
  }
}
