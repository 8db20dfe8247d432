import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import { report } from '../base/report';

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
  /** Why it could not be made. */
  fault?: unknown;
  /** The bytes that it holds. */
  memory: number;
}

interface Job extends Wish {
  done(content: Buffer | null): void;
  fail(reason: unknown): void;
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

/** What a path holds, for a picture its WebP. Every path has a picture; other files may not exist, which gives null. */
export function picture(path: string, patient = false): Promise<Buffer | null> {
  let content = drawing.get(path);
  if (!content) {
    content = new Promise((done, fail) => waiting.push({ path, patient, done, fail }));
    drawing.set(path, content);
    const forget = () => drawing.delete(path);
    content.then(forget, forget);
    next();
  }
  return content;
}

/**
 * Makes what players see before anybody asks, the newcomer's first minutes first, and then packs it as well as can be:
 * one thing after the other, so that whoever does ask has the next turn.
 */
export async function paintAhead(): Promise<void> {
  try {
    const paths: string[] = JSON.parse(String(await picture('ahead.json')));
    for (const patient of [false, true]) for (const path of paths) await picture(path, patient);
  } catch (error) {
    // All of it is made when somebody asks, if it can be made then.
    report('painting ahead', error);
  }
}

/** What is asked for from now on follows the drawings as they stand now. */
export function drawAnew(): void {
  edition++;
  for (const worker of idle.splice(0)) worker.leave();
}

function next(): void {
  while (waiting.length > 0 && (idle.length > 0 || workers === 0)) handOut(waiting.shift()!);
  if (waiting.length > 0 && starting.size === 0 && workers < MOST_WORKERS) {
    hiring ??= setTimeout(() => {
      handOut(waiting.shift()!);
      next();
    }, HIRE_AFTER_MS);
  } else {
    clearTimeout(hiring);
    hiring = undefined;
  }
}

function handOut(job: Job): void {
  try {
    (idle.pop() ?? new Worker()).start(job);
  } catch (error) {
    handBack(job, error);
  }
}

/** The system may have no room for another process. Then those who paint already do it, or whoever asked hears why. */
function handBack(job: Job, error: unknown): void {
  if (workers > 0) waiting.unshift(job);
  else job.fail(error);
}

/** One drawing process, busy with one picture at a time. */
class Worker {
  private job?: Job;
  private limit?: NodeJS.Timeout;
  private hasEnded = false;
  private readonly edition = edition;
  private readonly process: ChildProcess;

  constructor() {
    this.process = fork(fileURLToPath(new URL('./paintingProcess.ts', import.meta.url)), {
      cwd: fileURLToPath(new URL('../', import.meta.url)),
      execArgv: ['--import', 'tsx'],
      serialization: 'advanced',
    });
    workers++;
    starting.add(this);
    this.process.on('message', ({ content, fault, memory }: Made) => {
      if (this.hasEnded) return;
      starting.delete(this);
      this.finish(content && Buffer.from(content), fault);
      if (memory > ENOUGH_BYTES || this.edition !== edition) this.leave();
      else idle.push(this);
      next();
    });
    this.process.on('exit', () => this.end());
    // It did not even start, or cannot be spoken to any more.
    this.process.on('error', (error) => {
      report('a painter', error);
      this.end(error);
    });
  }

  start(job: Job): void {
    this.job = job;
    this.hold();
    this.limit = setTimeout(() => this.process.kill('SIGKILL'), LONGEST_MS);
    // A process that could not be started may have no way to be told, and says so in a moment.
    this.process.send?.({ path: job.path, patient: job.patient } satisfies Wish);
  }

  leave(): void {
    this.process.disconnect();
  }

  private finish(content: Buffer | null, fault: unknown): void {
    clearTimeout(this.limit);
    this.release();
    if (fault) this.job?.fail(fault);
    else this.job?.done(content);
    this.job = undefined;
  }

  private end(error?: Error): void {
    if (this.hasEnded) return;
    this.hasEnded = true;
    clearTimeout(this.limit);
    workers--;
    starting.delete(this);
    if (idle.includes(this)) idle.splice(idle.indexOf(this), 1);
    if (error) this.process.kill('SIGKILL');
    if (this.job && error) handBack(this.job, error);
    else if (this.job) this.replace(this.job);
    this.job = undefined;
    next();
  }

  /** A picture that ended the process is not tried again: a friendly one takes its place. */
  private replace({ path, done, fail }: Job): void {
    const fault = new Error(`${path} ended the process that drew it`);
    if (!path.endsWith('.png') || path === FRIENDLY) {
      fail(fault);
      return;
    }
    report('a painter', fault);
    picture(FRIENDLY).then(done, fail);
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
