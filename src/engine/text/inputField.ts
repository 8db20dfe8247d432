import { Events } from '../Events';
import { stage } from '../stage';
import type { TextInput } from '../TextInput';
import { timer } from '../timer';
import { fontFamily } from './fonts';

type Field = HTMLInputElement | HTMLTextAreaElement;

const COMPOSING_KEY = 229;
/** A z-index below the canvas. Beside the canvas, the background of the page's body hides the element. */
const BEHIND_STAGE = '-1';
/** Chromium colors the background of filled-in fields. `background-clip` limits that color to the letters. */
const FIELD_STYLE =
  'position:fixed; left:0; top:0; transform-origin:0 0; margin:0; border:0; padding:0; outline:0; background:none; -webkit-background-clip:text; resize:none;';

/** The HTML input element that lies over the text field with the focus. There is only one at a time. */
class InputField {
  owner: TextInput | null = null;
  /**
   * Called when the player types a character that the field does not accept, but only once until the field loses the
   * focus.
   */
  onRefusal = (_owner: TextInput): void => {};
  /** Called when a text field appears or gets the focus, and the player can type in it. */
  onReady = (_owner: TextInput): void => {};
  private hasRefused = false;
  private field?: Field;
  /** The elements of the text fields that a password manager can fill. */
  private readonly fillable = new Map<TextInput, Field>();

  /**
   * Lets the browser's password manager fill and save two text fields. Their elements then stay in the page until the
   * fields leave the stage. If they disappeared earlier, browsers would offer to save wrong passwords too.
   */
  makeSignInForm(account: TextInput, password: TextInput): void {
    // Without a form of their own, Firefox takes the password of the next registration for a new one of this account.
    const form = document.createElement('form');
    for (const owner of [account, password]) {
      const field = this.makeField(owner);
      field.autocomplete = owner === account ? 'username' : 'current-password';
      field.value = owner.text;
      field.tabIndex = -1;
      field.style.zIndex = BEHIND_STAGE;
      form.append(field);
      this.fillable.set(owner, field);
    }
    document.body.append(form);
    password.once(Events.UNDISPLAY, this, () => {
      this.fillable.clear();
      form.remove();
    });
  }

  open(owner: TextInput): void {
    this.close();
    this.onReady(owner);
    this.owner = owner;
    this.hasRefused = false;
    this.field = this.fillable.get(owner) ?? this.makeField(owner);
    this.field.value = owner.text;
    this.field.style.zIndex = '';
    this.follow();
    if (!this.field.isConnected) document.body.append(this.field);
    this.field.focus();
    this.keepFocusAfterTouch();
    // Selects a number, so that typing replaces it. A text is kept, and typing goes on at its end.
    if (owner.type === 'number') this.field.select();
    this.showPrompt();
    stage.field = owner;
    timer.frameLoop(1, this, this.watch);
    // On phones, the player may tap a button before the keyboard has finished a word. This saves the word before the
    // click.
    stage.on(Events.MOUSE_UP, this, this.commit);
    owner.event(Events.FOCUS);
  }

  /**
   * Browsers follow a touch with a mouse press at the same place. If a button has opened the field, that press would
   * take the focus from it, and the keyboard would not appear.
   */
  private keepFocusAfterTouch(): void {
    const touch = new AbortController();
    const keep = (press: Event) => press.target !== this.field && press.preventDefault();
    window.addEventListener('mousedown', keep, { signal: touch.signal });
    window.addEventListener('pointerdown', () => touch.abort(), { once: true, capture: true });
  }

  close(): void {
    const { owner, field } = this;
    if (!owner || !field) return;
    this.commit();
    this.owner = null;
    // Drops the element, because its listeners would keep the owner's screen in memory.
    this.field = undefined;
    timer.clear(this, this.watch);
    stage.off(Events.MOUSE_UP, this, this.commit);
    stage.field = undefined;
    if (this.fillable.has(owner)) {
      field.style.zIndex = BEHIND_STAGE;
      field.blur();
    } else field.remove();
    owner.writingVisible = true;
    owner.event(Events.BLUR);
  }

