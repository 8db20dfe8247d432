import type { pb } from '#pb';
import { ChatType } from '#rules/chat';
import { conversationWith, maySendPrivateMessage, onPrivateMessage, sendPrivateMessage } from './chat';
import { KIND } from './chat/content';
import { feature } from './core/feature';
import type { Player, World } from './core/World';
import { isSimulated } from './family/simulatedFamilies';

/** Seconds that it takes to write an answer. */
const WRITING = 6;

/** Answers by the topic of the message, used in turn. The last entry matches any message. */
const ANSWERS: [about: RegExp, answers: string[]][] = [
  [/再见|拜拜|晚安|先走|下次/, ['下次见~记得常来串门呀！', '晚安，愿你梦见满园的花~']],
  [/谢/, ['不客气，邻居就该互相照应嘛~', '客气什么，下次请我喝花茶就好啦！']],
  [/你好|哈喽|嗨|早|晚上好|在吗/, ['在的在的！我刚给花浇完水，正想找人聊聊呢。', '你好呀！今天的花园好香。']],
  [/[吗呢？?]/, ['这个嘛……让我先问问精灵，它们什么都知道。', '我也在想这件事呢，你觉得呢？']],
  [/花|种|园|浇/, ['种花最要紧的是耐心，还有多和它们说说话。', '我家的百合也开了，有空来看看吧！']],
  [/精灵/, ['精灵们最爱收礼物了，送对了能高兴一整天呢。', '我家的精灵又躲进花盆里睡着了……']],
  [/(?:)/, ['嗯嗯，我在听呢~', '哈哈，和你聊天真开心！', '说得对！我去泡壶茶，咱们慢慢聊。']],
];

export function answerTo(said: string, turn: number): string {
  const [, answers] = ANSWERS.find(([about]) => about.test(said))!;
  return answers[turn % answers.length];
}

/** Answers a private message, unless the player has sent another one since then. */
function answer(
  world: World,
  speaker: Player,
  neighbour: Player,
  { content, sendTime }: pb.chat_msg_t,
): void {
  const { lines } = conversationWith(world, neighbour, speaker.uid);
  if (lines.at(-1)?.sendTime !== sendTime || !maySendPrivateMessage(world, neighbour, speaker)) return;
  const answer = answerTo(content, Math.floor(lines.length / 2));
  sendPrivateMessage(world, neighbour, speaker, {
    content: answer,
    special: KIND.TEXT,
    chatType: ChatType.PRIVATE,
  });
}

onPrivateMessage((world, speaker, neighbour, line) => {
  if (!isSimulated(neighbour) || isSimulated(speaker)) return;
  const write = () => answer(world, speaker, neighbour, line);
  world.clock.after(WRITING, write, `answer of ${neighbour.uid} to ${speaker.uid}`);
});

/** Simulated players answer private messages, so that a lone player has somebody to talk with. */
export default feature({});
