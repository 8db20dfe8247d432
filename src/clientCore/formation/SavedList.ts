const areEqual = (one: readonly number[], other: readonly number[]) =>
  one.length === other.length && one.every((id, index) => id === other[index]);

/** A list of ids that the server keeps whole. One save is under way at a time; the latest wish follows it. */
export class SavedList {
  /** What the server has. */
  stored: readonly number[] = [];
  private wish?: readonly number[];
  private saving?: Promise<void>;

  constructor(
    private readonly send: (list: readonly number[]) => Promise<unknown>,
    private readonly onStored?: () => void,
  ) {}

  /** What the server will have if all goes well. Edits start from here. */
  get wanted(): readonly number[] {
    return this.wish ?? this.stored;
  }

  /** Resolves when the server has the latest wish. A failure gives up all wishes, and rejects. */
  save(list: readonly number[]): Promise<void> {
    if (!this.saving && areEqual(list, this.stored)) return Promise.resolve();
    this.wish = list;
    this.saving ??= this.catchUp();
    return this.saving;
  }

  private async catchUp(): Promise<void> {
    try {
      while (!areEqual(this.wanted, this.stored)) {
        const sent = this.wanted;
        await this.send(sent);
        this.stored = sent;
        this.onStored?.();
      }
    } finally {
      this.wish = this.saving = undefined;
    }
  }
}
