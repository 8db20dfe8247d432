import type { Tables } from './tables';

/**
 * Tables that every start of the game needs. Clients download each group with one request, because dozens of small
 * requests take seconds on a slow connection. The server leaves out tables that depend on the time, since browsers keep
 * a group until the next upgrade. A table that is in no group is downloaded when a feature loads it.
 */
export const TABLE_GROUPS = {
  /** For the login screen. */
  login: [
    'moduleOpen',
    'channelInfo',
    'holidayInfo',
    'loadingTips',
    'characterId',
    'serverName',
    'serverMaintenance',
    'noticeBoard',
    'ServerErrorConf',
    'global',
  ],
  /** For drawing people and their clothes. */
  people: ['suits', 'itemCloth', 'userLevel'],
  /** For all steps after the login. */
  garden: [
    'materialBag',
    'uiUrl',
    'shop',
    'itemBag',
    'characterLevel',
    'littleRed',
    'vipLevel',
    'babyPay',
    'babyFree',
    'babyReward',
    'rechargeShopOffical',
    'rechargeShopChannel',
    'rechargeLimit',
    'npcBase',
    'taskData',
    'scienceTree',
    'scienceTreeUnlock',
    'userHead',
    'userHeadFrame',
    'characterBless',
    'characterStar',
    'characterStarNeed',
    'awakeBase',
    'awakeStrengthen',
    'SkillBase',
    'godprayBase',
    'characterHobby',
    'characterTask',
    'manageBuildingId',
    'manageBuildingUpdate',
    'manageBuildingFormula',
    'flowerPlant',
    'flowerGrow',
    'map',
    'extensionBase',
    'extensionConsume',
    'chatType',
    'chatChannel',
    'chapterBase',
    'stageBase',
    'miniGameBase',
    'mapTouchObj',
    'newPlayerGuide',
    'randomTask',
    'random',
    'systemTable',
    'familyActivity',
    'familyActivityAlert',
    'familyAlert',
  ],
} as const satisfies Record<string, readonly (keyof Tables)[]>;

export type TableGroup = keyof typeof TABLE_GROUPS;
