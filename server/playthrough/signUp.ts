/*
 * Creates the account over HTTP and the role over the game connection. The sid from the first
 * reply is needed for the second request, whose token then opens the client that sets the name and
 * the looks. The player is returned only after its bag has been loaded.
 */
import { TestClient } from '../../tests/TestClient';
import type { GameServer } from '../core/GameServer';
import { row } from '../core/tables';
import { ScriptedPlayer } from './ScriptedPlayer';

const ACCOUNT = 4700;

/** Makes an account and its role, as the login and role creation screens do. */
export async function signUp({ port, world }: GameServer, sex: number): Promise<ScriptedPlayer> {
  const post = async (path: string, fields: Record<string, string>): Promise<any> => {
    const body = new URLSearchParams(fields);
    return (await fetch(`http://127.0.0.1:${port}${path}`, { method: 'POST', body })).json();
  };
  const { data } = await post('/UserIdentity/authenticate', { account: String(ACCOUNT), passwd: 'daisies' });
  const { body } = await post('/login/velmora', { sid: data.sid });
  const client = await TestClient.enter(port, body.token);
  // Each of these columns is a list, and the role gets the first entry of each.
  const { eyebrow, eye, mouth } = row('newPlayer', sex)!;
  await client.get('set_user_name', { uname: '小园丁' });
  await client.get('create_role_set_attrs', { sex, eyebrow: eyebrow[0], eye: eye[0], mouth: mouth[0] });
  const me = new ScriptedPlayer(client, world.clock, ACCOUNT, sex);
  await me.loadBag();
  return me;
}
