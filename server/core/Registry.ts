/** A map to which features add entries. Adding a key twice throws, so that the second feature does not load. */
export class Registry<Key, Value> extends Map<Key, Value> {
  private readonly places = new Map<Key, string>();

  constructor(
    private readonly what: string,
    entries: [Key, Value][] = [],
  ) {
    super();
    for (const [key, value] of entries) this.set(key, value);
  }

  override set(key: Key, value: Value): this {
    if (this.has(key)) throw new Error(`${this.what} ${key} is taken already: ${this.places.get(key)}`);
    this.places.set(key, featureIn(new Error().stack));
    return super.set(key, value);
  }
}

/** Finds the feature's line in a stack trace: the first caller outside of the file that called `set`. */
function featureIn(stack = ''): string {
  const [, adder = '', ...callers] = stack.match(/[^\s(]+\.ts:\d+/g) ?? [];
  const [file] = adder.split(/:\d+$/);
  return callers.find((place) => !place.startsWith(file)) ?? adder;
}