  /** Shows a text that was set from code. */
  refresh(owner: TextInput): void {
    const field = this.owner === owner ? this.field : this.fillable.get(owner);
    if (!field || field.value === owner.text) return;
    const isEmptied = field.value === '';
    field.value = owner.text;
    // If the player has cleared a number and the code then sets a default, typing must replace that default.
    if (isEmptied && owner.type === 'number') field.select();
    this.showPrompt();
  }

  private makeField(owner: TextInput): Field {
    const field = document.createElement(owner.multiline ? 'textarea' : 'input');
    if (field instanceof HTMLInputElement) field.type = owner.type === 'password' ? 'password' : 'text';
    // Keeps Firefox from filling in the password of another account while the player registers.
    if (owner.type === 'password') field.autocomplete = 'new-password';
    field.inputMode = owner.withoutForbidden('字a') ? 'text' : 'decimal';
    // Players type names here. The browser should not correct them or start them with a capital letter.
    field.spellcheck = false;
    field.autocapitalize = 'off';
    field.style.cssText = FIELD_STYLE;
    field.addEventListener('blur', () => this.field === field && this.close());
    // Does not save characters that the keyboard is still composing.
    field.addEventListener('input', (event) => {
      if (this.field !== field) {
        // A password manager has filled a field without the focus.
        owner.storeTyped(owner.limitTyped(field.value, field.value.length));
        return;
      }
      this.showPrompt();
      if (!(event as InputEvent).isComposing) this.commit();
    });
    field.addEventListener('compositionend', () => this.commit());
    field.addEventListener('keydown', (event) => {
      event.stopPropagation();
      const { key, shiftKey, isComposing, keyCode } = event as KeyboardEvent;
      // Some browsers mark the key that ends a composition only by this code.
      if (isComposing || keyCode === COMPOSING_KEY) return;
      if (key === 'Enter' && !owner.multiline) owner.event(Events.ENTER);
      if (key !== 'Tab') return;
      event.preventDefault();
      owner.moveFocus(shiftKey ? -1 : 1);
    });
    return field;
  }

  private commit(): void {
    const { owner, field } = this;
    if (!owner || !field) return;
    const text = owner.limitTyped(field.value, field.selectionEnd!);
    if (!this.hasRefused && owner.withoutForbidden(field.value).length < field.value.length) {
      this.hasRefused = true;
      this.onRefusal(owner);
    }
    if (text !== field.value) {
      const caret = field.selectionEnd! - (field.value.length - text.length);
      field.value = text;
      field.setSelectionRange(caret, caret);
      this.showPrompt();
    }
    if (text === owner.text) return;
    owner.storeTyped(text);
  }

  private showPrompt(): void {
    if (this.owner) this.owner.writingVisible = this.field!.value === '';
  }

  /** Removes the focus when another node covers the field, such as a dialog. */
  private watch(): void {
    if (this.owner!.isReachable) this.follow();
    else this.close();
  }

  private follow(): void {
    const owner = this.owner!;
    const { style } = this.field!;
    const { fontSize, leading } = owner;
    const [top, right, bottom, left] = owner.padding.split(',').map(Number);
    // An input element centers its line. A text area adds half of the line spacing above the first line, so it must
    // start higher.
    const lift = owner.multiline ? leading / 2 : 0;
    const corner = this.toPage(left, top - lift);
    const across = this.toPage(left + 1, top - lift);
    const down = this.toPage(left, top - lift + 1);
    style.transform = `matrix(${[
      across.x - corner.x,
      across.y - corner.y,
      down.x - corner.x,
      down.y - corner.y,
      corner.x,
      corner.y,
    ]})`;
    style.width = `${owner.width - left - right}px`;
    style.height = `${owner.height - top - bottom + lift}px`;
    style.font = `${owner.italic ? 'italic' : ''} ${owner.bold ? 'bold' : ''} ${fontSize}px/${fontSize + leading}px ${fontFamily(owner.font)}`;
    style.color = owner.color;
    style.textAlign = owner.align;
  }

  private toPage(x: number, y: number): { x: number; y: number } {
    const point = this.owner!.localToGlobal(x, y);
    return stage.toPage(point.x, point.y);
  }
}

export const inputField = new InputField();
