/** Writes numbers that are not whole bytes, one after the other. */
export class BitWriter {
  private bytes = new Uint8Array(2 ** 12);
  private length = 0;
  private held = 0;
  private count = 0;

  /** The lowest bits of a whole number, 24 at the most. */
  put(value: number, width: number): void {
    this.held = (this.held << width) | (value & ((1 << width) - 1));
    for (this.count += width; this.count >= 8; ) {
      this.count -= 8;
      this.bytes[this.length++] = this.held >>> this.count;
    }
    this.held &= (1 << this.count) - 1;
    if (this.length + 4 > this.bytes.length) this.grow();
  }

  /** So many zeros, and a one. */
  putZeros(count: number): void {
    let left = count;
    for (; left > 16; left -= 16) this.put(0, 16);
    this.put(1, left + 1);
  }

  /** All so far, filled up to a whole byte. */
  toBytes(): Uint8Array {
    if (this.count > 0) this.put(0, 8 - this.count);
    return this.bytes.subarray(0, this.length);
  }

  private grow(): void {
    const { bytes } = this;
    this.bytes = new Uint8Array(2 * bytes.length);
    this.bytes.set(bytes);
  }
}
