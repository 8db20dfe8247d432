/*
 * Defines which start-up steps run, and in which order. `GameMain` runs the first list when the
 * login screen is open, and the second when the player has entered. With `auto` in the address,
 * both run as one list with the sign-in between them.
 */
import type { AppBean } from './beans/AppBean';
import { ChatAppBean } from './beans/ChatAppBean';
import { CommonUIAppBean } from './beans/CommonUIAppBean';
import { GameStartAppBean } from './beans/GameStartAppBean';
import { GuideAppBean } from './beans/GuideAppBean';
import { ItemInfoAppBean } from './beans/ItemInfoAppBean';
import { MapAppBean } from './beans/MapAppBean';
import { NetAppBean } from './beans/NetAppBean';
import { PersonAppBean } from './beans/PersonAppBean';
import { ServerAppBean } from './beans/ServerAppBean';
import { ToolTipAppBean } from './beans/ToolTipAppBean';
import { UIAppBean } from './beans/UIAppBean';
import { UserInfoBean } from './beans/UserInfoBean';

/**
 * Holds the class, not an instance, so that loading these lists does not create any step.
 */
export interface BeanEntry {
  bean: new () => AppBean;
  /** The text that the player sees while this step runs. */
  str: string;
}

/** Start-up steps before the login, in order. Each step may rely on all steps before it. */
export const appBeansBeforeLogin: readonly BeanEntry[] = [
  { bean: NetAppBean, str: '网络初始化。。。' },
  { bean: ServerAppBean, str: '服务器信息初始化。。。' },
  { bean: PersonAppBean, str: '人物模型加载。。。' },
];

/**
 * `GuideAppBean` must follow `GameStartAppBean`, which requests the guide's progress early and
 * takes the player to the garden.
 */
export const appBeansAfterLogin: readonly BeanEntry[] = [
  { bean: CommonUIAppBean, str: '通用资源加载。。。' },
  { bean: ToolTipAppBean, str: 'Tips初始化。。。' },
  { bean: ItemInfoAppBean, str: '物品资源表加载。。。' },
  { bean: UserInfoBean, str: '玩家信息加载。。。' },
  { bean: MapAppBean, str: '地图资源加载。。。' },
  { bean: ChatAppBean, str: '获取聊天资源。。。' },
  { bean: UIAppBean, str: 'UI初始化。。。' },
  { bean: GameStartAppBean, str: '游戏开始初始化。。。' },
  { bean: GuideAppBean, str: '新手引导初始化。。。' },
];
