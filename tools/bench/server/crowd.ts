import { type ChildProcess, fork } from 'node:child_process';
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
const ASK_EVERY_MS = 5;
const QUESTIONS = 400;
/** What else the machine does spoils most of them, so the best one counts. The crowds take turns. */
const WINDOWS = 15;
const LIMIT_MS = 50;
/** Where even few have to wait, the machine is to blame: then the crowd may take so many times as long. */
const LIMIT = 5;

interface Place {
  size: number;
  server: ServerProcess;
  walkers: ChildProcess;
  /** One more player there. */
  caller: Caller;
  /** How long all but the slowest hundredth of the small requests took at most, in each window. */
  windows: number[];
}

/** For how many milliseconds the server's one thread has had a processor, which only Linux tells. */
function busyMs({ pid }: ServerProcess): number {
  try {
    return Number.parseInt(readFileSync(`/proc/${pid}/schedstat`, 'utf8'), 10) / 1e6;
  } catch {
    return Number.NaN;
  }
}

/** Asks on, whether the last reply has come or not. */
async function slowestReply(caller: Caller): Promise<number> {
  const ask = async (wait: number) => {
    await sleep(wait);
    const start = performance.now();
    await caller.get('get_client_common_data', { ids: [1] });
    return performance.now() - start;
  };
  const times = await Promise.all(Array.from({ length: QUESTIONS }, (_, index) => ask(index * ASK_EVERY_MS)));
  return times.sort((a, b) => a - b)[Math.floor(QUESTIONS * 0.99)];
}

/** Puts a crowd of that size, and one more player, on the same map. */
async function gather(size: number, data: string, places: Place[]): Promise<void> {
  const tokens = await makeWorld(data, size + 10);
  const server = await ServerProcess.start(['--data', data]);
  const { port } = server;
  const walkers = fork(WALKERS);
  const caller = await enter(port, tokens[size], size);
  places.push({ size, server, walkers, caller, windows: [] });
  walkers.send({ port, tokens: tokens.slice(0, size), host: FIRST_UID } satisfies Crowd);
  await once(walkers, 'message');
  await visit(caller, FIRST_UID);
}

/** How long a player's small requests take among few and among many people on one map, who walk and chat. */
export async function measureCrowds(sizes = [FEW, MANY]): Promise<string[]> {
  const folder = mkdtempSync(join(tmpdir(), 'crowds-'));
  const places: Place[] = [];
  try {
    for (const size of sizes) await gather(size, join(folder, String(size)), places);
    const countsOf = ({ caller, server }: Place) => [caller.pushed.length, busyMs(server)];
    const [start, before] = [performance.now(), places.map(countsOf)];
    for (let window = 0; window < WINDOWS; window++)
      for (const { windows, caller } of places) windows.push(await slowestReply(caller));
    const seconds = (performance.now() - start) / 1000;
    for (const [index, place] of places.entries()) {
      const [notices, busy] = countsOf(place).map((count, each) => (count - before[index][each]) / seconds);
      const { size, windows } = place;
      windows.sort((a, b) => a - b);
      console.log(
        `${size} people on one map, who hear ${notices.toFixed()} notices a second: ` +
          `p99 ${windows[0].toFixed(1)} ms at best and ${windows[WINDOWS >> 1].toFixed(1)} ms mostly, ` +
          `${(busy / 10).toFixed(1)} % of a core, ${(busy / 10 / size).toFixed(3)} % for each`,
      );
    }
  } finally {
    for (const { walkers, server } of places) {
      walkers.kill();
      await server.kill();
    }
    rmSync(folder, { recursive: true });
  }
  const [few, many] = places.map(({ windows }) => windows[0]);
  return many > Math.max(LIMIT_MS, few * LIMIT)
    ? [`Among ${MANY} people on one map p99 may be at most ${LIMIT_MS} ms.`]
    : [];
}
