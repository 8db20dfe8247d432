/*
 * Shows the chat channels, the pickers for phrases, faces and bubbles, and a private talk. The
 * lively scene pushes messages from the server, while the private one writes and sends its own.
 */
import { pb } from '#pb';
import { scenes } from '../Scene';

const NEIGHBOUR = { chatType: 4, uid: 990001, nick: '小鹿阿栗', head: 3100005, frame: 2500002 };

const SPEAKER = { chatType: 2, sendUid: 990001, sendNick: '小鹿阿栗', sex: 1, headimage: 3100005, isVip: 1 };
const NEWS = { chatType: 5, sendNick: '系统消息', content: '恭喜小鹿阿栗升到了30级！' };

export default scenes(
  { open: 'chat.ChatModule' },
  {
    world: {},
    writing: { taps: ['.imgChat'] },
    phrases: { taps: ['.tab2', '.btnFace', '.picker.grid.0'] },
    faces: { taps: ['.tab3', '.btnFace', '.picker.leftList[0]', '.picker.grid.0'] },
    bubbles: { taps: ['.btnFace', '.picker.leftList[1]'] },
    system: { taps: ['.tab5'] },
    lively: {
      taps: ['.tab2'],
      async play(player, world, saved) {
        // Even indexes say the phrase once, odd ones four times, so bubbles of 8 and 32 characters
        // alternate.
        const lines = [79, 80, 81, 82, 83].map((bubbleId, index) => ({
          ...SPEAKER,
          bubbleId,
          headFrameId: 2500001 + index,
          content: '今天的花开得真好'.repeat(1 + 3 * (index % 2)),
        }));
        // A name in the panel shows that it has filled, so the pushed lines arrive as new ones.
        await player.waitForText('.chatPanel.1.txName', /./);
        for (const line of [NEWS, ...lines]) {
          const msg = new pb.chat_msg_t({ ...line, sendTime: world.clock.now });
          world.push(saved, new pb.sc_notify_chat_msg({ msg }));
        }
        await player.waitFor('.notice');
      },
    },
    private: {
      datum: NEIGHBOUR,
      async play(player) {
        await player.write('.inputChat', '你家的百合开得真好，明天我可以带着精灵一起来看看吗？');
        await player.tap('.btnSend');
        // The sent text has to come back in the panel before the scene counts as done.
        await player.waitForText('.chatPanel.0.txContent', /百合/);
      },
    },
  },
);
