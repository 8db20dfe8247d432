import { type Holder, type Path, Transaction } from './Transaction';

type Key = string | number;

/** Records that are stored separately: a request costs only those that it accesses, however many there are. */
export class Records<Value> {
  constructor(
    private readonly byKey: Holder,
    private readonly place: Path,
  ) {}

  has(key: Key): boolean {
    return key in this.byKey;
  }

  /** The record itself: what is changed in it is kept. */
  get(key: Key): Value | undefined {
    if (!Transaction.isSurveying) this.touch(key);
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

  /** Whole numbers come in rising order, others in none to rely on. */
  keys(): string[] {
    return Object.keys(this.byKey);
  }

  /** Reaches for all of them; to search among many, `survey` is far cheaper. */
  values(): Value[] {
    return this.keys().map((key) => this.get(key)!);
  }

  /** All of them, only to be looked at: to change one, `get` it. */
  survey(): Readonly<Value>[] {
    return Object.values(this.byKey) as Value[];
  }

  /** The same with their keys. */
  entries(): [key: string, value: Readonly<Value>][] {
    return Object.entries(this.byKey) as [string, Value][];
  }

  private touch(key: Key): void {
    Transaction.touch(this.byKey, this.place, String(key));
  }
}
