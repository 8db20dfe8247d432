// Simulates a crowd in a separate process. All its players are on the same map, and walk and chat as often as real
// players.
import { setTimeout as sleep } from 'node:timers/promises';
import { ChatType } from '#rules/chat';
import type { TestClient } from '../../../tests/TestClient';
import { enter, visit } from './people';

export interface Crowd {
  port: number;
  tokens: string[];
  /** The player whose home they all visit. */
  host: number;
}

const WALK_MS = 2500;
/** One in this many steps is a chat message instead of a movement. */
const STEPS_PER_MESSAGE = 12;

async function walkAndChat(client: TestClient): Promise<never> {
  // Received messages are not decoded. That would take more processor time than the server itself.
  client.socket.removeAllListeners('message');
  await sleep(Math.random() * WALK_MS);
  for (let step = Math.floor(Math.random() * STEPS_PER_MESSAGE); ; step++) {
    if (step % STEPS_PER_MESSAGE === 0)
      client.tell('send_chat_msg', { msg: { chatType: ChatType.LOCAL, content: '今天的花开得真好呀！' } });
    else client.tell('move_in_map', { pos: { x: Math.random() * 2000, y: Math.random() * 1000 } });
    await sleep(WALK_MS * (0.5 + Math.random()));
  }
}

process.on('message', async ({ port, tokens, host }: Crowd) => {
  for (const [index, token] of tokens.entries()) {
    const client = await enter(port, token, index);
    await visit(client, host);
    void walkAndChat(client);
  }
  process.send!('ready');
});

process.on('disconnect', () => process.exit());
