import { CLOTH_TYPE } from '#clientCore/person/CLOTH_TYPE';

const { Hair, Cloth, Skirt, Shoe, Wing, Eyebrow, Eye, Mouth, Face } = CLOTH_TYPE;
const { HandTool, Head, Ear, Necklace, Hand, Belt, Anklet } = CLOTH_TYPE;

/** A main tab and the kinds of clothing under it. A tab without kinds can be selected itself. */
export type TabGroup = readonly [parent: number, children: readonly number[]];

/** Id of the tab with saved outfits. */
export const DAPEI = 55555;
export const SUIT_STYLE = { GRACE: 90001, GORGEOUS: 90002, LOVELY: 90003 } as const;

const TAB_CLOTH_CHILDREN = [Hair, Cloth, Skirt, Shoe, Wing];
const TAB_FACE_CHILDREN = [Eyebrow, Eye, Mouth, Face];
const TAB_JEWERY_CHILDREN = [HandTool, Head, Ear, Necklace, Hand, Belt, Anklet];

export const CLOTH_GROUPS: readonly TabGroup[] = [
  [CLOTH_TYPE.CLOTH_ARR, TAB_CLOTH_CHILDREN],
  [CLOTH_TYPE.FACE_ARR, TAB_FACE_CHILDREN],
  [CLOTH_TYPE.JEWELRY_ARR, TAB_JEWERY_CHILDREN],
];

/** Name of each tab in the file names of its pictures. */
export const UI_NAME_DIC: Readonly<Record<number, string>> = {
  [HandTool]: 'shouchi',
  [Head]: 'toushi',
  [Face]: 'mianshi',
  [Hair]: 'faxing',
  [Ear]: 'ershi',
  [Necklace]: 'xianglian',
  [Belt]: 'yaodai',
  [Cloth]: 'shangyi',
  [Hand]: 'shoushi',
  [Shoe]: 'xiezi',
  [Anklet]: 'jiaoshi',
  [Skirt]: 'xiazhuang',
  [Wing]: 'chibang',
  [Eyebrow]: 'meimao',
  [Eye]: 'yanjing',
  [Mouth]: 'zuiba',
  [CLOTH_TYPE.CLOTH_ARR]: 'fuzhuang',
  [CLOTH_TYPE.FACE_ARR]: 'mianzhuang',
  [CLOTH_TYPE.JEWELRY_ARR]: 'shiping',
  [CLOTH_TYPE.SUIT_ARR]: 'taozhuang',
  [DAPEI]: 'dapei',
  [SUIT_STYLE.GRACE]: 'youya',
  [SUIT_STYLE.GORGEOUS]: 'huali',
  [SUIT_STYLE.LOVELY]: 'keai',
};
