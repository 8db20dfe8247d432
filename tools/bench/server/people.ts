import { pb } from '#pb';
import { HOME_MAP, MAP_TYPE } from '#rules/map';
import { ENTRANCES } from '#rules/serverStatus';
import account from '#server/account';
import { GameServer } from '#server/core/GameServer';
import { addMember as joinFamily, newFamily, nextFamilyId, register } from '#server/family/register';
import { TestClient } from '../../../tests/TestClient';

export const FIRST_UID = 200001;
const FAMILY_SIZE = 10;

/** Creates a saved world with players who all belong to families. Returns their login tokens. */
export async function makeWorld(data: string, size: number): Promise<string[]> {
  const server = await GameServer.start({ data });
  const { world } = server;
  const tokens: string[] = [];
  world.runTransaction(() => {
    for (let chief = FIRST_UID; chief < FIRST_UID + size; chief += FAMILY_SIZE) {
      const look = { name: String(chief), declaration: '', badgeType: 1002, badgeBase: 2003 };
      const family = newFamily(nextFamilyId(world), chief, look);
      register(world, family);
      for (let uid = chief; uid < chief + FAMILY_SIZE; uid++) {
        const player = world.playerOrNew(uid);
        if (uid !== chief) joinFamily(world, player, family);
        account.handlers!.get_user_info!(world, player, new pb.cs_get_user_info());
        tokens.push(world.sessions.open(uid));
      }
    }
  });
  await server.stop();
  return tokens;
}

/**
 * Signs a player in. The players are spread over all entrances (the entries of the server list), since a single one
 * does not have room for all.
 */
export const enter = (port: number, token: string, index: number) =>
  TestClient.enter(port, token, ENTRANCES[index % ENTRANCES.length]);

export const visit = (client: TestClient, owner: number) =>
  client.get('enter_map', { type: MAP_TYPE.HOME, mapId: HOME_MAP, mapData: String(owner) });
