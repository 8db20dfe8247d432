import { report } from '../../base/report';

/** Where a value stands in a saved world: the part, the owner or kind within it if any, and the name. */
export type Path = readonly string[];

/** A value as JSON; without a text it is gone. */
export interface Write {
  path: Path;
  text: string | undefined;
}

export type Holder = Record<string, unknown>;

/**
 * A transaction: one piece of work on the world, which counts whole or not at all. It remembers how each value looked
 * when the work first reached for it, so that handlers change plain objects and only what they reached is compared.
 */
export class Change {
  /** Work never waits, so at most one is under way. */
  static current?: Change;
  /** Whether the work under way only looks, so that what it reaches for need not be touched. */
  static isSurveying = false;

  private readonly touched = new Map<Holder, { place: Path; before: Map<string, string | undefined> }>();
  private readonly last = new Map<string, () => void>();
  private readonly undoers: (() => void)[] = [];
  private readonly followers: (() => void)[] = [];

  /** Does the work and hands what it changed to `keep`. When either throws, all is as it was. */
  static make<Result>(work: () => Result, keep: (writes: Write[]) => void): Result {
    if (Change.current) return work();
    const change = new Change();
    let result: Result;
    Change.current = change;
    try {
      result = work();
      Change.conclude();
      const writes = change.writes();
      if (writes.length > 0) keep(writes);
    } catch (error) {
      change.undo();
      throw error;
    } finally {
      Change.current = undefined;
    }
    for (const follow of change.followers) {
      try {
        follow();
      } catch (error) {
        // The change counts by now, whoever could not be told of it.
        report('news of a change', error);
      }
    }
    return result;
  }

  /**
   * Does something at the end of the work, and but once for each subject. So a harvest of a hundred flowers looks once
   * whether a task is done by it, not a hundred times.
   */
  static atEnd(subject: string, work: () => void): void {
    if (Change.current) Change.current.last.set(subject, work);
    else work();
  }

  /** The work is done but for what comes at its end, which is done now. */
  static conclude(): void {
    const last = Change.current?.last ?? new Map<string, () => void>();
    for (const [subject, work] of last) {
      last.delete(subject);
      work();
    }
  }

  /** For what cannot be taken back, such as telling somebody: it happens once the change is kept, or never. */
  static whenKept(follow: () => void): void {
    if (Change.current) Change.current.followers.push(follow);
    else follow();
  }

  /** Takes back something that is not stored, should the change fail. */
  static onUndo(undo: () => void): void {
    Change.current?.undoers.push(undo);
  }

  static survey<Result>(look: () => Result): Result {
    const before = Change.isSurveying;
    Change.isSurveying = true;
    try {
      return look();
    } finally {
      Change.isSurveying = before;
    }
  }

  /** To be called before `holder[name]` is handed out or replaced. */
  static touch(holder: Holder, place: Path, name: string): void {
    const touched = Change.current?.touched;
    if (!touched) return;
    if (!touched.has(holder)) touched.set(holder, { place, before: new Map() });
    const { before } = touched.get(holder)!;
    if (!before.has(name)) before.set(name, JSON.stringify(holder[name]));
  }

  private writes(): Write[] {
    const writes: Write[] = [];
    for (const [holder, { place, before }] of this.touched) {
      for (const [name, old] of before) {
        const text = JSON.stringify(holder[name]);
        if (text !== old) writes.push({ path: [...place, name], text });
      }
    }
    return writes;
  }

  private undo(): void {
    for (const [holder, { before }] of this.touched) {
      for (const [name, old] of before) {
        if (old === undefined) delete holder[name];
        else if (!looksLike(holder[name], old)) holder[name] = JSON.parse(old);
      }
    }
    for (const undo of this.undoers.reverse()) undo();
  }
}

/** The work may have failed just because it left something that JSON cannot hold. */
function looksLike(value: unknown, text: string): boolean {
  try {
    return JSON.stringify(value) === text;
  } catch {
    return false;
  }
}
