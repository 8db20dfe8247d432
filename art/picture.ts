import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';

/** About what a worker takes to start. Pictures that were painted before never keep a queue for that long. */
const HIRE_AFTER_MS = 2000;
/**
 * Some made-up path may lead to a picture without end, and nobody else would get theirs. It is far more than any takes
 * with the start of a worker, which lasts over a minute on a busy machine.
 */
const LONGEST_MS = 600_000;
/** Painting leaves memory behind; a worker that holds this much gives way to a new one. */
const ENOUGH_BYTES = 700_000_000;

/** What a worker is asked for. */
export interface Wish {
  path: string;
  /** Nobody waits for it, so a picture is packed as well as can be. */
  patient: boolean;
}

/** A worker's answer. */
export interface Made {
  content: Uint8Array | null;
  /** The bytes that it holds. */
  memory: number;
}

interface Job extends Wish {
  done(content: Buffer | null): void;
}

/** No rule knows this path, so it gets what all unknown paths get. */
const FRIENDLY = 'friendly.png';

const MOST_WORKERS = availableParallelism() >= 8 ? 4 : 2;
const waiting: Job[] = [];
const idle: Worker[] = [];
/** Those who still read the drawings. */
const starting = new Set<Worker>();
let workers = 0;
/** Counts how often the drawings have changed. */
let edition = 0;
let hiring: NodeJS.Timeout | undefined;

const drawing = new Map<string, Promise<Buffer | null>>();

/** No path of the client comes near it; a long one takes long to draw. */
const LONGEST_PATH = 160;
const MADE = /\.(png|jpg|atlas|sk|mp3|ogg|woff2)$|^unpack\.json$|^res\/(json|map)\/.+\.json$/;

/** Whether a path may be made here: pictures, atlases, skeletons, sounds, fonts, and lists that follow from them. */
export function isDrawn(path: string): boolean {
  return path.length <= LONGEST_PATH && MADE.test(path);
}

/** What a path holds, for a picture its WebP. Every path has a picture; null only when a worker failed at it. */
export function picture(path: string, patient = false): Promise<Buffer | null> {
  let content = drawing.get(path);
  if (!content) {
    content = new Promise((done) => waiting.push({ path, patient, done }));
    drawing.set(path, content);
    void content.then(() => drawing.delete(path));
    next();
  }
  return content;
}

/**
 * Makes what players see before anybody asks, the newcomer's first minutes first, and then packs it as well as can be:
 * one thing after the other, so that whoever does ask has the next turn.
 */
export async function paintAhead(): Promise<void> {
  const paths: string[] = JSON.parse(String((await picture('ahead.json')) ?? '[]'));
  for (const patient of [false, true]) for (const path of paths) await picture(path, patient);
}

/** What is asked for from now on follows the drawings as they stand now. */
export function drawAnew(): void {
  edition++;
  for (const worker of idle.splice(0)) worker.leave();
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
  private limit?: NodeJS.Timeout;
  private readonly edition = edition;
  private readonly process: ChildProcess;

  constructor() {
    workers++;
    starting.add(this);
    this.process = fork(fileURLToPath(new URL('./paintingProcess.ts', import.meta.url)), {
      cwd: fileURLToPath(new URL('../', import.meta.url)),
      execArgv: ['--import', 'tsx'],
      serialization: 'advanced',
    });
    this.process.on('message', ({ content, memory }: Made) => {
      starting.delete(this);
      this.finish(content && Buffer.from(content));
      if (memory > ENOUGH_BYTES || this.edition !== edition) this.leave();
      else idle.push(this);
      next();
    });
    this.process.on('exit', () => {
      clearTimeout(this.limit);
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
    this.limit = setTimeout(() => this.process.kill('SIGKILL'), LONGEST_MS);
    this.process.send({ path: job.path, patient: job.patient } satisfies Wish);
  }

  leave(): void {
    this.process.disconnect();
  }

  private finish(content: Buffer | null): void {
    clearTimeout(this.limit);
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
