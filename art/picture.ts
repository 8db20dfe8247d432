import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';

const MOST_WORKERS = availableParallelism() >= 8 ? 4 : 2;
/** About what a worker takes to start. Pictures that were painted before never keep a queue for that long. */
const HIRE_AFTER_MS = 2000;
/** More than many clients ask for at once; beyond it, made-up paths would only fill the memory. */
const MOST_WAITING = 5000;
/** Painting leaves memory behind; a worker that holds this much gives way to a new one. */
const ENOUGH_BYTES = 700_000_000;

interface Job {
  path: string;
  done(content: Buffer | null): void;
}

/** No rule knows this path, so it gets what all unknown paths get. */
const FRIENDLY = 'friendly.png';

const waiting: Job[] = [];
const drawing = new Map<string, Promise<Buffer | null>>();
const idle: Worker[] = [];
let workers = 0;
/** Workers that still read the drawings. */
const starting = new Set<Worker>();
let hiring: NodeJS.Timeout | undefined;

/** No path of the client comes near it; a long one takes long to draw. */
const LONGEST_PATH = 160;
const MADE = /\.(png|jpg|atlas|sk|mp3|ogg)$|^unpack\.json$|^res\/(json|map)\/.+\.json$/;

/** Whether a path may be made here: pictures, atlases, skeletons, sounds, and lists that follow from them. */
export function isDrawn(path: string): boolean {
  return path.length <= LONGEST_PATH && MADE.test(path);
}

/** What a path holds, for a picture its PNG. Every path has a picture; null only when a worker failed at it or far too many wait. */
export function picture(path: string): Promise<Buffer | null> {
  let content = drawing.get(path);
  if (!content) {
    if (waiting.length >= MOST_WAITING) return Promise.resolve(null);
    content = new Promise((done) => waiting.push({ path, done }));
    drawing.set(path, content);
    void content.then(() => drawing.delete(path));
    next();
  }
  return content;
}

/**
 * Paints what screens show before anybody asks, the newcomer's first minutes first: one picture after the other, so
 * that whoever does ask has the next turn.
 */
export async function paintAhead(): Promise<void> {
  const paths = await picture('ahead.json');
  for (const path of JSON.parse(String(paths ?? '[]'))) await picture(path);
}

function next(): void {
  if (waiting.length > 0) (idle.pop() ?? (workers === 0 ? new Worker() : undefined))?.start(waiting.shift()!);
  if (waiting.length > 0 && starting.size === 0 && workers < MOST_WORKERS) {
    hiring ??= setTimeout(() => {
      new Worker().start(waiting.shift()!);
      next();
    }, HIRE_AFTER_MS);
  } else {
    clearTimeout(hiring);
    hiring = undefined;
  }
}

/** One drawing process, busy with one picture at a time. */
class Worker {
  private job?: Job;
  private readonly process: ChildProcess;

  constructor() {
    workers++;
    starting.add(this);
    this.process = fork(fileURLToPath(new URL('./worker.ts', import.meta.url)), {
      cwd: fileURLToPath(new URL('../', import.meta.url)),
      execArgv: ['--import', 'tsx'],
      serialization: 'advanced',
    });
    this.process.on('message', ({ content, memory }: { content: Uint8Array | null; memory: number }) => {
      starting.delete(this);
      this.finish(content && Buffer.from(content));
      if (memory > ENOUGH_BYTES) this.process.disconnect();
      else idle.push(this);
      next();
    });
    this.process.on('exit', () => {
      workers--;
      starting.delete(this);
      if (idle.includes(this)) idle.splice(idle.indexOf(this), 1);
      const lost = this.job;
      this.job = undefined;
      if (lost) void this.replace(lost);
      next();
    });
  }

  start(job: Job): void {
    this.job = job;
    this.hold();
    this.process.send(job.path);
  }

  private finish(content: Buffer | null): void {
    this.release();
    this.job?.done(content);
    this.job = undefined;
  }

  /** A picture that ended the process is not tried again: a friendly one takes its place. */
  private async replace({ path, done }: Job): Promise<void> {
    console.error(`${path} ended the process that drew it.`);
    done(path.endsWith('.png') && path !== FRIENDLY ? await picture(FRIENDLY) : null);
  }

  /** Only work under way keeps the server's process alive, never a worker that waits. */
  private hold(): void {
    this.process.ref();
    this.process.channel?.ref();
  }

  private release(): void {
    this.process.unref();
    this.process.channel?.unref();
  }
}
