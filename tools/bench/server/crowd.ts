import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import type { Caller } from '../../../tests/Caller';
import { ServerProcess } from '../../../tests/ServerProcess';
import { enter, FIRST_UID, makeWorld, visit } from './people';
import type { Crowd } from './walkers';

const WALKERS = fileURLToPath(new URL('./walkers.ts', import.meta.url));
const [FEW, MANY] = [30, 550];
const ASK_EVERY_MS = 10;
const WINDOW_MS = 5000;
/** What else the machine does is seen in most of them, so the best one counts. */
const WINDOWS = 6;
const LIMIT_MS = 50;

/** For how many milliseconds the server's one thread has had a processor, which only Linux tells. */
function busyMs({ pid }: ServerProcess): number {
  try {
    return Number.parseInt(readFileSync(`/proc/${pid}/schedstat`, 'utf8'), 10) / 1e6;
  } catch {
    return Number.NaN;
  }
}

/** Asks on, whether the last reply has come or not. Gives how long all but the slowest hundredth took at most. */
async function slowestReply(caller: Caller): Promise<number> {
  const ask = async (wait: number) => {
    await sleep(wait);
    const start = performance.now();
    await caller.get('get_client_common_data', { ids: [1] });
    return performance.now() - start;
  };
  const times = await Promise.all(
    Array.from({ length: WINDOW_MS / ASK_EVERY_MS }, (_, index) => ask(index * ASK_EVERY_MS)),
  );
  return times.sort((a, b) => a - b)[Math.floor(times.length * 0.99)];
}

/** How long one more player's small requests take while a crowd of that size is on the same map. */
export async function measure(size: number): Promise<number> {
  const data = mkdtempSync(join(tmpdir(), 'crowd-'));
  const walkers = fork(WALKERS);
  let server: ServerProcess | undefined;
  try {
    const tokens = await makeWorld(data, size + 10);
    server = await ServerProcess.start(['--data', data]);
    const { port } = server;
    const caller = await enter(port, tokens[size], size);
    walkers.send({ port, tokens: tokens.slice(0, size), host: FIRST_UID } satisfies Crowd);
    await once(walkers, 'message');
    await visit(caller, FIRST_UID);
    const windows: number[] = [];
    const [heard, busy, start] = [caller.pushed.length, busyMs(server), performance.now()];
    for (let window = 0; window < WINDOWS; window++) windows.push(await slowestReply(caller));
    const seconds = (performance.now() - start) / 1000;
    const notices = Math.round((caller.pushed.length - heard) / seconds);
    const share = (busyMs(server) - busy) / seconds / 10;
    const best = Math.min(...windows);
    console.log(
      `${size} people on one map: p99 ${best.toFixed(1)} ms (all windows: ${windows.map((ms) => ms.toFixed()).join(', ')}), ` +
        `${notices} notices a second for each, ${share.toFixed(1)} % of a core, ${(share / size).toFixed(3)} % for each`,
    );
    return best;
  } finally {
    walkers.kill();
    await server?.kill();
    rmSync(data, { recursive: true });
  }
}

export async function measureCrowds(): Promise<string[]> {
  await measure(FEW);
  const slowest = await measure(MANY);
  return slowest > LIMIT_MS ? [`Among ${MANY} people on one map p99 may be at most ${LIMIT_MS} ms.`] : [];
}
