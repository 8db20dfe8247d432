import { TextInput } from './TextInput';

/** A text field with several lines. */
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
