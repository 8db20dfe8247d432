// Measures how long replies take: with 200 players in a small and in a large world, with few and with many players on
// one map, and beside a client that sends as much as it can. Each server is a separate process with a saved world.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { ServerProcess } from '../../tests/ServerProcess';
import type { TestClient } from '../../tests/TestClient';
import { measureBesideGreedy } from './server/besideGreedy';
import { measureCrowds } from './server/crowd';
import { enter, FIRST_UID, makeWorld, visit } from './server/people';

const [SMALL, LARGE] = [200, 2000];
const PLAYING = 200;
const PAUSE_MS = 1000 / 3;
/**
 * Number of measurements of each world. The two worlds are measured alternately, so that other programs on the machine
 * affect both alike.
 */
const TURNS = 10;
const REQUESTS_PER_TURN = 6;
const LIMIT = 2;

/** Usual requests of players. Some of them save data to the disk. */
const REQUESTS: ((client: TestClient, uid: number, step: number) => Promise<unknown>)[] = [
  (client, _, step) => client.get('set_client_common_data', { datas: [{ id: 1, value: step }] }),
  (client) => client.get('get_user_info'),
  (client, uid) => client.get('search_friend', { friendNick: `园丁${uid + 1}` }),
  (client, _, step) => client.get('advance_new_player_guide', { guideMainStep: 99, guideSubStep: step }),
  (client) => client.get('get_friend_list'),
  (client) => client.get('get_recommend_friend'),
  // The server refuses this for players who are not the chief of their family.
  (client, _, step) => client.ask('change_family_info', { content: `第${step}天` }),
  (client) => client.get('get_mail_info'),
  visit,
];

/** Each client sends three requests a second, without waiting for replies. Returns the time of each reply. */
async function play(clients: readonly TestClient[], turn: number): Promise<number[]> {
  const ask = async (index: number, step: number, wait: number) => {
    await sleep(wait);
    const start = performance.now();
    await REQUESTS[(index + step) % REQUESTS.length](clients[index], FIRST_UID + index, step);
    return performance.now() - start;
  };
  const asked = clients.flatMap((_, index) =>
    Array.from({ length: REQUESTS_PER_TURN }, (_, nth) =>
      ask(index, turn * REQUESTS_PER_TURN + nth, (nth + index / clients.length) * PAUSE_MS),
    ),
  );
  return Promise.all(asked);
}

async function measureWorlds(): Promise<string[]> {
  const folder = mkdtempSync(join(tmpdir(), 'worlds-'));
  const worlds: { size: number; server: ServerProcess; clients: TestClient[]; times: number[] }[] = [];
  try {
    for (const size of [SMALL, LARGE]) {
      const data = join(folder, String(size));
      const tokens = await makeWorld(data, size);
      const server = await ServerProcess.start(['--data', data]);
      const clients: TestClient[] = [];
      worlds.push({ size, server, clients, times: [] });
      for (const [index, token] of tokens.slice(0, PLAYING).entries()) {
        clients.push(await enter(server.port, token, index));
        await visit(clients[index], FIRST_UID + index);
      }
      await play(clients, 0);
    }
    for (let turn = 1; turn <= TURNS; turn++)
      for (const { clients, times } of worlds) times.push(...(await play(clients, turn)));
  } finally {
    for (const { server } of worlds) await server.kill();
    rmSync(folder, { recursive: true });
  }

  const [small, large] = worlds.map(({ size, times }) => {
    times.sort((a, b) => a - b);
    const [median, p99] = [0.5, 0.99].map((share) => times[Math.floor(times.length * share)]);
    console.log(
      `${size} players, ${times.length} replies: median ${median.toFixed(1)} ms, p99 ${p99.toFixed(1)} ms`,
    );
    return p99;
  });
  console.log(`In the large world p99 is ${(large / small).toFixed(2)} times that in the small one`);
  return large > small * LIMIT
    ? [`p99 in the large world may be at most ${LIMIT} times that in the small one.`]
    : [];
}

export default async (): Promise<string[]> => [
  ...(await measureWorlds()),
  ...(await measureCrowds()),
  ...(await measureBesideGreedy()),
];
