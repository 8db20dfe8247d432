interface Alarm {
  at: number;
  ring: () => void;
}

/** The world's time. It runs with the machine's and can be moved ahead, which rings what falls due. */
export class Clock {
  private ahead = 0;
  private alarms: Alarm[] = [];
  private wake?: ReturnType<typeof setTimeout>;

  /** Milliseconds. */
  get nowMs(): number {
    return Date.now() + this.ahead;
  }

  /** Whole seconds, as the messages carry times. */
  get now(): number {
    return Math.floor(this.nowMs / 1000);
  }

  advance(seconds: number): void {
    const end = this.nowMs + seconds * 1000;
    for (let next = this.alarms[0]; next && next.at <= end; next = this.alarms[0]) {
      this.ahead += Math.max(0, next.at - this.nowMs);
      this.ringDue();
    }
    this.ahead += Math.max(0, end - this.nowMs);
    this.schedule();
  }

  /** Rings once after that time; gives what `cancel` takes. */
  after(seconds: number, ring: () => void): Alarm {
    const alarm = { at: this.nowMs + seconds * 1000, ring };
    this.alarms.push(alarm);
    this.alarms.sort((a, b) => a.at - b.at);
    this.schedule();
    return alarm;
  }

  cancel(alarm: Alarm | undefined): void {
    this.alarms = this.alarms.filter((each) => each !== alarm);
  }

  stop(): void {
    this.alarms = [];
    clearTimeout(this.wake);
  }

  private ringDue(): void {
    const now = this.nowMs;
    const due = this.alarms.filter((alarm) => alarm.at <= now);
    this.alarms = this.alarms.filter((alarm) => alarm.at > now);
    for (const { ring } of due) {
      try {
        ring();
      } catch (error) {
        // Nobody waits for an answer here, and the world goes on.
        console.error(error);
      }
    }
  }

  private schedule(): void {
    clearTimeout(this.wake);
    if (this.alarms.length === 0) return;
    const wait = Math.min(Math.max(0, this.alarms[0].at - this.nowMs), 2 ** 31 - 1);
    this.wake = setTimeout(() => {
      this.ringDue();
      this.schedule();
    }, wait);
    this.wake.unref();
  }
}
