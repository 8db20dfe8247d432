/*
 * Draws a player's message: head, frame, name, and either a text in a bubble or a face. The list
 * reuses its cells, so `init` sets everything that depends on the line. Contents and sizes come
 * first and positions last, because a mirrored part is placed by its final width. The list then
 * reads the cell's height to place the next message.
 */
import { ChatType } from '#clientCore/chat/ChatManager';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { UserInfoTip } from '#clientCore/person/UserInfoTip';
import { onClick } from '#core/component/onClick';
import { defaultBubble, getChatBubble, getChatEmoji } from '#core/res/pathConfig';
import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';
import type { pb } from '#pb';
import { ComponentType } from '#rules/chat';
import { wrap } from './wrap';

const HEIGHT = { plain: 86, face: 110, bubble: 55, line: 19 };
/** Distances from the edge of the list, on the sender's side. */
const ANCHOR = { frame: 0, head: 4, bubble: 77, face: 80, name: 84, text: 101 };
/** The part of the list's width that head, padding and margin take. */
const BESIDE_TEXT = 116;
const BUBBLE = { least: 100, padding: 40, top: 26 };
const NEUTRAL_FACE = 'chat/face.png';

/** A player's message. The user's own messages are mirrored. */
export class ItemGrid extends Sprite {
  readonly head = this.addChild(new Image());
  readonly frame = this.addChild(new Image());
  readonly bubble = this.addChild(new Image());
  readonly face = this.addChild(new Image());
  readonly vip = this.addChild(new Image('chat/vip.png'));
  readonly txName = this.addChild(new Label());
  readonly txContent = this.addChild(new Label());
  private sender = 0;

  constructor() {
    super();
    this.head.size(72, 72).y = 9;
    this.frame.size(80, 80).y = 5;
    this.face.size(80, 80).y = BUBBLE.top;
    this.vip.size(22, 22).y = 1;
    this.bubble.sizeGrid = '22,46,29,45';
    this.bubble.y = BUBBLE.top;
    this.txName.y = 4;
    this.txName.fontSize = this.txContent.fontSize = 20;
    this.txContent.leading = 1;
    // Bound once for the life of the cell; `sender` tells whose message it shows at the moment.
    for (const part of [this.head, this.frame]) onClick(part, this, this.showSender);
  }

  init(line: pb.chat_msg_t, width: number): void {
    const own = line.sendUid === LocalInfo.uid;
    // Measures from the left edge, or from the right one for own messages. In a list 546 wide, a
    // head of 72 with anchor 4 stands at 4, or at 546 - 4 - 72 = 470 if it is the user's own.
    const place = (part: Sprite, anchor: number, partWidth = part.width) => {
      part.x = own ? width - anchor - partWidth : anchor;
    };
    this.sender = line.sendUid;
    // Own messages take frame and head from the local player's data and not from the line, so
    // older ones are drawn with the current look too.
    const frame = own ? LocalInfo.srvUserInfo?.headFrame : line.headFrameId;
    this.head.skin = own ? LocalInfo.headImgUrl : ItemsInfo.getItemIconUrl(line.headimage);
    this.frame.skin = frame ? ItemsInfo.getItemIconUrl(frame) : '';
    this.frame.visible = !!frame;
    this.txName.text = line.sendNick;
    this.txName.visible = line.chatType !== ChatType.PRIVATE;
    this.vip.visible = this.txName.visible && !!line.isVip;

    const isFace = line.special === ComponentType.FACE;
    // A red package shows neither face nor bubble.
    const isText = !isFace && line.special !== ComponentType.RED_PACKAGE;
    this.face.visible = isFace;
    this.face.skin = isFace ? getChatEmoji(line.sex, Number(line.content)) || NEUTRAL_FACE : '';
    this.bubble.visible = this.txContent.visible = isText;
    // For a face the label gets an empty text, so that nothing of the cell's earlier message
    // counts in the measures.
    const { widest, moreLines } = wrap(this.txContent, isText ? line.content : '', width - BESIDE_TEXT);
    const extra = moreLines * HEIGHT.line;
    this.bubble.skin = getChatBubble(line.sex, line.bubbleId) || defaultBubble();
    // A text 50 wide would need 90 and gets the least width of 100; one of 70.5 gets 111. Four
    // lines are two more than the plain bubble holds, so the height is 55 + 2 * 19 = 93.
    this.bubble.size(Math.max(BUBBLE.least, Math.ceil(widest + BUBBLE.padding)), HEIGHT.bubble + extra);
    this.bubble.mirrored = own;
    this.txContent.y = BUBBLE.top + (this.bubble.height - this.txContent.textHeight) / 2 - 1;
    this.size(width, isFace ? HEIGHT.face : HEIGHT.plain + extra);

    for (const part of ['frame', 'head', 'bubble', 'face'] as const) place(this[part], ANCHOR[part]);
    place(this.txName, ANCHOR.name);
    // Depends on the width of the name, so the new name has to be set by now.
    place(this.vip, ANCHOR.name + this.txName.width + 4);
    // The label itself is as wide as the wrapping width. Placed by that, a short own text would
    // stand far to the left of its bubble; the widest line gives the right place.
    place(this.txContent, ANCHOR.text, widest);
  }

  private showSender(): void {
    if (this.sender !== LocalInfo.uid) void UserInfoTip.showTips(this.head, this.sender);
  }
}
