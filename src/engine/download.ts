import { timeoutSignal } from './timeouts';

/** Path of the files on the server. If there is no file for a picture, the server draws it. */
const FILES = '/files/';
/** The version of the files, which the server writes into the page. With it, browsers keep them without asking. */
const VERSION = document.querySelector<HTMLMetaElement>('meta[name="files-version"]')?.content;
/**
 * Limit on parallel downloads. Over HTTP/1.1, browsers have the same limit per server, but would not order the rest by
 * priority. Over HTTP/2, twice as many use a slow connection fully. With more, urgent files get too small a share of it.
 */
const MAX_PARALLEL = isHttp1() ? 6 : 12;
/** Milliseconds between two attempts to download a file or to reach the server. */
const RETRY_DELAY = 500;
/** Milliseconds after which a server that has not answered counts as unreachable. */
const CHECK_TIMEOUT = 10_000;
/** Number of attempts before a download fails. They take at least 15 seconds. */
const TRIES = 30;
/** Statuses that a proxy sends while the game server restarts. Like a lost connection, they say nothing about the file. */
const PROXY_ERRORS = [502, 503, 504];
/** Priority of files that a later step of the start needs. When that step asks for them, they move forward. */
export const LATER_STEPS_PRIORITY = 2;
/** Priority of files that the first view of the garden does not need, but the next screens do. */
export const NEXT_SCREENS_PRIORITY = 3;
/** Priority of files that show something outside the first view of the garden. */
export const OFF_SCREEN_PRIORITY = 4;
const WHOLE_ADDRESS = /^(data|https?):/;

interface Waiting {
  path: string;
  priority: number;
  start: () => void;
}

const waiting: Waiting[] = [];
let running = 0;
let finished = 0;
/** Downloads with this priority number or a higher one have to wait. */
let limit = Number.POSITIVE_INFINITY;
/** Whether all downloads leave a connection free. */
let isConnectionKept = false;
/** Ends when the server can be reached again. */
let serverCheck: Promise<void> | undefined;

/** Pauses or resumes the downloads that the screen does not need yet, so that the others are faster. */
export function pauseOffScreenDownloads(held: boolean): void {
  limit = held ? NEXT_SCREENS_PRIORITY : Number.POSITIVE_INFINITY;
  startWaiting();
}

/**
 * Sets whether all downloads leave a connection free, so that the sign-in does not wait until one of them has finished.
 */
export function keepConnectionFree(kept: boolean): void {
  isConnectionKept = kept;
  startWaiting();
}

/**
 * Returns the URL of a file. Paths may contain Chinese characters and spaces, and are encoded only here. A path can
 * also be a data URL or a complete address, which is returned as it is.
 */
export function fileUrl(path: string): string {
  if (WHOLE_ADDRESS.test(path)) return path;
  const address = FILES + path.split('/').map(encodeURIComponent).join('/');
  return VERSION ? `${address}?v=${VERSION}` : address;
}

/**
 * Downloads a file. Lower priority numbers come first. Returns null if there is no such file. Without a connection, waits
 * until it has returned. Throws if the file keeps failing although the server can be reached.
 */
export async function download(path: string, priority: number, reload: boolean): Promise<Blob | null> {
  await new Promise<void>((start) => {
    waiting.push({ path, priority, start });
    startWaiting();
  });
  try {
    return await fetchFile(path, reload);
  } finally {
    running--;
    finished++;
    startWaiting();
  }
}

/** Moves a download forward that still waits, if `priority` is lower than its own. */
export function hurry(path: string, priority: number): void {
  for (const each of waiting) if (each.path === path) each.priority = Math.min(each.priority, priority);
  startWaiting();
}

/** Lets files that are requested from now on load before those that still wait. */
export function postponeWaiting(): void {
  for (const each of waiting) each.priority = Math.max(each.priority, NEXT_SCREENS_PRIORITY);
}

function fetchFile(path: string, reload: boolean): Promise<Blob | null> {
  const options: RequestInit = {
    cache: reload ? 'reload' : 'default',
    // Sends cookies to other servers too, because they identify the player by a cookie.
    credentials: WHOLE_ADDRESS.test(path) ? 'include' : 'same-origin',
  };
  const address = fileUrl(path);
  return retry(async () => {
    const response = await fetch(address, options);
    if (PROXY_ERRORS.includes(response.status)) throw new Error(`${path}: status ${response.status}`);
    return response.ok ? await response.blob() : null;
  });
}

/**
 * Repeats a download that fails. After each failure, waits until the server can be reached: many files are requested only
 * once, and would be missing until the player reloads the page. Rejects with the error of the last attempt.
 */
export async function retry<Result>(attempt: () => Promise<Result>): Promise<Result> {
  for (let tries = 1; ; tries++) {
    try {
      return await attempt();
    } catch (error) {
      if (tries === TRIES) throw error;
      await waitForServer();
    }
  }
}

const retryDelay = () => new Promise((resolve) => setTimeout(resolve, RETRY_DELAY));

/** Waits for a moment, and then until the server can be reached. All callers share the requests that check this. */
export async function waitForServer(): Promise<void> {
  await retryDelay();
  serverCheck ??= checkUntilReached().finally(() => {
    serverCheck = undefined;
  });
  await serverCheck;
}

async function checkUntilReached(): Promise<void> {
  while (!(await canReachServer())) await retryDelay();
}

/**
 * Whether the server sends the game's page. While the server restarts, a proxy answers with an error, or not at all.
 */
export async function canReachServer(): Promise<boolean> {
  const request = { method: 'HEAD', signal: timeoutSignal(CHECK_TIMEOUT) };
  const page = await fetch(location.href, request).catch(() => undefined);
  return page?.ok === true;
}

/** Returns how many files have loaded since the page was opened, and how many are loading or waiting. */
export function downloads(): { finished: number; pending: number } {
  return { finished, pending: running + waiting.filter(({ priority }) => priority < limit).length };
}

export function isDownloading(): boolean {
  return running > 0;
}

/**
 * Returns the limit on parallel downloads when this one starts. Files for later steps always leave a connection free. A
 * font that is loading takes up another one, because browsers download fonts without this queue.
 */
function parallelLimit({ priority }: Waiting): number {
  if (priority < LATER_STEPS_PRIORITY && !isConnectionKept) return MAX_PARALLEL;
  return MAX_PARALLEL - (document.fonts.status === 'loading' ? 2 : 1);
}

function startWaiting(): void {
  for (;;) {
    const first = waiting
      .filter(({ priority }) => priority < limit)
      .reduce<Waiting | undefined>(
        (best, each) => (best && best.priority <= each.priority ? best : each),
        undefined,
      );
    if (!first || running >= parallelLimit(first)) return;
    waiting.splice(waiting.indexOf(first), 1);
    running++;
    first.start();
  }
}

function isHttp1(): boolean {
  const [page] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return !/^h[23]/.test(page?.nextHopProtocol ?? '');
}
