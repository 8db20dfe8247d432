import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { ServerProcess } from '../../../tests/ServerProcess';
import type { TestClient } from '../../../tests/TestClient';
import { enter, FIRST_UID, makeWorld, visit } from './people';
import type { Crowd } from './walkers';

const WALKERS = fileURLToPath(new URL('./walkers.ts', import.meta.url));
const [FEW, MANY] = [30, 550];
const ASK_EVERY_MS = 5;
const QUESTIONS = 400;
/** Number of measurements. Other programs on the machine disturb most of them, so only the best one counts. */
const WINDOWS = 15;
export const LIMIT_MS = 50;
/** Limit on the processor time of the server, in per cent of a core. */
const LIMIT_BUSY = 50;

interface CrowdedServer {
  size: number;
  server: ServerProcess;
  walkers: ChildProcess;
  /** Another player on the same map, whose requests are measured. */
  client: TestClient;
  /** The reply time that 99 % of the requests stay below (p99), for each measurement. */
  p99Times: number[];
}

/** Returns for how many milliseconds the server's thread has run, and has waited for a processor. Needs Linux. */
export function processorMs({ pid }: ServerProcess): number[] {
  try {
    const [had, waited] = readFileSync(`/proc/${pid}/schedstat`, 'utf8').split(' ');
    return [Number(had) / 1e6, Number(waited) / 1e6];
  } catch {
    return [Number.NaN, Number.NaN];
  }
}

/** Sends many requests at a fixed rate, without waiting for replies. Returns the time of each reply, sorted. */
export async function measureReplies(client: TestClient, questions: number): Promise<number[]> {
  const ask = async (wait: number) => {
    await sleep(wait);
    const start = performance.now();
    await client.get('get_client_common_data', { ids: [1] });
    return performance.now() - start;
  };
  const times = await Promise.all(Array.from({ length: questions }, (_, index) => ask(index * ASK_EVERY_MS)));
  return times.sort((a, b) => a - b);
}

/** Starts a server with a crowd of this size and one more player on the same map. */
async function startCrowd(size: number, data: string, servers: CrowdedServer[]): Promise<void> {
  const tokens = await makeWorld(data, size + 10);
  const server = await ServerProcess.start(['--data', data]);
  const { port } = server;
  const walkers = fork(WALKERS);
  const client = await enter(port, tokens[size], size);
  servers.push({ size, server, walkers, client, p99Times: [] });
  walkers.send({ port, tokens: tokens.slice(0, size), host: FIRST_UID } satisfies Crowd);
  await once(walkers, 'message');
  await visit(client, FIRST_UID);
}

/** Measures how long a player's small requests take while few and while many others walk and chat on the same map. */
export async function measureCrowds(sizes = [FEW, MANY]): Promise<string[]> {
  const folder = mkdtempSync(join(tmpdir(), 'crowds-'));
  const servers: CrowdedServer[] = [];
  try {
    for (const size of sizes) await startCrowd(size, join(folder, String(size)), servers);
    const countsOf = ({ client, server }: CrowdedServer) => [client.pushed.length, ...processorMs(server)];
    const [start, before] = [performance.now(), servers.map(countsOf)];
    for (let window = 0; window < WINDOWS; window++)
      for (const { p99Times, client } of servers)
        p99Times.push((await measureReplies(client, QUESTIONS))[Math.floor(QUESTIONS * 0.99)]);
    const seconds = (performance.now() - start) / 1000;
    return servers.flatMap((server, index) => {
      const rates = countsOf(server).map((count, each) => (count - before[index][each]) / seconds);
      return judge(server, rates);
    });
  } finally {
    for (const { walkers, server } of servers) {
      walkers.kill();
      await server.kill();
    }
    rmSync(folder, { recursive: true });
  }
}

/**
 * Prints the results, and returns an error message for each result that is beyond its limit. The second parameter
 * contains rates per second: messages that each player received, milliseconds that the server ran, and milliseconds
 * that it waited for a processor.
 */
function judge({ size, p99Times }: CrowdedServer, [notices, ran, waited]: number[]): string[] {
  p99Times.sort((a, b) => a - b);
  const [best, usual] = [p99Times[0], p99Times[WINDOWS >> 1]];
  const busy = ran / 10;
  console.log(
    `${size} people on one map, who get ${notices.toFixed()} notices a second: ` +
      `p99 ${best.toFixed(1)} ms at best and ${usual.toFixed(1)} ms mostly, ` +
      `${busy.toFixed(1)} % of a core, ${(busy / size).toFixed(3)} % for each`,
  );
  const isKeptWaiting = waited > ran;
  if (isKeptWaiting) console.log('  The machine is too busy for a fair result: p99 does not count.');
  return [
    ...(busy > LIMIT_BUSY ? [`${size} people on one map may take at most ${LIMIT_BUSY} % of a core.`] : []),
    ...(best > LIMIT_MS && !isKeptWaiting
      ? [`Among ${size} people on one map p99 may be at most ${LIMIT_MS} ms.`]
      : []),
  ];
}
