/**
 * Replies to requests that were sent before their replies are needed. Until all of these replies are used, the server's
 * notices wait. Otherwise an old reply would overwrite what a newer notice has changed.
 */
export class EarlyReplies {
  private readonly replies = new Map<string, Promise<object>>();
  /** Functions that deliver the notices that wait, in the order of their arrival. */
  private notices: (() => void)[] = [];

  get isEmpty(): boolean {
    return this.replies.size === 0;
  }

  add(request: string, reply: Promise<object>): void {
    this.replies.set(request, reply);
  }

  /** Removes and returns the reply to a request, or returns undefined if it was not sent early. */
  take(request: string): Promise<object> | undefined {
    const reply = this.replies.get(request);
    this.replies.delete(request);
    // The timeout lets the caller store the reply first.
    const deliverLater = () => setTimeout(() => this.deliverNotices());
    if (reply && this.isEmpty) reply.then(deliverLater, deliverLater);
    return reply;
  }

  /** Delivers a notice now, or after those that wait. */
  deliver(notice: () => void): void {
    if (!this.isEmpty || this.notices.length > 0) this.notices.push(notice);
    else notice();
  }

  /** Forgets all replies, and returns the requests that nobody has needed. */
  clear(): string[] {
    const unused = [...this.replies.keys()];
    this.replies.clear();
    this.deliverNotices();
    return unused;
  }

  private deliverNotices(): void {
    const { notices } = this;
    this.notices = [];
    for (const deliver of notices) deliver();
  }
}
