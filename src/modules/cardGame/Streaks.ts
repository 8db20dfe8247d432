/** The words of the character beside the board, by the number of hits in a row. */
const ON_HITS: Record<number, string> = { 2: '魔法果然难不倒你', 3: '你的能力好像超过了我对你的期待' };
/** The words of that character, by the number of misses in a row. */
const ON_MISSES: Record<number, string> = { 2: '离成功很接近了', 3: '在遇到困难的时候更需要专心' };
const LONGEST = 3;

/** Counts hits or misses in a row. After `LONGEST`, the count starts again. */
export class Streaks {
  private _comboYes = 0;
  private _comboNo = 0;

  /** Counts a pair. Returns the words for the current number of hits or misses in a row, if there are any. */
  count(isHit: boolean): string | undefined {
    this._comboYes = isHit ? (this._comboYes % LONGEST) + 1 : 0;
    this._comboNo = isHit ? 0 : (this._comboNo % LONGEST) + 1;
    return ON_HITS[this._comboYes] ?? ON_MISSES[this._comboNo];
  }
}
