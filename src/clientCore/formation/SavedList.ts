const areEqual = (one: readonly number[], other: readonly number[]) =>
  one.length === other.length && one.every((id, index) => id === other[index]);

/**
 * A list of ids that is saved on the server as a whole. Only one save runs at a time. If the list changes meanwhile, it
 * is saved again afterwards.
 */
export class SavedList {
  /** The list as saved on the server. */
  stored: readonly number[] = [];
  private unsaved?: readonly number[];
  private saving?: Promise<void>;

  constructor(
    private readonly send: (list: readonly number[]) => Promise<unknown>,
    private readonly onStored?: () => void,
  ) {}

  /** The list with all edits, including those that are not saved yet. Start new edits from this list. */
  get wanted(): readonly number[] {
    return this.unsaved ?? this.stored;
  }

  /** Resolves when the server has the latest edit. If a save fails, this rejects, and all unsaved edits are lost. */
  save(list: readonly number[]): Promise<void> {
    if (!this.saving && areEqual(list, this.stored)) return Promise.resolve();
    this.unsaved = list;
    this.saving ??= this.saveAll();
    return this.saving;
  }

  private async saveAll(): Promise<void> {
    try {
      while (!areEqual(this.wanted, this.stored)) {
        const sent = this.wanted;
        await this.send(sent);
        this.stored = sent;
        this.onStored?.();
      }
    } finally {
      this.unsaved = this.saving = undefined;
    }
  }
}
