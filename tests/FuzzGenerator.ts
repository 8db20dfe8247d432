import type { Field, Type } from 'protobufjs';
import { SeededRandom } from '#rules/random';

const SMALL = [0, 1, 1, 1, 2, 2, 3, 4, 5, 10];
/** Unusual numbers. In an unsigned field, a negative number arrives as a huge one. */
const ODD = [0, -1, -1000, 99, 7654321, 2 ** 31 - 1, 2 ** 31];
const ODD_FRACTIONS = [0.5, 1e300, Number.NaN, Number.POSITIVE_INFINITY];
const TEXTS = ['', ' ', '小鱼', '0', '-1', '__proto__', 'constructor', '<b>&', '\u0000', '长'.repeat(400)];
const DEEPEST = 3;

function messageIn(field: Field): Type | undefined {
  const inner = field.resolve().resolvedType;
  return inner && 'fieldsArray' in inner ? inner : undefined;
}

/**
 * Generates random requests. Some values are odd, others are known in the game, so that handlers do not refuse early.
 */
export class FuzzGenerator {
  private readonly random: SeededRandom;
  /** The numbers that `learn` has found, by the name of their field. */
  private readonly byName = new Map<string, Set<number>>();
  /** The same sets as a list. Picking a set first gives fields with few numbers the same chance as those with many. */
  private readonly pools: Set<number>[] = [];

  constructor(seed: string) {
    this.random = new SeededRandom(seed);
  }

  /** Collects all numbers in a value and its fields. */
  learn(value: unknown, name = ''): void {
    if (typeof value === 'number') {
      if (!this.byName.has(name)) this.pools.push(this.byName.set(name, new Set()).get(name)!);
      this.byName.get(name)!.add(value);
    } else if (Array.isArray(value)) for (const each of value) this.learn(each, name);
    else if (typeof value === 'object' && value !== null) {
      for (const [key, each] of Object.entries(value)) {
        const isId = /^\d+$/.test(key);
        if (isId) this.learn(Number(key), 'id');
        this.learn(each, isId ? name : key);
      }
    }
  }

  message(type: Type, depth = 0): object {
    const given = type.fieldsArray.filter(({ map }) => !map && depth < DEEPEST && !this.happens(0.05));
    return Object.fromEntries(
      given.map((field) => [field.name, field.repeated ? this.list(field, depth) : this.value(field, depth)]),
    );
  }

  /** Returns a copy of a message with one or more changed fields. A list may also have its items twice. */
  variant(type: Type, fields: Record<string, unknown>): object {
    const given = type.fieldsArray.filter(({ map }) => !map);
    const changed = this.random.pick(given);
    const valueFor = (field: Field) =>
      field === changed || this.happens(0.1) ? this.another(field, fields[field.name]) : fields[field.name];
    return Object.fromEntries(given.map((field) => [field.name, valueFor(field)]));
  }

  private another(field: Field, known: unknown): unknown {
    if (!Array.isArray(known) || this.happens(0.3))
      return field.repeated ? this.list(field, 0) : this.value(field, 0);
    const inner = messageIn(field);
    return [...known, ...known.map((each) => (inner ? this.variant(inner, each) : each))];
  }

  private list(field: Field, depth: number): unknown[] {
    const values = Array.from({ length: this.random.pick([0, 1, 1, 1, 2, 5]) }, () =>
      this.value(field, depth),
    );
    return this.happens(0.3) ? [...values, ...values] : values;
  }

  private value(field: Field, depth: number): unknown {
    const inner = messageIn(field);
    if (inner) return this.message(inner, depth + 1);
    if (field.type === 'bool') return this.happens(0.5);
    if (field.type === 'bytes') return Uint8Array.of(this.number(field.name));
    if (field.type === 'string')
      return this.happens(0.5)
        ? this.random.pick(TEXTS)
        : String(this.number(this.random.pick(['uid', field.name])));
    const isFraction = field.type === 'double' || field.type === 'float';
    return isFraction && this.happens(0.2) ? this.random.pick(ODD_FRACTIONS) : this.number(field.name);
  }

  private number(name: string): number {
    if (this.happens(0.2)) return this.random.pick(ODD);
    if (this.happens(0.3)) return this.random.pick(SMALL);
    const fitting = this.byName.get(/uid|userid/i.test(name) ? 'uid' : name) ?? this.byName.get('id');
    return this.random.pick([...(fitting && this.happens(0.7) ? fitting : this.random.pick(this.pools))]);
  }

  private happens(share: number): boolean {
    return this.random.next() < share;
  }
}
