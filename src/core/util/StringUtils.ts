const NUMERALS = '零一二三四五六七八九十';
const ENOUGH = 'abcdefghij';
const TOO_FEW = 'klmnopqrst';
const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/** Converts numbers, durations and coloured texts to the form in which screens show them. */
export class StringUtils {
  /** Splits a number into groups of digits: 1234567 with "," and 4 becomes "123,4567". */
  static splitNumber(value: number, separator: string, size: number): string {
    const text = String(value);
    const groups: string[] = [];
    for (let end = text.length; end > 0; end -= size)
      groups.unshift(text.slice(Math.max(0, end - size), end));
    return groups.join(separator);
  }

  static fillZero(value: number, length: number): string {
    return String(value).padStart(length, '0');
  }

  /** Writes a number in Chinese: 21 becomes "二十一". Numbers above 99 keep their digits. */
  static num2Chinese(value: number): string {
    if (value < 0 || value > 99) return String(value);
    if (value < 10) return StringUtils.getChinese(value);
    const tens = Math.floor(value / 10);
    const ones = value % 10;
    return `${tens > 1 ? NUMERALS[tens] : ''}十${ones ? NUMERALS[ones] : ''}`;
  }

  static getChinese(digit: number): string {
    return NUMERALS[digit];
  }

  // ---- durations in seconds; negative ones count as 0

  /** Formats a duration: 3725 becomes "01:02:05". There can be more than 24 hours. */
  static getDateStr(seconds: number, separator = ':'): string {
    const { hours, minutes, rest } = clock(seconds);
    return [hours, minutes, rest].map((part) => StringUtils.fillZero(part, 2)).join(separator);
  }

  /** Formats a duration: 3725 becomes "1h2m5s", 5400 becomes "1h30m", and 0 becomes an empty text. */
  static getTimeStr(seconds: number): string {
    const { hours, minutes, rest } = clock(seconds);
    return `${hours ? `${hours}h` : ''}${minutes ? `${minutes}m` : ''}${rest ? `${rest}s` : ''}`;
  }

  /** Formats a duration in Chinese: 90061 becomes "1天1时1分1秒", and 0 becomes "0秒". */
  static getTimeStr2(seconds: number): string {
    const { hours, minutes, rest } = clock(seconds);
    const days = Math.floor(hours / 24);
    const left = hours % 24;
    return `${days ? `${days}天` : ''}${left ? `${left}时` : ''}${minutes ? `${minutes}分` : ''}${rest}秒`;
  }

  // ---- rich text

  /** Escapes a plain text for use in rich text. Always call it for text that players have written. */
  static textToHtml(text: string): string {
    return text.replace(/[&<>"']/g, (mark) => ENTITIES[mark]);
  }

  /** Returns rich text that shows a plain text in a colour. */
  static getColorText(text: string | number, color: string): string {
    const [shown, style] = [String(text), color].map(StringUtils.textToHtml);
    return `<span style="color:${style};font-family:汉仪中圆简;">${shown}</span>`;
  }

  /** Like `getColorText`, for several texts. In the list, each text is followed by its colour. */
  static getColorText2(parts: readonly (string | number)[]): string {
    let html = '';
    for (let i = 0; i < parts.length; i += 2)
      html += StringUtils.getColorText(parts[i], String(parts[i + 1]));
    return html;
  }

  static filterEmoji(text: string): string {
    return text.replace(/[\u{1f300}-\u{1f64f}]/gu, '');
  }

  // ---- numbers in picture fonts

  /**
   * Returns "have/need" for a picture font, with the digits of `have` as letters. The font draws these letters as
   * digits, in one colour if there is enough and in another if there is too little.
   */
  static parseNumFontValue(have: number, need = 0): string {
    if (need === 0) return String(have);
    return `${StringUtils.getOneChar(have >= need ? ENOUGH : TOO_FEW, have)}/${need}`;
  }

  static getOneChar(letters: string, value: number): string {
    return String(value).replace(/\d/g, (digit) => letters[Number(digit)]);
  }

  // ---- patterns and parsing

  /**
   * Fills the placeholders of a pattern. "{1:D3}" is replaced with the value at index 1, in three digits. "X" stands
   * for hexadecimal, "F" for two decimals.
   */
  static format(pattern: string | null | undefined, ...values: unknown[]): string {
    return StringUtils.getFormat(pattern, values);
  }

  static getFormat(pattern: string | null | undefined, values: readonly unknown[]): string {
    return (pattern ?? '').replace(
      /\{(\d+)(?::[a-z]*?([a-z]?)\d*?(\d?))?\}/gi,
      (placeholder, index, kind, width) => {
        if (index >= values.length) return placeholder;
        const value = values[index];
        if (kind === 'D') return String(value).padStart(width, '0');
        if (kind === 'X') return Number(value).toString(16).toUpperCase().padStart(width, '0');
        if (kind === 'F') return Number(value).toFixed(2);
        return String(value);
      },
    );
  }

  static parseToIntArray(text: string | null | undefined, separator = ','): number[] {
    return text ? text.split(separator).map((part) => Number.parseInt(part, 10)) : [];
  }

  static parseToFloatArray(text: string | null | undefined, separator = ','): number[] {
    return text ? text.split(separator).map(Number.parseFloat) : [];
  }

  /** Reads a number with separators: "1,234" becomes 1234. */
  static sParseInt(text: string | null | undefined): number {
    return Number.parseInt((text ?? '').replace(/[^\d.]/g, ''), 10) || 0;
  }

  static isBlank(text: string | null | undefined): boolean {
    return !text;
  }

  static trim(text: string | null | undefined): string {
    return (text ?? '').replace(/^[ \t\r\n\f]+|[ \t\r\n\f]+$/g, '');
  }

  static isWhitespace(character: string): boolean {
    return character !== '' && StringUtils.trim(character) === '';
  }

  static equalsIgnoreCase(a: string | null | undefined, b: string | null | undefined): boolean {
    return a === b || (!!a && a.toLowerCase() === b?.toLowerCase());
  }
}

function clock(seconds: number): { hours: number; minutes: number; rest: number } {
  const whole = Math.max(0, Math.floor(seconds));
  return { hours: Math.floor(whole / 3600), minutes: Math.floor(whole / 60) % 60, rest: whole % 60 };
}
