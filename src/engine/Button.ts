import type { Texture } from 'pixi.js';
import { Events } from './Events';
import { Image } from './Image';
import { Label } from './Label';
import { lookOf } from './lookOf';
import { stage } from './stage';
import { pictureOf } from './strip';

type State = 'up' | 'over' | 'down';

/** A button with a picture and a label. The picture file may hold one picture for each state, one below the other. */
export class Button extends Image {
  /** Whether each click turns `selected` on or off. */
  toggle = false;
  private states = 3;
  private state: State = 'up';
  private isSelected = false;
  private caption?: Label;
  private colors: readonly string[] = [];

  constructor(skin = '', label = '') {
    super();
    this.mouseEnabled = true;
    if (skin) this.skin = skin;
    if (label) this.label = label;
    this.on(Events.MOUSE_OVER, this, this.setState, ['over']);
    this.on(Events.MOUSE_OUT, this, this.setState, ['up']);
    this.on(Events.MOUSE_DOWN, this, this.setState, ['down']);
    this.on(Events.MOUSE_UP, this, this.setState, ['over']);
    this.on(Events.CLICK, this, this.onClick);
  }

  override get skin(): string {
    return super.skin;
  }
  /**
   * Sets the picture. Taps are then ignored until the player has had time to see the new picture, which often contains
   * another text. They are not ignored if the player's own tap has changed the picture, as on a tab.
   */
  override set skin(path: string) {
    if (path !== super.skin && !stage.lastTap?.isBeingHandled) this.textChanged();
    super.skin = path;
  }

  /**
   * Number of pictures in the skin. 1: one for all states. 2: one for "up", and one for "over" and "down". 3: one for
   * each state.
   */
  get stateNum(): number {
    return this.states;
  }
  set stateNum(value: number) {
    if (this.states === value) return;
    this.states = value;
    this.draw();
  }

  /** A selected button looks as if it were pressed. */
  get selected(): boolean {
    return this.isSelected;
  }
  set selected(value: boolean) {
    if (this.isSelected === value) return;
    this.isSelected = value;
    this.refreshState();
  }

  override get disabled(): boolean {
    return super.disabled;
  }
  override set disabled(value: boolean) {
    super.disabled = value;
    this.setState('up');
  }

  override actionKeyOf(): unknown {
    return `${this.isSelected} ${lookOf(this)}`;
  }

  /** Ignores taps until the player has had time to read the new text, because the button may now do something else. */
  protected override textChanged(): void {
    this.markChanged();
  }

  // ---- label

  get label(): string {
    return this.caption?.text ?? '';
  }
  set label(text: string | number) {
    if (text !== '' || this.caption) this.text.text = text;
  }
  set labelSize(size: number) {
    this.text.fontSize = size;
  }
  /** Colors of the label for up, over, down and disabled, separated by commas. */
  set labelColors(colors: string) {
    this.colors = colors.split(',');
    this.refreshLabel();
  }
  set labelBold(bold: boolean) {
    this.text.bold = bold;
  }
  set labelFont(font: string) {
    this.text.font = font;
  }
  set labelPadding(padding: string) {
    this.text.padding = padding;
  }
  set labelAlign(align: 'left' | 'center' | 'right') {
    this.text.align = align;
  }
  set labelStroke(width: number) {
    this.text.stroke = width;
  }
  set labelStrokeColor(color: string) {
    this.text.strokeColor = color;
  }

  /** The label's node, which fills the button. */
  get text(): Label {
    if (!this.caption) {
      this.caption = new Label();
      this.caption.align = 'center';
      this.caption.valign = 'middle';
      this.caption.left = 0;
      this.caption.right = 0;
      this.caption.top = 0;
      this.caption.bottom = 0;
      this.addChild(this.caption);
      this.refreshLabel();
    }
    return this.caption;
  }

  protected override partOf(texture: Texture): Texture {
    const picture = { up: 0, over: 1, down: 2 }[this.shownState];
    return pictureOf(texture, 1, this.states, Math.min(picture, this.states - 1));
  }

  private get shownState(): State {
    return this.isSelected ? 'down' : this.state;
  }

  private setState(state: State): void {
    if (this.state === state) return;
    this.state = state;
    this.refreshState();
  }

  private refreshState(): void {
    if (this.states > 1) this.draw();
    this.refreshLabel();
  }

  private refreshLabel(): void {
    if (!this.caption || this.colors.length === 0) return;
    const [up, over = up, down = over, disabled = up] = this.colors;
    this.caption.color = this.disabled ? disabled : { up, over, down }[this.shownState];
  }

  private onClick(): void {
    if (!this.toggle) return;
    this.selected = !this.selected;
    this.event(Events.CHANGE);
  }
}
