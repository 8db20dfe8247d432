import { TextInput } from './TextInput';

/** Several lines of text to be typed. */
export class TextArea extends TextInput {
  constructor(text: string | number = '') {
    super(text);
    this.valign = 'top';
    this.wordWrap = true;
  }

  override get multiline(): boolean {
    return true;
  }
}
