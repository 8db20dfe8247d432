/*
 * Shows a ready phrase in the picker and sends its row on a tap.
 */
import { viewOf } from '#core/view/viewOf';
import { QuickChatItemUI } from '#ui/chat/QuickChatItemUI';
import { type Component, say } from '../component';

const LONGEST = 7;

export class QuickChatItem extends viewOf(QuickChatItemUI) {
  private row!: Component;

  setData(row: Component): void {
    this.row = row;
    const phrase = row.chatContent;
    // Seven characters fit; of eight, the first six remain, followed by dots.
    this.txPhrase.text = phrase.length > LONGEST ? `${phrase.slice(0, LONGEST - 1)}...` : phrase;
  }

  act(): void {
    say(this.row);
  }
}
