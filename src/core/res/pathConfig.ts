/*
 * Turns ids, levels, sexes and other small values into the paths of the game's files. It only
 * builds strings: it loads nothing and does not check that a file exists. Suit images, NPC figures
 * and chat pictures first need a row from an `xls` table, so their result depends on what
 * `xls.get` returns at the time of the call. When the table or row is missing they give empty
 * strings instead of throwing, and callers have to expect that.
 */
import { FEMALE } from '#rules/sex';
import * as xls from '../xls/xls';

export { getXlsJsonPath } from './tablePath';

/**
 * Ids go into a path exactly as passed, so 7 and '7' give the same file, but '07' gives another.
 */
type Id = number | string;

/** Highest level with its own picture of a building or seed. Higher levels use the same picture. */
const MAX_PICTURE_LEVEL = 5;
/** Highest id of a battle skill. Skills with higher ids are prayers. */
const LAST_BATTLE_SKILL = 1620000;

/**
 * Has no slash at the end, so whoever appends a file name must add one.
 */
export const xlsjsonPath = 'res';

// data files
export const getJsonPath = (name: string) => `res/json/${name}.json`;
export const getAnimateJsonPath = (id: Id) => `res/json/animate/${id}.json`;
export const getMapData = (id: Id) => `res/map/map_${id}/data.json`;

// maps
export const getMapPath = (id: Id) => `res/map/map_${id}.png`;
/**
 * Lies inside the map's folder, while the picture of `getMapPath` lies beside it: for id 7,
 * `map_7/simple.png` and `map_7.png`.
 */
export const getSimpleMap = (id: Id) => `res/map/map_${id}/simple.png`;
/**
 * The row comes before the column, so `getMapGrid(7, 2, 3)` gives `res/map/map_7/2_3.png`.
 */
export const getMapGrid = (id: Id, row: number, column: number) => `res/map/map_${id}/${row}_${column}.png`;
export const getCutMapPath = (id: Id, piece: Id) => `res/map/map_${id}/${piece}.jpg`;
export const getExpandAreaPath = (id: Id) => `res/map/expandUI/${id}.png`;
export const getBuildType = (area: number) => `commonRes/mapArea_${area}.png`;

// buildings, seeds and other map items
export const getBuildingPath = (id: Id, level = 1) =>
  `res/itemUI/building/${id}/${Math.min(level, MAX_PICTURE_LEVEL)}.png`;
export const getBuildingIconPath = (id: Id) => `res/itemIcon/building/${id}.png`;
export const getFamilyBuildingPath = (id: Id) => `res/itemIcon/familyBuilding/${id}.png`;
/**
 * Only the upper end is capped: level 8 gives `5.png`, level 3 gives `3.png`, and level 0 would
 * give `0.png`.
 */
export const getSeedPath = (id: Id, level = 1) =>
  `res/itemUI/seed/${id}/${Math.min(level, MAX_PICTURE_LEVEL)}.png`;
export const getSeedIconPath = (id: Id) => `res/itemIcon/seed/${id}.png`;
export const getDecorationBigUI = (id: Id) => `res/itemLargeUI/decoration/${id}.png`;
export const getFairyIconPath = (id: Id) => `res/itemIcon/fairySprite/${id}.png`;
export const getFlowerWikiIcon = (id: Id) => `res/itemIcon/flowerWiki/${id}.png`;
export const getScienceIco = (id: Id) => `res/itemIcon/scienceTree/${id}.png`;
/**
 * Returns the path of a pet's animation. `type` is the type of the pet's card, or 0 for the free pet. Only the free pet
 * looks different on each level.
 */
export const getPetAnimate = (type: number, level: number) =>
  `res/animate/pet/mossel${type === 0 ? level : 3 + type}.sk`;

// clothes and suits
export const getClothIcon = (id: Id) => `res/cloth/icon/${id}.png`;
/**
 * The file is named after the `imageId` in the suit's row, not after the suit's id. `v1` is used
 * for `FEMALE` and `v2` for every other value of `sex`. A missing table, row or `imageId` gives an
 * empty string.
 */
