import type { Player } from '../core/World';
import { isNeighbour, NEIGHBOURS } from '../neighbours/profiles';
import { firstFamilies } from './register';

/** First id of the simulated players who are members of families. Each has a name of its own. */
export const FIRST_SIMULATED_MEMBER = 991000;

const MOODS =
  '晚起的 爱笑的 迷路的 哼歌的 看云的 贪吃的 慢慢的 淋雨的 数星的 赶集的 浇花的 怕冷的 做梦的'.split(' ');
const NAMES = '小满 阿柚 团子 青梅 松果 糯米 南星 豆豆 木棉 栗子 白露 小舟 芋圆 山雀'.split(' ');

/**
 * Number of simulated family members. Each gets a different pair of words as a name, since the lengths of the two lists
 * have no common divisor.
 */
export const SIMULATED_MEMBERS = MOODS.length * NAMES.length;
export const simulatedNick = (number: number) => MOODS[number % MOODS.length] + NAMES[number % NAMES.length];

export const isSimulatedMember = ({ uid }: Pick<Player, 'uid'>) =>
  uid >= FIRST_SIMULATED_MEMBER && uid < FIRST_SIMULATED_MEMBER + SIMULATED_MEMBERS;

/** Whether the server plays this player. Some of these players are created only when they are needed. */
export const isSimulated = (player: Pick<Player, 'uid'>) => isSimulatedMember(player) || isNeighbour(player);

/** The ids of all simulated players, including those not created yet. */
export const simulatedIds = (): number[] => [
  ...NEIGHBOURS.map(({ uid }) => uid),
  ...Array.from({ length: SIMULATED_MEMBERS }, (_, number) => FIRST_SIMULATED_MEMBER + number),
];

export interface SimulatedFamily {
  name: string;
  declaration: string;
  size: number;
  /** Level of the family's tree. */
  level: number;
  /** Lowest player level for joining. */
  minLvl: number;
}

const simulatedFamily = (
  name: string,
  declaration: string,
  size: number,
  level: number,
  minLvl = 1,
): SimulatedFamily => ({
  ...{ name, declaration },
  ...{ size, level, minLvl },
});

/**
 * Families that simulated players have founded. New members need the leader's approval, which comes after a few
 * seconds.
 */
export const SIMULATED_FAMILIES: readonly SimulatedFamily[] = [
  simulatedFamily('蒲公英邮局', '不管飘到哪里，记得寄一封信回来。', 14, 5),
  simulatedFamily('月光面包房', '半夜出炉，见者有份，不许挑食。', 6, 4),
  simulatedFamily('橡果议会', '大事慢慢商量，小事先吃再说。', 5, 3),
  simulatedFamily('雨后彩虹社', '下雨也不怕，我们负责放晴。', 4, 2),
  simulatedFamily('星星收集所', '每晚捡一颗，攒够了就点灯。', 7, 6, 20),
  simulatedFamily('懒猫晒太阳', '不催捐献，不查考勤，晒暖和就好。', 3, 1),
  simulatedFamily('蔷薇骑士团', '以花刺起誓，守护每一座小花园。', 8, 8, 40),
  simulatedFamily('薄荷汽水铺', '咕嘟咕嘟，烦恼都变成泡泡啦。', 4, 2),
  simulatedFamily('萤火虫夜校', '答题不会没关系，学长带着你。', 5, 4, 10),
  simulatedFamily('蘑菇伞下', '挤一挤，总还能再躲进一个人。', 3, 1),
  simulatedFamily('云端牧场', '我们放的羊，抬头就能看见。', 4, 3, 10),
  simulatedFamily('四叶草小队', '好运气是分出来的，越分越多。', 3, 2),
  simulatedFamily('桃花酿', '春天埋下一坛，等你来了再开。', 4, 5, 20),
  simulatedFamily('风铃巷七号', '听见叮当响，就是有人回家了。', 3, 3),
  simulatedFamily('向阳花田', '早睡早起，脸朝太阳，天天浇水！', 5, 4),
  simulatedFamily('贝壳图书馆', '请轻声说话，大海正在讲故事。', 3, 2),
  simulatedFamily('枫糖小镇', '这里的秋天，比别处长三个月。', 4, 7, 30),
  simulatedFamily('纸飞机航线', '下一站去哪儿，由风来决定。', 2, 1),
  simulatedFamily('竹林听雨', '一壶茶，两把椅，来了就是朋友。', 3, 6, 30),
  simulatedFamily('草莓研究院', '本院只研究一件事：哪颗最甜。', 3, 2),
  simulatedFamily('极光守望者', '最冷的夜里，有最亮的光。', 6, 10, 50),
  simulatedFamily('蜗牛快递', '保证送到，不保证是哪一天。', 2, 1),
  simulatedFamily('针线与花', '一起攒布料，把春天穿在身上。', 4, 5, 10),
];

/**
 * The names of all simulated players and their families. Players cannot take them, even before their owners are
 * created.
 */
export const simulatedNames = (): string[] => [
  ...NEIGHBOURS.map(({ nick }) => nick),
  ...Array.from({ length: SIMULATED_MEMBERS }, (_, number) => simulatedNick(number)),
  ...firstFamilies().map(({ name }) => name),
  ...SIMULATED_FAMILIES.map(({ name }) => name),
];
