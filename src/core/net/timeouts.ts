const STEPS = 10;

/**
 * Gives up once so many milliseconds have passed in which the page could hear the server. After a busy time browsers
 * run a clock that is due before they hand over what has long arrived, so a busy time counts as one step, however long
 * it was. It returns what ends the wait.
 */
export function startTimeout(time: number, act: () => void): () => void {
  let clock: ReturnType<typeof setTimeout>;
  const wait = (left: number) => {
    // A hidden page hears at once, but may be let run its clocks only once a minute.
    const steps = document.hidden ? left : 1;
    clock = setTimeout(() => (left > steps ? wait(left - steps) : act()), (time * steps) / STEPS);
  };
  wait(STEPS);
  return () => clearTimeout(clock);
}

/** Breaks off a request to a service that is not answered within so many milliseconds, counted alike. */
export function timeoutSignal(time: number): AbortSignal {
  const control = new AbortController();
  startTimeout(time, () => control.abort(new DOMException('no answer in time', 'TimeoutError')));
  return control.signal;
}
