const STEPS = 10;

/**
 * Starts a timeout, and returns a function that cancels it. After the page was busy, browsers run overdue timers
 * before they deliver messages that have already arrived. So the timeout consists of ten short timers, and a busy
 * period uses up only one of them, however long it was.
 */
export function startTimeout(time: number, act: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const wait = (left: number) => {
    // A hidden page receives messages at once, but browsers may run its timers only once a minute. So it uses a
    // single timer.
    const steps = document.hidden ? left : 1;
    timer = setTimeout(() => (left > steps ? wait(left - steps) : act()), (time * steps) / STEPS);
  };
  wait(STEPS);
  return () => clearTimeout(timer);
}

/** Returns a signal that aborts a request after a timeout. The timeout works like that of `startTimeout`. */
export function timeoutSignal(time: number): AbortSignal {
  const control = new AbortController();
  startTimeout(time, () => control.abort(new DOMException('no reply before the timeout', 'TimeoutError')));
  return control.signal;
}
