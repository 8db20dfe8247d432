/**
 * Functions for flags that the server packs into 32-bit numbers. Bit 1 is the lowest, and 33 stands for bit 1 again.
 */

export function getBit(value: number, bit: number): 0 | 1 {
  return ((value >>> (bit - 1)) & 1) as 0 | 1;
}

/** Returns the number with one bit changed: set if `v` is 1, otherwise cleared. */
export function setBit(value: number, bit: number, v: number): number {
  const mask = 1 << (bit - 1);
  return v === 1 ? value | mask : value & ~mask;
}

/** Returns the number of bits that are set. */
export function get1num(value: number): number {
  let count = 0;
  for (let rest = value | 0; rest !== 0; rest &= rest - 1) count++;
  return count;
}
