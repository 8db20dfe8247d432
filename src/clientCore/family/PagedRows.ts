import { Events } from '#engine/Events';
import type { Panel } from '#engine/Panel';
import { PAGE_SIZE } from '#rules/family';

const ELASTIC = 200;

/** Rows that are loaded from the server page by page. Rows may be deleted while some pages are still missing. */
export class PagedRows<Row> {
  rows: Row[] = [];
  private mayHaveMore = false;
  private isWaiting = false;
  /** Number of the current load. A page that belongs to an earlier load is ignored. */
  private loadNumber = 0;

  constructor(
    private readonly fetch: (page: number, silent?: boolean) => Promise<Row[]>,
    private readonly keyOf: (row: Row) => number | string,
  ) {}

  /** Calls `more` when the player tries to scroll past the end of the list. */
  static onScrollPastEnd(list: Panel, more: () => unknown): void {
    const bar = list.scrollBar!;
    const onScroll = () => bar.value >= bar.max && more();
    bar.elasticDistance = ELASTIC;
    bar.on(Events.START, list, onScroll);
    list.on(Events.MOUSE_WHEEL, list, onScroll);
  }

  /** Replaces all rows with those of the first page. Without `rows`, the next `loadMore` loads that page. */
  reset(rows?: Row[]): void {
    this.loadNumber++;
    this.rows = rows ?? [];
    this.mayHaveMore = !rows || rows.length === PAGE_SIZE;
    this.isWaiting = false;
  }

  /**
   * Loads the next page and returns whether it was added. The page number is computed from the number of rows, because
   * deleted rows move later ones to earlier pages.
   */
  async loadMore(): Promise<boolean> {
    if (this.isWaiting || !this.mayHaveMore) return false;
    const { loadNumber } = this;
    this.isWaiting = true;
    try {
      const page = await this.fetch(Math.floor(this.rows.length / PAGE_SIZE) + 1);
      if (loadNumber !== this.loadNumber) return false;
      if (page.length > 0) this.mayHaveMore = page.length === PAGE_SIZE;
      this.add(page);
      return true;
    } finally {
      if (loadNumber === this.loadNumber) this.isWaiting = false;
    }
  }

  /**
   * Reloads all pages that are shown. The old rows stay until all pages have arrived. Returns false if another load has
   * started meanwhile.
   */
  async reload(silent = false): Promise<boolean> {
    const loadNumber = ++this.loadNumber;
    const count = Math.max(1, Math.ceil(this.rows.length / PAGE_SIZE));
    this.isWaiting = true;
    try {
      const pages = await Promise.all(
        Array.from({ length: count }, (_, index) => this.fetch(index + 1, silent)),
      );
      if (loadNumber !== this.loadNumber) return false;
      this.mayHaveMore = pages.at(-1)!.length === PAGE_SIZE;
      this.rows = [];
      this.add(pages.flat());
      return true;
    } finally {
      if (loadNumber === this.loadNumber) this.isWaiting = false;
    }
  }

  /** True if the last page is loaded. */
  get isComplete(): boolean {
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
