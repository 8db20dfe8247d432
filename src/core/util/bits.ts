/** Flags that the server packs into 32-bit words. Bits count from 1, the lowest; 33 is bit 1 again. */

export function getBit(value: number, bit: number): 0 | 1 {
  return ((value >>> (bit - 1)) & 1) as 0 | 1;
}

/** The word with that bit set when `v` is 1, else cleared. */
export function setBit(value: number, bit: number, v: number): number {
  const mask = 1 << (bit - 1);
  return v === 1 ? value | mask : value & ~mask;
}

/** How many bits are set. */
export function get1num(value: number): number {
  let count = 0;
  for (let rest = value | 0; rest !== 0; rest &= rest - 1) count++;
  return count;
}
