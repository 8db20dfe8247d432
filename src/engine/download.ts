/** Where files are served; the server draws every picture that does not ship. */
const FILES = '/files/';
/** As many as a browser fetches from one server at once; the others wait here, where they have an order. */
const AT_ONCE = 6;
/** Milliseconds between tries. Until the last one a lost connection is back, or the game has told of it. */
const RETRY_DELAY = 500;
const TRIES = 30;
/** The priority of what the first view of the garden does not show, but the next screens do. Music comes before it. */
export const SOON = 3;
/** The priority of what lies beyond that view. */
export const UNSEEN = 4;
const WHOLE_ADDRESS = /^(data|https?):/;

interface Waiting {
  priority: number;
  start: () => void;
}

const waiting: Waiting[] = [];
let running = 0;
let come = 0;
/** Priorities from this one on stay in the line. */
let limit = Number.POSITIVE_INFINITY;

/** Whether what nobody sees yet has to wait, so that what a player waits for comes sooner. */
export function holdUnseen(held: boolean): void {
  limit = held ? SOON : Number.POSITIVE_INFINITY;
  startWaiting();
}

/**
 * Paths may hold Chinese characters and blanks; they are encoded here and nowhere else. A picture may also be given
 * as the data itself, or by the whole address of a service.
 */
export function fileUrl(path: string): string {
  if (WHOLE_ADDRESS.test(path)) return path;
  return FILES + path.split('/').map(encodeURIComponent).join('/');
}

/** Fetches a file's content, lower priorities first. A missing file gives null, a dead connection fails. */
export async function download(path: string, priority: number, reload: boolean): Promise<Blob | null> {
  await new Promise<void>((start) => {
    waiting.push({ priority, start });
    startWaiting();
  });
  try {
    return await fetchPatiently(path, reload);
  } finally {
    running--;
    come++;
    startWaiting();
  }
}

async function fetchPatiently(path: string, reload: boolean): Promise<Blob | null> {
  const options: RequestInit = {
    cache: reload ? 'reload' : 'default',
    // A service knows the player by its cookie.
    credentials: WHOLE_ADDRESS.test(path) ? 'include' : 'same-origin',
  };
  const address = fileUrl(path);
  for (let tries = 1; ; tries++) {
    try {
      const response = await fetch(address, options);
      return response.ok ? await response.blob() : null;
    } catch (error) {
      if (tries === TRIES) throw error;
      await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY));
    }
  }
}

/** How many files have come since the page was opened, and how many are on their way or in the line. */
export function downloads(): { come: number; awaited: number } {
  return { come, awaited: running + waiting.filter(({ priority }) => priority < limit).length };
}

export function isDownloading(): boolean {
  return running > 0;
}

function startWaiting(): void {
  while (running < AT_ONCE) {
    const first = waiting
      .filter(({ priority }) => priority < limit)
      .reduce<Waiting | undefined>(
        (best, each) => (best && best.priority <= each.priority ? best : each),
        undefined,
      );
    if (!first) return;
    waiting.splice(waiting.indexOf(first), 1);
    running++;
    first.start();
  }
}
