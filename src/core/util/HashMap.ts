/** A map that keeps the order in which keys were first added. Its keys are texts; numbers are converted. */
export class HashMap<Value = any> {
  private readonly entries = new Map<string, Value>();

  get length(): number {
    return this.entries.size;
  }

  add(key: string | number, value: Value): void {
    this.entries.set(String(key), value);
  }

  remove(key: string | number): Value | null {
    const value = this.get(key);
    this.entries.delete(String(key));
    return value;
  }

  has(key: string | number): boolean {
    return this.entries.has(String(key));
  }

  get(key: string | number): Value | null {
    return this.entries.get(String(key)) ?? null;
  }

  getKeys(): string[] {
    return [...this.entries.keys()];
  }

  getValues(): Value[] {
    return [...this.entries.values()];
  }

  toArray(): [string, Value][] {
    return [...this.entries];
  }

  clear(): void {
    this.entries.clear();
  }
}
