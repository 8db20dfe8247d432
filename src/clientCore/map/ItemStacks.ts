/** A list of items in the package, such as seeds. Items with the same id form a stack. */
export class ItemStacks<Stack extends { num: number }> {
  list: Stack[] = [];

  constructor(
    private readonly idOf: (stack: Stack) => number,
    private readonly make: (id: number, count: number) => Stack,
  ) {}

  count(id: number): number {
    return this.find(id)?.num ?? 0;
  }

  add(id: number, count: number): void {
    const known = this.find(id);
    if (known) known.num += count;
    else this.list.push(this.make(id, count));
  }

  /** Takes items from a stack. Removes the stack when it is empty. */
  reduce(id: number, count: number): void {
    const stack = this.find(id);
    if (!stack) return;
    stack.num -= count;
    if (stack.num <= 0) this.list.splice(this.list.indexOf(stack), 1);
  }

  private find(id: number): Stack | undefined {
    return this.list.find((stack) => this.idOf(stack) === id);
  }
}
