import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';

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

/** The workers who share a queue. */
interface Crew {
  readonly most: number;
  readonly waiting: Job[];
  readonly idle: Worker[];
  /** Those who still read the drawings. */
  readonly starting: Set<Worker>;
  workers: number;
  hiring?: NodeJS.Timeout;
}

const crewOf = (most: number): Crew => ({ most, waiting: [], idle: [], starting: new Set(), workers: 0 });
const painters = crewOf(availableParallelism() >= 8 ? 4 : 2);
/** A piece of music takes seconds, for which no picture should wait. */
const musicians = crewOf(1);
const isSound = (path: string) => /\.(mp3|ogg)$/.test(path);

const drawing = new Map<string, Promise<Buffer | null>>();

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
    const crew = isSound(path) ? musicians : painters;
    if (crew.waiting.length >= MOST_WAITING) return Promise.resolve(null);
    content = new Promise((done) => crew.waiting.push({ path, done }));
    drawing.set(path, content);
    void content.then(() => drawing.delete(path));
    next(crew);
  }
  return content;
}

/**
 * Makes what players see and hear before anybody asks, the newcomer's first minutes first: one thing after the other,
 * so that whoever does ask has the next turn.
 */
export async function paintAhead(): Promise<void> {
  const list = await picture('ahead.json');
  const paths: string[] = JSON.parse(String(list ?? '[]'));
  const inTurn = async (some: string[]) => {
    for (const path of some) await picture(path);
  };
  await Promise.all([inTurn(paths.filter((path) => !isSound(path))), inTurn(paths.filter(isSound))]);
}

function next(crew: Crew): void {
  const { waiting, idle, starting, most } = crew;
  if (waiting.length > 0)
    (idle.pop() ?? (crew.workers === 0 ? new Worker(crew) : undefined))?.start(waiting.shift()!);
  if (waiting.length > 0 && starting.size === 0 && crew.workers < most) {
    crew.hiring ??= setTimeout(() => {
      new Worker(crew).start(waiting.shift()!);
      next(crew);
    }, HIRE_AFTER_MS);
  } else {
    clearTimeout(crew.hiring);
    crew.hiring = undefined;
  }
}

/** One drawing process, busy with one picture at a time. */
class Worker {
  private job?: Job;
  private readonly process: ChildProcess;

  constructor(crew: Crew) {
    const { idle, starting } = crew;
    crew.workers++;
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
      next(crew);
    });
    this.process.on('exit', () => {
      crew.workers--;
      starting.delete(this);
      if (idle.includes(this)) idle.splice(idle.indexOf(this), 1);
      const lost = this.job;
      this.job = undefined;
      if (lost) void this.replace(lost);
      next(crew);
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
