import { scenes } from '../Scene';

const NEIGHBOUR = { chatType: 4, uid: 990001, nick: '小鹿阿栗', head: 3100005, frame: 0 };

export default scenes(
  { open: 'chat.ChatModule' },
  {
    world: {},
    writing: { taps: ['.imgChat'] },
    phrases: { taps: ['.tab2', '.btnFace', '.picker.grid.0'] },
    faces: { taps: ['.tab3', '.btnFace', '.picker.leftList[0]', '.picker.grid.9'] },
    bubbles: { taps: ['.btnFace', '.picker.leftList[1]'] },
    system: { taps: ['.tab5'] },
    private: {
      datum: NEIGHBOUR,
      async play(player) {
        await player.write('.inputChat', '你家的百合开得真好，明天我可以带着精灵一起来看看吗？');
        await player.tap('.btnSend');
        await player.waitFor('.chatPanel.0');
      },
    },
  },
);
