import { bar, button, dot, icon, panel, round, type SkinBook, size } from '../recipes';

const CHANNELS = ['世界', '本服', '家族', '私聊', '系统'];
const TONES = ['blue', 'purple', 'green', 'pink', 'yellow'] as const;

export default {
  hideUI: size(52, 52, round('right', 'blue')),
  showUI: size(52, 52, round('left', 'blue')),
  btnRainbow: icon('rainbow'),
  btn_open2: size(44, 30, round('down', 'yellow')),
  icon_new: size(36, 36, icon('new-button')),
  icon_gantan1: size(36, 36, round('alert', 'yellow')),
  icon_yes1: size(36, 36, round('yes', 'green')),
  jyIco: size(56, 56, icon('glowing-star')),
  mxIco: size(56, 56, icon('gem-stone')),
  taskRect1: panel('paper'),
  proUp0: bar('green'),
  proUp1: bar('yellow'),
  proUp2: bar('pink'),
  proUp3: bar('purple'),
  'friendHome/imgLike': size(64, 64, icon('red-heart')),
  'friendHome/imgUnlike': size(64, 64, icon('white-heart')),
  'friendHome/jiazai122': size(64, 64, icon('hourglass-not-done')),
  dot: dot(),
  ...Object.fromEntries(
    CHANNELS.map((name, index) => [`chat${index + 1}`, size(56, 28, button(TONES[index], 'small', name))]),
  ),
} satisfies SkinBook;
