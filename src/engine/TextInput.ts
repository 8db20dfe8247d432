import { Graphics } from 'pixi.js';
import { Events } from './Events';
import { Label } from './Label';
import { hitTest } from './PointerInput';
import type { Sprite } from './Sprite';
import { stage } from './stage';
import { inputField } from './text/inputField';
import { TextLook } from './text/TextLook';

/**
 * A text field with one line. While it has the focus, an HTML input element lies over it. Sends INPUT when the player
 * has typed something, and ENTER for the enter key.
 */
export class TextInput extends Label {
  /**
   * The characters that can be typed, as in the brackets of a regular expression. Text that is set from code is not
   * checked.
   */
  restrict = '';
  /** Limit on the number of characters that can be typed; 0 means no limit. */
  maxChars = 0;
  /** Whether the player has typed the current text. */
  isTyped = false;
  private kind: 'text' | 'number' | 'password' = 'text';
  private promptText = '';
  private invitationColor = '#a9a9a9';
  private takesInput = true;
  private ground?: Graphics;
  private groundColor = '';
  private edgeColor = '';

  constructor(text: string | number = '') {
    super();
    this.valign = 'middle';
    this.overflow = 'hidden';
    this.text = text;
    this.on(Events.CLICK, this, this.onClick);
    this.on(Events.DISPLAY, this, this.onDisplay);
    this.on(Events.UNDISPLAY, this, this.onUndisplay);
  }

  get multiline(): boolean {
    return false;
  }

  override get text(): string {
    return super.text;
  }
  override set text(value: string | number) {
    if (String(value) !== this.text) this.isTyped = false;
    super.text = value;
    inputField.refresh(this);
  }

  get type(): 'text' | 'number' | 'password' {
    return this.kind;
  }
  set type(value: 'text' | 'number' | 'password') {
    this.kind = value;
    this.resized();
  }

  /** Placeholder that shows while there is no text. */
  get prompt(): string {
    return this.promptText;
  }
  set prompt(value: string) {
    this.promptText = value;
    this.resized();
  }
  get promptColor(): string {
    return this.invitationColor;
  }
  set promptColor(value: string) {
    this.invitationColor = value;
    this.resized();
  }

  get editable(): boolean {
    return this.takesInput;
  }
  set editable(value: boolean) {
    this.takesInput = value;
    if (!value) this.focus = false;
  }

  get bgColor(): string {
    return this.groundColor;
  }
  set bgColor(value: string) {
    this.groundColor = value;
    this.drawGround();
  }
  get borderColor(): string {
    return this.edgeColor;
  }
  set borderColor(value: string) {
    this.edgeColor = value;
    this.drawGround();
  }

  get focus(): boolean {
    return inputField.owner === this;
  }
  set focus(value: boolean) {
    if (value === this.focus) return;
    if (value && this.takesInput && this.displayed) inputField.open(this);
    else if (!value) inputField.close();
  }

  /** Whether a tap would reach the field: it is editable, on the stage, and not covered. */
  get isReachable(): boolean {
    if (!this.takesInput) return false;
    return hitTest(stage, this.localToGlobal(this.width / 2, this.height / 2))?.isWithin(this) ?? false;
  }

  /** Moves the focus to the next text field (1) or the previous one (-1), for the tab key. */
  moveFocus(step: 1 | -1): void {
    const fields = fieldsIn(stage).filter((field) => field.isReachable);
    const next = fields.at((fields.indexOf(this) + step) % fields.length);
    if (next) next.focus = true;
  }

  /** Stores typed text and sends INPUT. */
  storeTyped(text: string): void {
    this.text = text;
    this.isTyped = true;
    this.event(Events.INPUT);
  }

  /** Returns the text without the characters that cannot be typed here. It may still be longer than `maxChars`. */
  withoutForbidden(text: string): string {
    const restrict = this.restrict || (this.kind === 'number' ? '0-9.\\-' : '');
    return restrict ? narrow(text).replace(new RegExp(`[^${restrict}]`, 'g'), '') : text;
  }

  /**
   * Returns the part of a typed text that the field accepts. If the text is too long, the new characters before the
   * caret are cut, not the ones behind it.
   */
  limitTyped(text: string, caret: number): string {
    const [typed, behind] = [text.slice(0, caret), text.slice(caret)].map((part) => [
      ...this.withoutForbidden(part),
    ]);
    if (this.maxChars > 0) typed.splice(Math.max(0, this.maxChars - behind.length));
    return [...typed, ...behind].slice(0, this.maxChars || undefined).join('');
  }

  /** Whether the node draws its text. False while the HTML input element shows the text. */
  set writingVisible(value: boolean) {
    this.writing.visible = value;
  }

  protected override runs(): ReturnType<Label['runs']> {
    const { text, look } = this;
    if (text) return [{ text: this.kind === 'password' ? '●'.repeat(text.length) : text, look }];
    const promptLook = TextLook.of({ ...look.format, color: this.invitationColor });
    return this.promptText ? [{ text: this.promptText, look: promptLook }] : [];
  }

  protected override resized(): void {
    super.resized();
    this.drawGround();
  }

  private onClick(): void {
    this.focus = true;
  }
  private onDisplay(): void {
    if (this.takesInput) inputField.onReady(this);
  }
  private onUndisplay(): void {
    this.focus = false;
  }

  private drawGround(): void {
    if (!this.groundColor && !this.edgeColor) {
      this.ground?.clear();
      return;
    }
    if (!this.ground) {
      this.ground = this.addOwnView(new Graphics());
      this.container.setChildIndex(this.ground, 0);
    }
    this.ground.clear().rect(0, 0, this.width, this.height);
    if (this.groundColor) this.ground.fill(this.groundColor);
    if (this.edgeColor) this.ground.stroke({ color: this.edgeColor, width: 1, alignment: 1 });
  }
}

/** Returns all visible text fields in a node. */
export function fieldsIn(node: Sprite): TextInput[] {
  if (!node.visible) return [];
  const inside = node.children.flatMap(fieldsIn);
  return node instanceof TextInput ? [node, ...inside] : inside;
}

/** Converts letters and digits of double width, which Chinese keyboards may type, to normal ones. */
function narrow(text: string): string {
  return text.replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0));
}