export function getSuitImg(id: Id, sex: number): string {
  const image = xls.get('suits')?.get(id)?.imageId;
  return image ? `res/suit/${sex === FEMALE ? image.v1 : image.v2}.png` : '';
}
/**
 * Unlike `getSuitImg`, this uses the suit's own id and needs no table, so it never returns an
 * empty string.
 */
export const getSuitIcon = (id: Id, sex: number) =>
  `res/itemIcon/suits/${sex === FEMALE ? 'female' : 'male'}/${id}.png`;

// roles and monsters
export const getRoleUI = (id: Id) => `res/itemUI/role/${id}.png`;
/**
 * Gives the same path as `getRoleUI`, so a change to that folder has to be made in both.
 */
export const getPrayUI = (id: Id) => `res/itemUI/role/${id}.png`;
export const getRoleAniUI = (id: Id) => `res/itemUI/roleAni/${id}.sk`;
export const getRoleRectImg = (id: Id) => `res/itemUI/roleRect/${id}.png`;
export const getRoleName = (id: Id) => `res/itemUI/roleName/${id}.png`;
export const getRoleIcon = (id: Id) => `res/itemIcon/role/${id}.png`;
export const getMonsterUI = (id: Id) => `res/itemUI/monster/${id}.png`;
export const getMonsterIcon = (id: Id) => `res/itemIcon/monster/${id}.png`;
export const getWikiRole = (id: Id) => `res/roleWiki/role/${id}.png`;
export const getWikiImg = (id: Id) => ({
  big: `res/roleWiki/big/${id}.png`,
  small: `res/roleWiki/small/${id}.png`,
});
export const getAffairBG = (id: Id) => `res/itemUI/dateScr/${id}.png`;
export const getRoleSmallAttrIco = (type: number) => `commonRes/exAttr_${type}.png`;
export const getRoleAttrIco = (identity: number) => `commonRes/attrIcon_${identity}.png`;
export const getRoleAttrBg = (identity: number) => `commonRes/attrBg_${identity}.png`;
export const getRoleBattleTypeIcon = (type: number) => `commonRes/battleType_${type}.png`;
export const getRoleQuality = (quality: number) => `commonRes2/roleFrame_${quality}.png`;
export const getRoleQualityBG = (quality: number) => `commonRes2/roleFrameBg_${quality}.png`;
export const getRoleQualityDeco = (quality: number) => `commonRes2/deco_${quality}.png`;
/**
 * There is no underscore before the number: quality 3 gives `frame3.png` here, but
 * `roleFrame_3.png` in `getRoleQuality`.
 */
export const getRoleCircleBg = (quality: number) => `commonRes2/frame${quality}.png`;

// battle
export const getRoleBattleSk = (id: Id) => `res/battle/role/${id}.sk`;
export const getBattleFighterSk = (id: Id) => `res/battle/fighter/${id}.sk`;
/**
 * `Number` is needed because the id may be a string. The limit itself still counts as a battle
 * skill: 1620000 uses `skillIcon`, and 1620001 goes to `getPraySkillIcon`.
 */
export const getSkillIcon = (id: Id) =>
  Number(id) > LAST_BATTLE_SKILL ? getPraySkillIcon(id) : `res/battle/skillIcon/${id}.png`;
export const getPraySkillIcon = (id: Id) => `res/itemIcon/pray/${id}.png`;
export const getSkillEffect = (id: Id) => `res/battle/effect/${id}.sk`;
export const getBuffIcon = (id: Id) => `res/battle/buffIcon/${id}.png`;
export const getBattleSound = (id: Id) => `res/battle/sound/${id}.ogg`;
export const getBattleTx = (id: Id) => `res/battle/battleWorld/${id}.png`;

// story movies and people in them
/**
 * Returns the paths of a person's figure and facial expression. `figure` is the id of an NPC, an underscore, and the
 * name of the expression, which can be missing.
 */
