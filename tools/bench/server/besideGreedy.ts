import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { ITEM_KIND, ON_MAP } from '#rules/map';
import { GameServer } from '#server/core/GameServer';
import { tableRows } from '#server/core/tables';
import { openedAreas } from '#server/gardens/areas';
import { addItem, home } from '#server/gardens/homeData';
import { toBuild } from '#server/home';
import { Ground } from '#server/playthrough/Ground';
import { ServerProcess } from '../../../tests/ServerProcess';
import { LIMIT_MS, measureReplies, processorMs } from './crowd';
import { GREEDY_CLIENTS } from './greeds';
import { enter, FIRST_UID, makeWorld } from './people';

const CLIENT = fileURLToPath(new URL('./greedy.ts', import.meta.url));
const PLAYERS = 20;
const QUESTIONS = 100;
/** Number of measurements. Other programs on the machine disturb most of them, so only the best one counts. */
const WINDOWS = 16;

const decoration = tableRows('manageBuildingId').find(
  ({ type, blockPosArr }) => type === ITEM_KIND.DECORATION && blockPosArr.length === 1,
)!.buildingId;

/** Unlocks all areas of a player's garden, and fills every free place with a decoration. */
async function fillGarden(data: string, uid: number): Promise<void> {
  const server = await GameServer.start({ data });
  const { world } = server;
  world.runTransaction(() => {
    const player = world.player(uid);
    const areas = openedAreas(player);
    areas.push(...tableRows('extensionBase').map(({ areaID }) => areaID));
    const standing = home(player).items.filter(({ whereIs }) => whereIs === ON_MAP);
    const ground = new Ground(
      standing.map((item) => toBuild(player, item)),
      areas,
    );
    for (let place = ground.take(decoration); place; place = ground.take(decoration))
      addItem(player, decoration, { whereIs: ON_MAP, row: place.x, col: place.y });
  });
  await server.stop();
}

/** Measures the longest wait for a small request, while another client puts as much load on the server as it can. */
export async function measureBesideGreedy(): Promise<string[]> {
  const data = mkdtempSync(join(tmpdir(), 'greedy-'));
  const faults: string[] = [];
  const tokens = await makeWorld(data, PLAYERS);
  await fillGarden(data, FIRST_UID);
  const server = await ServerProcess.start(['--data', data]);
  try {
    const { port } = server;
    const asker = await enter(port, tokens[1], 1);
    for (const greed of Object.keys(GREEDY_CLIENTS)) {
      const client = fork(CLIENT);
      await once(client, 'message');
      client.send({ greed, port, uid: FIRST_UID, token: tokens[0], guest: tokens[2], decoration });
      const before = processorMs(server);
      const longest: number[] = [];
      for (let window = 0; window < WINDOWS; window++)
        longest.push((await measureReplies(asker, QUESTIONS)).at(-1)!);
      const [ran, waited] = processorMs(server).map((ms, each) => ms - before[each]);
      client.kill();
      const wait = Math.min(...longest);
      console.log(`Beside a client that ${greed}, others wait ${wait.toFixed(1)} ms at most`);
      if (wait <= LIMIT_MS) continue;
      if (waited > ran) console.log('  The machine is too busy for a fair result: this one does not count.');
      else faults.push(`Beside a client that ${greed}, nobody may wait over ${LIMIT_MS} ms.`);
    }
  } finally {
    await server.kill();
    rmSync(data, { recursive: true });
  }
  return faults;
}
