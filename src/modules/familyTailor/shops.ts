import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { outfitWith, saveWornClothes } from '#clientCore/data/saveWornClothes';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import { TaskManager } from '#clientCore/task/TaskManager';
import * as guide from '#core/guide/guide';
import { replyOrDone } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { groupBy } from '#core/util/groupBy';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { BaseBuild } from '#rules/family';
import { hutLock, type Pattern, type SuitLock, TEMPLE_RED_POINT, templeLock } from '#rules/familyTailor';
import { GUIDED_HAIR, HAIR_EXCHANGED } from '#rules/guide';
import { isForSex } from '#rules/sex';

export const ShopType = { TAILOR: 0, TEMPLE: 1 } as const;

/** The pieces of one suit for the player's sex, in the table's order. */
export type Suit = readonly Pattern[];

/** The differences between the tailor hut and the temple. */
export interface Shop {
  type: number;
  table: 'familyClothStore' | 'clothTemple';
  title: string;
  background: string;
  /** The stamp on clothes that the player owns. */
  stamp: string;
  materialsCaption: string;
  makeCaption: string;
  lockOf(suit: Suit): SuitLock | undefined;
  /** Whether the piece gets a red dot. */
  checkCanMake(piece: Pattern): boolean;
  make(clothesid: number): Promise<void>;
}

/** The shoes, one pair for each sex, that guide 4 asks for. */
export const GUIDED_SHOES: readonly number[] = [130920, 130929];

export const isOwned = ({ clothId }: Pattern) => LocalInfo.checkHaveCloth(clothId);

/** Writes a name from top to bottom. */
export const upright = (name: string) => [...name].join('\n');

export function suitsOf({ table }: Shop): Suit[] {
  const offered = xls
    .get(table)
    .getValues()
    .filter((piece) => isForSex(piece, LocalInfo.sex));
  return groupBy(offered, ({ priority }) => priority)
    .getValues()
    .sort(([a], [b]) => a.priority - b.priority);
}

/**
 * Shows the new piece. If a new connection or a change of map closes that panel, the piece is shown again as a reward.
 */
async function reveal(clothId: number): Promise<void> {
  await unlessScreensClose(alert.showDrawClothReward(clothId)).catch(() => {});
  if (LoadingManager.isCovering) alert.showReward([new GoodsInfo(clothId, 1)]);
}

/**
 * The family's tailor hut. `tailorLevel` is its level when the screen opens. The family may raise the level meanwhile.
 */
export const tailorHut = (tailorLevel: number): Shop => ({
  type: ShopType.TAILOR,
  table: 'familyClothStore',
  title: '裁缝小屋',
  background: 'unpack/familyTailor/bg.png',
  stamp: 'familyTailor/completed.png',
  materialsCaption: '制作材料',
  makeCaption: 'commonBtn/T_y_zhizuo.png',
  lockOf([first]) {
    const level = Math.max(tailorLevel, FamilyMgr.ins.getBuildLevel(BaseBuild.TAILOR));
    return hutLock(first, level, LocalInfo.userLv);
  },
  checkCanMake: () => false,
  async make(clothesid) {
    await net.sendAndWait(new pb.cs_create_family_suit_clothes({ clothesid }));
    void reveal(clothesid);
  },
});

export const temple: Shop = {
  type: ShopType.TEMPLE,
  table: 'clothTemple',
  title: '服装神殿',
  background: 'unpack/familyTailor/bg1.png',
  stamp: 'familyTailor/owned.png',
  materialsCaption: '兑换材料',
  makeCaption: 'commonBtn/T_y_exchange.png',
  lockOf: ([first]) => templeLock(first, LocalInfo.userLv, (id) => SuitsInfo.getSuitInfo(id).allGet),
  checkCanMake: (piece) =>
    !isOwned(piece) &&
    piece.materials.every(({ v1, v2 }) => ItemsInfo.getItemLackNum({ itemID: v1, itemNum: v2 }) === 0),
  async make(clothesid) {
    const request = new pb.cs_create_tailor_temple_clothes({ clothesid });
    const reply = await replyOrDone(net.sendAndWait(request), async () => {
      // The guide looks at the tasks to decide whether its next lesson can begin.
      await TaskManager.getAllTaskInfo();
      return LocalInfo.checkHaveCloth(clothesid);
    });
    if (GUIDED_HAIR.includes(clothesid)) guide.stageCompleted(HAIR_EXCHANGED);
    if (guide.isRunning()) void saveWornClothes(outfitWith([clothesid]));
    // If the reply is lost, `MissedRewards` shows the piece.
    if (reply) void reveal(clothesid);
    void RedPoint.reqRedPointRefresh(TEMPLE_RED_POINT);
  },
};
