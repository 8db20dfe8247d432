import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import { report } from '../base/report';

/**
 * Another worker starts if a request waits this long, which is about the time that the start takes. Pictures in the
 * cache never cause such a wait.
 */
const START_WORKER_AFTER_MS = 2000;
/**
 * Time limit for one picture, since a made-up path could cause a drawing that never ends and blocks the worker. Real
 * pictures take far less, even with the start of a worker, which lasts over a minute on a busy machine.
 */
const LONGEST_MS = 600_000;
/** Painting leaks memory. A worker that uses this much ends, and a new one replaces it. */
const MAX_WORKER_BYTES = 700_000_000;

/** A request to a worker. */
export interface PaintRequest {
  path: string;
  /** Set if nobody waits for the picture. It is then compressed as well as possible. */
  patient: boolean;
}

/** A worker's answer. */
export interface PaintReply {
  content: Uint8Array | null;
  /** The error, if the file could not be made. */
  fault?: unknown;
  /** Memory that the worker's process uses, in bytes. */
  memory: number;
}

interface Job extends PaintRequest {
  done(content: Buffer | null): void;
  fail(reason: unknown): void;
}

/** A path without a rule. It gives the picture for unknown paths. */
const FRIENDLY = 'friendly.png';

const MOST_WORKERS = availableParallelism() >= 8 ? 4 : 2;
const waiting: Job[] = [];
const idle: Worker[] = [];
/** Workers that have not replied yet, since they still load the drawings. */
const starting = new Set<Worker>();
let workers = 0;
/** Counts how often the drawings have changed. */
let drawingsVersion = 0;
let startTimer: NodeJS.Timeout | undefined;

const inProgress = new Map<string, Promise<Buffer | null>>();

/** Pictures that were sent in place of one that could not be drawn. */
const standIns = new WeakSet<Buffer>();

/** Whether this content stands in for a picture. The next request may get the right one, so browsers must not keep it. */
export const isStandIn = (content: Buffer): boolean => standIns.has(content);

/** Limit on the length of a path. The client's paths are much shorter, and a long one would take long to draw. */
const LONGEST_PATH = 160;
const PICTURE = /\.(png|jpg)$/;
const MADE = /\.(png|jpg|atlas|sk|mp3|ogg|woff2)$|^unpack\.json$|^res\/(json|map)\/.+\.json$/;

/** Whether a path belongs to a generated file: a picture, atlas, skeleton, sound, font or data file. */
export function isDrawn(path: string): boolean {
  return path.length <= LONGEST_PATH && MADE.test(path);
}

/**
 * Returns the content of a generated file, for pictures as WebP. Each picture path has a picture. Other files may not
 * exist, which gives null.
 */
export function picture(path: string, patient = false): Promise<Buffer | null> {
  let content = inProgress.get(path);
  if (!content) {
    content = new Promise((done, fail) => waiting.push({ path, patient, done, fail }));
    inProgress.set(path, content);
    const forget = () => inProgress.delete(path);
    content.then(forget, forget);
    next();
  }
  return content;
}

/**
 * Draws pictures before they are requested, beginning with a new player's first minutes. Then compresses them again, as
 * well as possible. It draws one picture at a time, so that requests of players come next.
 */
export async function paintAhead(): Promise<void> {
  try {
    const paths: string[] = JSON.parse(String(await picture('ahead.json')));
    for (const patient of [false, true]) for (const path of paths) await picture(path, patient);
  } catch (error) {
    // Missing pictures are drawn when they are requested.
    report('drawing pictures ahead', error);
  }
}

/** Makes all later requests use the changed drawings. Workers that loaded the old ones end. */
export function reloadDrawings(): void {
  drawingsVersion++;
  for (const worker of idle.splice(0)) worker.stop();
}

function next(): void {
  while (waiting.length > 0 && (idle.length > 0 || workers === 0)) assign(waiting.shift()!);
  if (waiting.length > 0 && starting.size === 0 && workers < MOST_WORKERS) {
    startTimer ??= setTimeout(() => {
      assign(waiting.shift()!);
      next();
    }, START_WORKER_AFTER_MS);
  } else {
    clearTimeout(startTimer);
    startTimer = undefined;
  }
}

function assign(job: Job): void {
  try {
    (idle.pop() ?? new Worker()).start(job);
  } catch (error) {
    reassign(job, error);
  }
}

/**
 * Handles a job whose worker could not start, for example if the system has no room for another process. Other workers
 * do the job if there are any. Otherwise the request fails.
 */
function reassign(job: Job, error: unknown): void {
  if (workers > 0) waiting.unshift(job);
  else job.fail(error);
}

/**
 * Sends a friendly picture in place of one that could not be drawn. It is not tried again, since it would probably fail
 * again. Other files have no replacement.
 */
function replace({ path, done, fail }: Job, fault: unknown): void {
  if (!PICTURE.test(path) || path === FRIENDLY) {
    fail(fault);
    return;
  }
  report(path, fault);
  picture(FRIENDLY).then((standIn) => {
    if (standIn) standIns.add(standIn);
    done(standIn);
  }, fail);
}

/** One drawing process, busy with one picture at a time. */
class Worker {
  private job?: Job;
  private limit?: NodeJS.Timeout;
  private hasEnded = false;
  private readonly drawingsVersion = drawingsVersion;
  private readonly process: ChildProcess;

  constructor() {
    this.process = fork(fileURLToPath(new URL('./paintingProcess.ts', import.meta.url)), {
      cwd: fileURLToPath(new URL('../', import.meta.url)),
      execArgv: ['--import', 'tsx'],
      serialization: 'advanced',
    });
    workers++;
    starting.add(this);
    this.process.on('message', ({ content, fault, memory }: PaintReply) => {
      if (this.hasEnded) return;
      starting.delete(this);
      this.finish(content && Buffer.from(content), fault);
      if (memory > MAX_WORKER_BYTES || this.drawingsVersion !== drawingsVersion) this.stop();
      else idle.push(this);
      next();
    });
    this.process.on('exit', () => this.end());
    // The process could not be started, or no message can be sent to it.
    this.process.on('error', (error) => {
      report('a drawing process', error);
      this.end(error);
    });
  }

  start(job: Job): void {
    this.job = job;
    this.keepServerAlive();
    this.limit = setTimeout(() => this.process.kill('SIGKILL'), LONGEST_MS);
    // A process that could not be started may have no `send`. Its `error` event follows soon.
    this.process.send?.({ path: job.path, patient: job.patient } satisfies PaintRequest);
  }

  stop(): void {
    this.process.disconnect();
  }

  private finish(content: Buffer | null, fault: unknown): void {
    clearTimeout(this.limit);
    this.allowServerExit();
    const { job } = this;
    this.job = undefined;
    if (job && fault) replace(job, fault);
    else job?.done(content);
  }

  private end(error?: Error): void {
    if (this.hasEnded) return;
    this.hasEnded = true;
    clearTimeout(this.limit);
    workers--;
    starting.delete(this);
    if (idle.includes(this)) idle.splice(idle.indexOf(this), 1);
    if (error) this.process.kill('SIGKILL');
    if (this.job && error) reassign(this.job, error);
    else if (this.job) replace(this.job, new Error('the drawing ended its process'));
    this.job = undefined;
    next();
  }

  /** Keeps the server's process alive while a picture is drawn. An idle worker does not keep it alive. */
  private keepServerAlive(): void {
    this.process.ref();
    this.process.channel?.ref();
  }

  private allowServerExit(): void {
    this.process.unref();
    this.process.channel?.unref();
  }
}
