import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import type { pb } from '#pb';

/** One of the three kinds of points that a profile shows. */
export type Value = ReturnType<typeof GlobalConfig.lovePointInfo> & {
  type: 'love' | 'wisdom' | 'beauty';
  title: string;
  /** How the points are earned. Without it there is no detail to show. */
  about?: string;
};

export function valuesOf({ love, wisdom, beauty }: pb.UserBase): Value[] {
  return [
    {
      ...GlobalConfig.lovePointInfo(love),
      type: 'love',
      title: '爱心',
      about: '帮助好友玩家可获得爱心点数提高自身爱心等级，帮助对象的爱心等级越高获得的收益越多',
    },
    { ...GlobalConfig.wisdomPointInfo(wisdom), type: 'wisdom', title: '智慧' },
    {
      ...GlobalConfig.beatuyPointInfo(beauty),
      type: 'beauty',
      title: '美丽',
      about: '收集更多服饰可获得美丽点数提高自身美丽等级',
    },
  ];
}
