/*
 * Draws a box with the chosen option and, on a click, puts a list of all options on the stage. A
 * click in the list closes it and sets `selectedIndex`, which updates the caption and sends
 * CHANGE. The list lies in `frame`, which is a child of the stage while open and never of the box,
 * so the box has to place, remove and dispose of it itself.
 */
import { Events } from './Events';
import { Label } from './Label';
import { List } from './List';
import type { SpriteEvent } from './PointerInput';
import { Sprite } from './Sprite';
import { stage } from './stage';

const MARGIN = 12;
const MOST_SHOWN = 6;
const GROUND = '#fff9ea';
const CHOSEN_GROUND = '#fbe9c8';
const EDGE = '#b97a45';

class Option extends Sprite {
  readonly caption = this.addChild(new Label());

  constructor() {
    super();
    this.caption.pos(MARGIN, 0);
    this.caption.valign = 'middle';
    this.caption.overflow = 'hidden';
  }

  /**
   * Needs the final size of the option, because the ground is drawn from its current width and
   * height.
   */
  show(text: string, ground: string): void {
    this.caption.text = text;
    this.graphics.clear().rect(0, 0, this.width, this.height).fill(ground);
  }
}

/** A drop-down menu. Sends CHANGE when another option is chosen. */
export class ComboBox extends Sprite {
  /** Shows the chosen option. The options in the menu have the same text style. */
  private readonly caption = this.addChild(new Label());
  private readonly frame = new Sprite();
  private readonly menu = this.frame.addChild(new List<Option>());
  private options: string[] = [];
  /**
   * -1 means that nothing is chosen; the caption is then empty.
   */
  private chosen = -1;

  constructor() {
    super();
    this.caption.pos(MARGIN, 0);
    this.caption.valign = 'middle';
    this.caption.overflow = 'hidden';
    this.menu.vScrollBarSkin = '';
    this.menu.renderHandler = (option, index) =>
      option.show(this.options[index], index === this.chosen ? CHOSEN_GROUND : GROUND);
    // The handler also gets other pointer events, and only a click may choose.
    this.menu.mouseHandler = (event, index) => event.type === Events.CLICK && this.choose(index);
    this.on(Events.RESIZE, this, this.draw);
    this.on(Events.CLICK, this, this.open);
    this.on(Events.UNDISPLAY, this, this.close);
    this.size(160, 40);
  }

  /** The options, separated by commas. */
  get labels(): string {
    return this.options.join();
  }
  /**
   * Keeps the chosen index and sends no CHANGE; the caption shows whatever option now has that
   * index. An empty text gives no options, whereas `split` alone would give one empty option.
   */
  set labels(value: string) {
    this.options = value ? value.split(',') : [];
    this.caption.text = this.selectedLabel;
  }

  get selectedIndex(): number {
    return this.chosen;
  }
  /**
   * Sends CHANGE also when code sets the index. The caption is updated first, so listeners already
   * see the new text.
   */
  set selectedIndex(index: number) {
    if (this.chosen === index) return;
    this.chosen = index;
    this.caption.text = this.selectedLabel;
    this.event(Events.CHANGE);
  }
  get selectedLabel(): string {
    return this.options[this.chosen] ?? '';
  }

  get labelSize(): number {
    return this.caption.fontSize;
  }
  set labelSize(value: number) {
    this.caption.fontSize = value;
  }
  get labelBold(): boolean {
    return this.caption.bold;
  }
  set labelBold(value: boolean) {
    this.caption.bold = value;
  }
  /** Color of all texts. From a list of colors, separated by commas, only the first is used. */
  get labelColors(): string {
    return this.caption.color;
  }
  set labelColors(value: string) {
    this.caption.color = value.split(',')[0];
  }

  override dispose(): void {
    this.frame.dispose();
    super.dispose();
  }

  private draw(): void {
    const { width, height } = this;
    this.caption.size(width - 4 * MARGIN, height);
    // Center of the arrow. In a box of 160 by 40 it is (139, 20), so the arrow starts at 132, to
    // the right of the caption, which ends at 124.
    const [x, y] = [width - 1.75 * MARGIN, height / 2];
    this.graphics.clear().roundRect(0, 0, width, height, 12).fill(GROUND).stroke({ color: EDGE, width: 2 });
    this.graphics.poly([x - 7, y - 4, x + 7, y - 4, x, y + 5]).fill(EDGE);
  }

  /** Opens the menu above all other nodes of the stage. The next press outside closes it. */
  private open(): void {
    // A click on the box while the menu is open changes nothing.
    if (this.frame.parent || this.options.length === 0) return;
    const { width, height, frame, menu } = this;
    // With a box height of 40, three options give a height of 120, and eight give 240; the rest is
    // reached by scrolling.
    menu.size(width, Math.min(this.options.length, MOST_SHOWN) * height);
    menu.cellMaker = () => this.makeOption();
    menu.array = this.options;
    menu.scrollTo(this.chosen);
    frame.graphics
      .clear()
      .rect(-2, -2, width + 4, menu.height + 4)
      .fill(EDGE);
    // Places the frame in stage coordinates at the box's lower left corner, scaled like the box.
    // Example: a box 40 high at scale 0.5 has its lower edge at 700, and the stage is 800 high. A
    // menu of 240 would end at 820, so it opens upwards from 700 - (240 + 40) * 0.5 = 560 and ends
    // at 680, the upper edge of the box.
    frame.fitStage = () => {
      const corner = this.localToGlobal(0, height);
      const scale = (this.localToGlobal(width, height).x - corner.x) / width;
      const opensUp = corner.y + menu.height * scale > stage.height;
      frame.scale(scale);
      frame.pos(corner.x, opensUp ? corner.y - (menu.height + height) * scale : corner.y);
    };
    stage.addChild(frame);
    stage.on(Events.MOUSE_DOWN, this, this.onPress);
  }

  private close(): void {
    this.frame.removeSelf();
    stage.off(Events.MOUSE_DOWN, this, this.onPress);
  }

  private onPress(event: SpriteEvent): void {
    // A press inside the menu must leave it open, because the click that chooses an option comes
    // only after the press.
    if (!event.target.isWithin(this.frame) && !event.target.isWithin(this)) this.close();
  }

  private choose(index: number): void {
    // Closes first, so the menu is gone when CHANGE listeners run, and also closes if the same
    // option is chosen again.
    this.close();
    this.selectedIndex = index;
  }

  private makeOption(): Option {
    const { width, height, caption } = this;
    const option = new Option();
    option.size(width, height);
    option.caption.size(width - 2 * MARGIN, height);
    option.caption.fontSize = caption.fontSize;
    option.caption.bold = caption.bold;
    option.caption.color = caption.color;
    return option;
  }
}