export function getNpcPath(figure: string): [string, string] {
  // '1001_smile' gives the id '1001' and the expression 'smile'. Without an underscore,
  // `expression` is undefined. Anything after a second underscore is dropped.
  const [id, expression] = figure.split('_');
  const npc = xls.get('npcBase')?.get(id);
  // Still returns two strings, so callers can destructure the result without a check.
  if (!npc) return ['', ''];
  // The folder comes from `display`, not from the id, so NPCs with the same `display` share their
  // pictures.
  const folder = `res/npc/${npc.display}`;
  return [`${folder}/0.png`, expression ? `${folder}/${expression}.png` : ''];
}
export const getAnimateBgPath = (id: Id) => `res/bg/animateMovie/${id}.png`;
export const getAnimateMusicPath = (id: Id) => `res/music/animteMovie/${id}.mp3`;
export const getAnimateTalkFrame = (mode: Id) => `unpack/animateMovie/img_${mode}.png`;
export const getAnimateTalkSound = (name: string) => `res/sound/talk/${name}.ogg`;

// sound and music
export const getBgmUrl = (name: string) => `res/music/bgm/${name}.mp3`;
export const getSoundUrl = (name: string) => `res/sound/${name}.ogg`;
/**
 * Type 0 is the free pet, as in `getPetAnimate`. All other types share the `vip` sounds.
 */
export const getPetSound = (action: string, type: number) =>
  `res/sound/pet/${action}_${type === 0 ? 'free' : 'vip'}.ogg`;

// chat
export const getChatEmoji = (sex: number, id: Id) => getChatPicture('emoji', sex, id);
export const getChatBubble = (sex: number, id: Id) => getChatPicture('bubbles', sex, id);
export const defaultBubble = () => 'res/chat/bubbles/default.png';
export const getChatIMG = (type: Id, group: Id, image: Id) => `res/chat/${type}/${group}/${image}.png`;

/**
 * Emojis and bubbles share the `chatType` table and differ only in the folder. The row holds one
 * file name for each sex, and an id without a row gives an empty string.
 */
function getChatPicture(folder: string, sex: number, id: Id): string {
  const row = xls.get('chatType')?.get(id);
  return row ? `res/chat/${folder}/${sex === FEMALE ? row.f_chatPic : row.m_chatPic}.png` : '';
}

// screens, adventure and collection
export const getModuleBgImg = (name: string) => `res/bg/module/${name}.png`;
export const getMissonSmallMap = (id: Id) => `res/adventure/bgMissionS/${id}.png`;
export const getMissonBigMap = (id: Id) => `res/adventure/bgMission/${id}.png`;
export const getBattlePlace = (background: Id) => `res/adventure/place/${background}.png`;
export const getAdventureAct = (id: Id) => ({
  title: `res/adventure/miwenlu/title/${id}.png`,
  role: `res/adventure/miwenlu/role/${id}.png`,
});
export const getSystemOpen = (id: Id) => ({
  icon: `res/systemOpen/${id}_icon.png`,
  txt: `res/systemOpen/${id}_txt.png`,
});
/**
 * A missing or empty name gives an empty string instead of a path to `undefined.png`.
 */
export const getNoticeImg = (name?: string) => (name ? `res/noticeImg/${name}.png` : '');
export const getFamilyBadgeUrl = (id: Id) => `res/itemIcon/badge/${id}.png`;
/**
 * Ends with a slash because it is a folder, to which the caller adds the file name.
 */
export const getCollectionRoleBase = (id: Id) => `res/collection/cg/${id}/`;
export const getCollectionRoleIcon = (id: Id) => `res/collection/cg/icon/${id}.png`;
/** Returns the paths of a badge's background and icon. Two consecutive steps share a background. */
export const getBadgeIcon = (id: Id, step: number) => ({
  bg: `res/collection/badge/lv${Math.ceil((step + 1) / 2)}.png`,
  icon: `res/collection/badge/${id}.png`,
});
