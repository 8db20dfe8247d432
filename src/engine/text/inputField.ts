import { Events } from '../Events';
import { stage } from '../stage';
import type { TextInput } from '../TextInput';
import { timer } from '../timer';
import { fontFamily } from './fonts';

type Field = HTMLInputElement | HTMLTextAreaElement;

const COMPOSING_KEY = 229;
const BARE =
  'position:fixed; left:0; top:0; transform-origin:0 0; margin:0; border:0; padding:0; outline:0; background:none; resize:none;';

/** The one real field of the page, which lies over the text field that has the focus. */
class InputField {
  owner: TextInput | null = null;
  /** Hears that a line does not take what was typed: once while it has the focus, since words come key by key. */
  onRefusal = (_owner: TextInput): void => {};
  /** Hears of each line that the player may write in now. */
  onReady = (_owner: TextInput): void => {};
  private hasRefused = false;
  private field?: Field;

  open(owner: TextInput): void {
    this.close();
    this.onReady(owner);
    this.owner = owner;
    this.hasRefused = false;
    this.field = this.makeField(owner);
    this.field.value = owner.text;
    this.follow();
    document.body.append(this.field);
    this.field.focus();
    // A number is typed anew, where a text is written on.
    if (owner.type === 'number') this.field.select();
    this.showPrompt();
    stage.field = owner;
    timer.frameLoop(1, this, this.watch);
    // On phones a button is tapped before the keyboard ends the word that it still composes.
    stage.on(Events.MOUSE_UP, this, this.commit);
    owner.event(Events.FOCUS);
  }

  close(): void {
    const { owner, field } = this;
    if (!owner || !field) return;
    this.commit();
    this.owner = null;
    // What it hears would keep the owner's screen alive.
    this.field = undefined;
    timer.clear(this, this.watch);
    stage.off(Events.MOUSE_UP, this, this.commit);
    stage.field = undefined;
    field.remove();
    owner.writingVisible = true;
    owner.event(Events.BLUR);
  }

  /** Takes over a text that was set from code. */
  refresh(owner: TextInput): void {
    const { field } = this;
    if (this.owner !== owner || !field || field.value === owner.text) return;
    const isEmptied = field.value === '';
    field.value = owner.text;
    // Whoever has emptied a number goes on with a new one, not behind the 1 that is put there.
    if (isEmptied && owner.type === 'number') field.select();
    this.showPrompt();
  }

  private makeField(owner: TextInput): Field {
    const field = document.createElement(owner.multiline ? 'textarea' : 'input');
    if (field instanceof HTMLInputElement) field.type = owner.type === 'password' ? 'password' : 'text';
    field.inputMode = owner.fitting('字a') ? 'text' : 'decimal';
    // Names are neither English words nor beginnings of sentences.
    field.spellcheck = false;
    field.autocapitalize = 'off';
    field.style.cssText = BARE;
    field.addEventListener('blur', () => this.field === field && this.close());
    // Characters that are still being composed are nobody's business yet.
    field.addEventListener('input', (event) => {
      this.showPrompt();
      if (!(event as InputEvent).isComposing) this.commit();
    });
    field.addEventListener('compositionend', () => this.commit());
    field.addEventListener('keydown', (event) => {
      event.stopPropagation();
      const { key, shiftKey, isComposing, keyCode } = event as KeyboardEvent;
      // Some browsers tell of the key that ends a composition only by its code.
      if (isComposing || keyCode === COMPOSING_KEY) return;
      if (key === 'Enter' && !owner.multiline) owner.event(Events.ENTER);
      if (key !== 'Tab') return;
      event.preventDefault();
      owner.passFocus(shiftKey ? -1 : 1);
    });
    return field;
  }

  private commit(): void {
    const { owner, field } = this;
    if (!owner || !field) return;
    const text = owner.allowed(field.value, field.selectionEnd!);
    if (!this.hasRefused && owner.fitting(field.value).length < field.value.length) {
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
    owner.take(text);
  }

  private showPrompt(): void {
    this.owner!.writingVisible = this.field!.value === '';
  }

  /** What comes to lie over the field, such as a dialog, takes the focus from it. */
  private watch(): void {
    if (this.owner!.isWithinReach) this.follow();
    else this.close();
  }

  private follow(): void {
    const owner = this.owner!;
    const { style } = this.field!;
    const { fontSize, leading } = owner;
    const [top, right, bottom, left] = owner.padding.split(',').map(Number);
    // A field of one line centres it; the lines of an area begin half their distance further up.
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
