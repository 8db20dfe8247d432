/*
 * Keeps the last messages in `messages` and redraws the whole ticker from them on each change. New
 * messages and a change of family both go through `show`, which sets the list and the nodes
 * together, so the two cannot differ.
 */
import { ChatType } from '#clientCore/chat/ChatManager';
import { EventManager } from '#core/event/EventManager';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { MainTalkUI } from '#ui/main/MainTalkUI';

const FACE = 2;
const LINES = 2;
const GAP = 4;

/** Shows the latest chat messages, except private ones: two lines of text, or a single emoji. */
export class ChatTicker extends viewOf(MainTalkUI) {
  /**
   * Oldest first: up to two texts, or one emoji message alone.
   */
  private messages: pb.chat_msg_t[] = [];

  constructor() {
    super();
    // After the player has changed the family, remove the messages of the old one.
    EventManager.on('family_changed', this, () =>
      this.show(this.messages.filter(({ chatType }) => chatType !== ChatType.FAMILY)),
    );
  }

  showSmallChat(message: pb.chat_msg_t): void {
    if (message.chatType === ChatType.PRIVATE) return;
    // An emoji stands alone, so it drops the texts before it, and the next text drops the emoji.
    // Texts A and B followed by C become B and C.
    const kept = message.special === FACE || isFace(this.messages[0]) ? [] : this.messages;
    this.show([...kept, message].slice(-LINES));
  }

  private show(messages: pb.chat_msg_t[]): void {
    this.messages = messages;
    this.txQuiet.visible = messages.length === 0;
    this.imgChat.visible = isFace(messages[0]);
    this.write(this.iChatType1, this.txChat1, messages[0]);
    this.write(this.iChatType2, this.txChat2, messages[1]);
    // Must come after `write`, because the emoji is placed behind the sender's name by the
    // measured width of that text.
    if (this.imgChat.visible) this.showFace(messages[0]);
  }

  private write(
    badge: ChatTicker['iChatType1'],
    line: ChatTicker['txChat1'],
    message: pb.chat_msg_t | undefined,
  ): void {
    badge.visible = message !== undefined;
    line.visible = message !== undefined;
    if (!message) return;
    const { chatType, sendNick, content } = message;
    badge.skin = `main/chat${chatType}.png`;
    // For an emoji, `content` selects the picture, so only the name is written. Line breaks become
    // spaces to keep each message on one line.
    line.text = `【${sendNick}】${isFace(message) ? '' : content.replace(/[\r\n]/g, ' ')}`;
  }

  private showFace({ sex, content }: pb.chat_msg_t): void {
    const { imgChat, txChat1 } = this;
    imgChat.skin = pathConfig.getChatEmoji(sex, content);
    imgChat.x = txChat1.x + txChat1.textWidth + GAP;
  }
}

const isFace = (message: pb.chat_msg_t | undefined) => message?.special === FACE;
