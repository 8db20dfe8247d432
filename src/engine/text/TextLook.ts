import { CanvasTextMetrics, fontStringFromTextStyle, TextStyle } from 'pixi.js';
import { fontFamily } from './fonts';
import type { Measure } from './layOut';

export interface TextFormat {
  font: string;
  fontSize: number;
  color: string;
  bold: boolean;
  italic: boolean;
  /** Pixels between two lines. */
  leading: number;
  align: 'left' | 'center' | 'right';
  /** Width of the outline. */
  stroke: number;
  strokeColor: string;
}

export const DEFAULT_FORMAT: Readonly<TextFormat> = {
  font: '',
  fontSize: 20,
  color: '#6b4432',
  bold: false,
  italic: false,
  leading: 4,
  align: 'left',
  stroke: 0,
  strokeColor: '#ffffff',
};

/**
 * Position of the baseline in a line, as a part of its height. With this value, Chinese characters, capitals and digits
 * look centered.
 */
const BASELINE = 0.86;
const KEPT_WIDTHS = 5000;

/** Returns the distance from the baseline up to the middle of the letters. */
export function middleOf(fontSize: number): number {
  return (BASELINE - 0.5) * fontSize;
}

const looks = new Map<string, TextLook>();
const ruler = document.createElement('canvas').getContext('2d')!;

/**
 * The style that all texts with the same format share. PixiJS then uses one texture for equal texts. `on` ignores
 * listeners: a style never changes, and the listeners would keep their texts in memory.
 */
export class TextLook extends TextStyle implements Measure {
  private readonly fontText = fontStringFromTextStyle(this);
  private readonly widths = new Map<string, number>();
  readonly ascent: number;
  readonly descent: number;
  /** Distance from the start of a line to the point at which PixiJS has to draw the text. */
  readonly offsetX: number;
  readonly offsetY: number;

  private constructor(readonly format: Readonly<TextFormat>) {
    const { fontSize, stroke } = format;
    super({
      fontFamily: fontFamily(format.font),
      fontSize,
      fontWeight: format.bold ? 'bold' : 'normal',
      fontStyle: format.italic ? 'italic' : 'normal',
      fill: format.color,
      align: format.align,
      lineHeight: fontSize + format.leading,
      stroke: stroke > 0 ? { color: format.strokeColor, width: stroke, join: 'round' } : undefined,
      padding: Math.ceil(fontSize / 8),
    });
    const drawn = CanvasTextMetrics.measureFont(this.fontText);
    const lead = Math.max(0, (this.lineHeight - drawn.fontSize) / 2);
    this.ascent = BASELINE * fontSize;
    this.descent = fontSize - this.ascent;
    this.offsetX = -stroke / 2;
    this.offsetY = this.ascent - drawn.ascent - lead - stroke / 2;
  }

  static of(format: Readonly<TextFormat>): TextLook {
    const key = Object.values(format).join();
    let look = looks.get(key);
    if (!look) {
      look = new TextLook({ ...format });
      looks.set(key, look);
    }
    return look;
  }

  /** Deletes all measured widths and drawn texts. Call this when a font has loaded. */
  static clearCaches(): void {
    for (const look of looks.values()) {
      look.widths.clear();
      look.update();
    }
  }

  override on(): this {
    return this;
  }

  measure(text: string): number {
    let width = this.widths.get(text);
    if (width === undefined) {
      ruler.font = this.fontText;
      width = ruler.measureText(text).width;
      if (this.widths.size >= KEPT_WIDTHS) this.widths.clear();
      this.widths.set(text, width);
    }
    return width;
  }
}
