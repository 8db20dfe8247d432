import { type Holder, type Path, Transaction } from './Transaction';

type Key = string | number;

/** Records that are saved separately. A request only takes time for the records that it accesses, not for all. */
export class Records<Value> {
  constructor(
    private readonly byKey: Holder,
    private readonly place: Path,
  ) {}

  has(key: Key): boolean {
    return key in this.byKey;
  }

  /** Returns the record itself. Changes to it are saved. */
  get(key: Key): Value | undefined {
    if (!Transaction.isReadOnly) this.touch(key);
    return this.byKey[key] as Value | undefined;
  }

  set(key: Key, value: Value): void {
    this.touch(key);
    this.byKey[key] = value;
  }

  delete(key: Key): void {
    this.touch(key);
    delete this.byKey[key];
  }

  /** Returns all keys. Whole numbers come first, in ascending order. Other keys can change their order at a restart. */
  keys(): string[] {
    return Object.keys(this.byKey);
  }

  /** Returns all records and tracks them for changes. To search among many, `readOnlyValues` is far cheaper. */
  values(): Value[] {
    return this.keys().map((key) => this.get(key)!);
  }

  /** Returns all records without change tracking. To change one, use `get`. */
  readOnlyValues(): Readonly<Value>[] {
    return Object.values(this.byKey) as Value[];
  }

  /** Like `readOnlyValues`, with the keys. */
  entries(): [key: string, value: Readonly<Value>][] {
    return Object.entries(this.byKey) as [string, Value][];
  }

  private touch(key: Key): void {
    Transaction.track(this.byKey, this.place, String(key));
  }
}
