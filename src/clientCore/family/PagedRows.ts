import { Events } from '#engine/Events';
import type { Panel } from '#engine/Panel';
import { PAGE_SIZE } from '#rules/family';

const ELASTIC = 200;

/** Rows that the server gives out page by page, and that may leave between two pages. */
export class PagedRows<Row> {
  rows: Row[] = [];
  private mayHaveMore = false;
  private isWaiting = false;
  /** Counts the starts, so that a page of an earlier one is dropped. */
  private round = 0;

  constructor(
    private readonly fetch: (page: number, silent?: boolean) => Promise<Row[]>,
    private readonly keyOf: (row: Row) => number | string,
  ) {}

  /** Calls `more` whenever the player tries to scroll on at the list's end. */
  static atEndOf(list: Panel, more: () => unknown): void {
    const bar = list.scrollBar!;
    const onScroll = () => bar.value >= bar.max && more();
    bar.elasticDistance = ELASTIC;
    bar.on(Events.START, list, onScroll);
    list.on(Events.MOUSE_WHEEL, list, onScroll);
  }

  /** Starts anew with these rows. Without any, the first page is still to be fetched. */
  reset(rows?: Row[]): void {
    this.round++;
    this.rows = rows ?? [];
    this.mayHaveMore = !rows || rows.length === PAGE_SIZE;
    this.isWaiting = false;
  }

  /** Rows that have left moved the later ones up, so the page follows from how many are here. Tells whether it came. */
  async more(): Promise<boolean> {
    if (this.isWaiting || !this.mayHaveMore) return false;
    const { round } = this;
    this.isWaiting = true;
    try {
      const page = await this.fetch(Math.floor(this.rows.length / PAGE_SIZE) + 1);
      if (round !== this.round) return false;
      if (page.length > 0) this.mayHaveMore = page.length === PAGE_SIZE;
      this.add(page);
      return true;
    } finally {
      if (round === this.round) this.isWaiting = false;
    }
  }

  /** Asks anew for as many pages as are here, whose rows stay until all have come. Tells whether they did. */
  async renew(silent = false): Promise<boolean> {
    const round = ++this.round;
    const count = Math.max(1, Math.ceil(this.rows.length / PAGE_SIZE));
    this.isWaiting = true;
    try {
      const pages = await Promise.all(
        Array.from({ length: count }, (_, index) => this.fetch(index + 1, silent)),
      );
      if (round !== this.round) return false;
      this.mayHaveMore = pages.at(-1)!.length === PAGE_SIZE;
      this.rows = [];
      this.add(pages.flat());
      return true;
    } finally {
      if (round === this.round) this.isWaiting = false;
    }
  }

  /** Whether these are all that there were when they came. */
  get isWhole(): boolean {
    return !this.mayHaveMore;
  }

  find(key: number | string): Row | undefined {
    return this.rows.find((row) => this.keyOf(row) === key);
  }

  remove(key: number | string): void {
    this.rows = this.rows.filter((row) => this.keyOf(row) !== key);
  }

  private add(rows: readonly Row[]): void {
    const known = new Map([...this.rows, ...rows].map((row) => [this.keyOf(row), row]));
    this.rows = [...known.values()];
  }
}
