/*
 * Plays private chats between player 1 and simulated neighbours, and checks the answers, the
 * limits on sending and what the conversations keep. Messages go in through the chat handlers or
 * sendPrivateMessage and are read back with conversationWith. The tests share one world and
 * player, so lines, the setting about strangers and the time carry over from one test to the next.
 */
import { afterEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import chat, { conversationWith, sendPrivateMessage } from './chat';
import clothes from './clothes';
import friends from './friends';
import neighbours from './neighbours';
import { FIRST_FRIENDS } from './neighbours/profiles';
import neighbourTalk from './neighbourTalk';

/**
 * One of NEIGHBOURS but not of FIRST_FRIENDS, so it is simulated and yet no friend from the start.
 */
const STRANGER = 990005;
const HELLO = { chatType: 4, special: 0, content: '你好' };
const world = worldOf([account, chat, clothes, friends, neighbours, neighbourTalk]);
const player = world.playerOrNew(1);
const { send_chat_msg: send, receive_private_chat_info: bar } = chat.handlers!;

const heardFrom = (uid: number) =>
  conversationWith(world, player, uid).lines.filter(({ sendUid }) => sendUid === uid);

function write(recvUid: number, content: string): void {
  send!(
    world,
    player,
    new pb.cs_send_chat_msg({ msg: new pb.chat_msg_t({ chatType: 4, recvUid, content }) }),
  );
}

afterEach(() => world.clock.stop());

test('a neighbour answers the topic of the last message, and strangers do not answer a player who refuses them', () => {
  const [friendUid] = FIRST_FRIENDS;
  write(friendUid, '在吗');
  world.clock.advance(4);
  write(friendUid, '谢谢你的种子');
  world.clock.advance(4);
  // An answer takes 6 seconds. The first timer fires at second 6, finds a newer message in the
  // last line and gives up; the second is due at second 10, and this is second 8.
  expect(heardFrom(friendUid)).toEqual([]);
  world.clock.advance(60);
  expect(heardFrom(friendUid).map(({ content }) => content)).toEqual([expect.stringMatching(/客气/)]);
  expect(conversationWith(world, player, friendUid).unread).toBe(1);

  bar!(world, player, new pb.cs_receive_private_chat_info({ flag: 0 }));
  write(STRANGER, '你好');
  world.clock.advance(60);
  expect(heardFrom(STRANGER)).toEqual([]);
});

test('changing the channel avoids the wait between messages, but not the limits on their number, line breaks and length', () => {
  let said = 0;
  const speakOn = () => {
    for (; said < 100; said++) {
      const msg = { chatType: said % 2 ? 4 : 2, recvUid: STRANGER, content: '你好' };
      send!(world, player, new pb.cs_send_chat_msg({ msg: new pb.chat_msg_t(msg) }));
    }
  };
  world.clock.advance(60);
  expect(speakOn).toThrow();
  // The first throw leaves the loop before said++ runs, so 60 means that messages 0 to 59 were
  // accepted and the next one was refused.
  expect(said).toBe(60);
  world.clock.advance(60);
  write(STRANGER, `你${'\n'.repeat(40)}好\u202e`);
  expect(conversationWith(world, player, STRANGER).lines.at(-1)!.content).toBe('你好');
  world.clock.advance(60);
  // An emoji counts as one character, as in the client's text field.
  expect([51, 50].map((length) => refusal(() => write(STRANGER, '🌸'.repeat(length))))).toEqual([1210002, 0]);
});

test('after a stall, messages that were sent two seconds apart are all accepted, and each only once', () => {
  world.clock.advance(60);
  const { now } = world.clock;
  const arrive = (second: number) => {
    const msg = new pb.chat_msg_t({ ...HELLO, recvUid: STRANGER, sendTime: now + second });
    send!(world, player, new pb.cs_send_chat_msg({ msg }));
  };
  const before = conversationWith(world, player, STRANGER).lines.length;
  // The clock stands still and only the send times differ. The second 0, 2 and 4 repeat times that
  // have already arrived, so three of the six messages are added.
  for (const second of [0, 2, 4, 0, 2, 4]) arrive(second);
  expect(conversationWith(world, player, STRANGER).lines).toHaveLength(before + 3);
  expect(refusal(() => arrive(5))).toBe(1210005);
});

test('messages from many strangers do not delete the chat with a friend', () => {
  const [friendUid] = FIRST_FRIENDS;
  bar!(world, player, new pb.cs_receive_private_chat_info({ flag: 1 }));
  world.clock.advance(60);
  write(friendUid, '晚安');
  world.clock.advance(60);
  for (let uid = 2000; uid < 2150; uid++) {
    sendPrivateMessage(world, world.playerOrNew(uid), player, HELLO);
    world.clock.advance(1);
  }
  expect(heardFrom(friendUid)).not.toEqual([]);
  expect(heardFrom(2149)).toHaveLength(1);
  // This chat had to make room for later ones, although the friend's chat is older still.
  expect(heardFrom(2001)).toEqual([]);
});
