import { report } from '../../base/report';

/** The path of a value in the saved world, such as `['players', '5001', 'bag']`. */
export type Path = readonly string[];

/** A value as JSON; `undefined` deletes it. */
export interface Write {
  path: Path;
  text: string | undefined;
}

export type Holder = Record<string, unknown>;

/**
 * A transaction on the world: all of its changes are stored, or none. It keeps a JSON copy of each value that the work
 * accesses, so handlers can change plain objects, and only accessed values are compared at the end.
 */
export class Transaction {
  /** Transactions are synchronous, so there is never more than one. */
  static current?: Transaction;
  /** True while data is only read, so that nothing has to be copied and compared. */
  static isReadOnly = false;

  private readonly tracked = new Map<Holder, { place: Path; before: Map<string, string | undefined> }>();
  private readonly beforeCommitWork = new Map<string, () => void>();
  private readonly rollbackHandlers: (() => void)[] = [];
  private readonly commitHandlers: (() => void)[] = [];

  /** Runs the work and passes its changes to `keep`. If either throws, all changes are undone. */
  static run<Result>(work: () => Result, keep: (writes: Write[]) => void): Result {
    if (Transaction.current) return work();
    const transaction = new Transaction();
    let result: Result;
    Transaction.current = transaction;
    try {
      result = work();
      Transaction.runBeforeCommit();
      const writes = transaction.writes();
      if (writes.length > 0) keep(writes);
    } catch (error) {
      transaction.rollBack();
      throw error;
    } finally {
      Transaction.current = undefined;
    }
    for (const handler of transaction.commitHandlers) {
      try {
        handler();
      } catch (error) {
        // The changes are saved already, so an error here must not undo them.
        report('a message after a transaction', error);
      }
    }
    return result;
  }

  /**
   * Runs `work` at the end of the transaction, and only once for each `subject`. For example, a harvest of a hundred
   * flowers then checks the tasks once.
   */
  static beforeCommit(subject: string, work: () => void): void {
    if (Transaction.current) Transaction.current.beforeCommitWork.set(subject, work);
    else work();
  }

  /** Runs the work collected by `beforeCommit`. */
  static runBeforeCommit(): void {
    const collected = Transaction.current?.beforeCommitWork ?? new Map<string, () => void>();
    for (const [subject, work] of collected) {
      collected.delete(subject);
      work();
    }
  }

  /** Runs `handler` once the changes are saved, and never if that fails. Use it for messages: they cannot be undone. */
  static afterCommit(handler: () => void): void {
    if (Transaction.current) Transaction.current.commitHandlers.push(handler);
    else handler();
  }

  /** Registers a function that undoes a change outside the saved data. It runs if the transaction fails. */
  static onRollback(undo: () => void): void {
    Transaction.current?.rollbackHandlers.push(undo);
  }

  static readOnly<Result>(work: () => Result): Result {
    const before = Transaction.isReadOnly;
    Transaction.isReadOnly = true;
    try {
      return work();
    } finally {
      Transaction.isReadOnly = before;
    }
  }

  /** Tracks `holder[name]` for changes. Must be called before the value is returned to a handler or replaced. */
  static track(holder: Holder, place: Path, name: string): void {
    const tracked = Transaction.current?.tracked;
    if (!tracked) return;
    if (!tracked.has(holder)) tracked.set(holder, { place, before: new Map() });
    const { before } = tracked.get(holder)!;
    if (!before.has(name)) before.set(name, JSON.stringify(holder[name]));
  }

  private writes(): Write[] {
    const writes: Write[] = [];
    for (const [holder, { place, before }] of this.tracked) {
      for (const [name, old] of before) {
        const text = JSON.stringify(holder[name]);
        if (text !== old) writes.push({ path: [...place, name], text });
      }
    }
    return writes;
  }

  private rollBack(): void {
    for (const [holder, { before }] of this.tracked) {
      for (const [name, old] of before) {
        if (old === undefined) delete holder[name];
        else if (!hasJson(holder[name], old)) holder[name] = JSON.parse(old);
      }
    }
    for (const undo of this.rollbackHandlers.reverse()) undo();
  }
}

/**
 * Whether the value as JSON equals `text`. Returns false if the value cannot be converted to JSON, which may be why the
 * transaction failed.
 */
function hasJson(value: unknown, text: string): boolean {
  try {
    return JSON.stringify(value) === text;
  } catch {
    return false;
  }
}
