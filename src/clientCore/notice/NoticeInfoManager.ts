/*
 * Keeps the player's local data in step with the server. Push messages go to static handlers,
 * which store the change and in many cases send a global event to the screens. Changes to items,
 * materials, clothes and roles also pass through `MissedRewards.findNew`, which compares the
 * stored data with its last count. After a lost connection, `catchUp` reloads these stores and
 * then sends the events itself, while `reloadLevels` runs on 'reconnected'. `setUp` connects the
 * handlers and needs the player's data to be loaded.
 */
import { ServerManager } from '#clientCore/channel/ServerManager';
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { RainbowManager } from '#clientCore/data/RainbowManager';
import { RoleManager } from '#clientCore/data/RoleManager';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { FavorTaskMgr } from '#clientCore/task/FavorTaskMgr';
import { setWarehouseSize } from '#clientCore/warehouse/enlargeWarehouse';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { trackPending } from '#core/net/pendingWork';
import { RedPoint } from '#core/util/RedPoint';
import { pb } from '#pb';
import { MissedRewards } from './MissedRewards';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.ITEM_BAG_CHANGE]: [changed: pb.ItemInfo[]];
  }
}

/** Updates the player's data from push messages, and notifies the screens. */
export class NoticeInfoManager {
  static setUp(): void {
    const owner = NoticeInfoManager;
    net.listen(pb.sc_item_change_notify, owner, owner.onItems);
    net.listen(pb.sc_mts_change_notify, owner, owner.onMaterials);
    net.listen(pb.sc_clothes_change_notify, owner, owner.onClothes);
    net.listen(pb.sc_role_add_notify, owner, owner.onRoles);
    net.listen(pb.sc_favor_info_change_notify, owner, owner.onFavour);
    net.listen(pb.sc_new_favor_task_notify, owner, owner.onFavourTask);
    net.listen(pb.sc_favor_task_order_change_notify, owner, owner.onFavourGoods);
    net.listen(pb.sc_spirit_tree_upgrade_level, owner, owner.onTreeInfoNotice);
    net.listen(pb.sc_family_member_notify, owner, owner.onFamily);
    net.listen(pb.sc_system_red_point_notify, owner, owner.onRedPointChange);
    net.listen(pb.sc_flower_baby_expired_notify, owner, owner.onPetExpired);
    ServerManager.onReconnect(owner.catchUp);
    // This takes the first count of what the player owns. Without it, the first `findNew` would
    // compare with an empty map and treat everything in the bags as new.
    MissedRewards.setUp();
    EventManager.on('reconnected', owner, () => trackPending(owner.reloadLevels()));
    ServerManager.onStale(RedPoint, RedPoint.refreshAll);
  }

  private static onItems({ items }: pb.sc_item_change_notify): void {
    ItemBagManager.update(items);
    for (const { itemId, itemCnt } of items) {
      // `itemCnt` is the new total and not the gain: `catchUp` passes the full number from the bag
      // to the same method.
      if (itemId === MoneyManager.EXP_ID) LocalInfo.updateExp(itemCnt);
      if (itemId === MoneyManager.VIP_EXP) LocalInfo.srvUserInfo!.vipExp = itemCnt;
    }
    // Must follow the update, because it reads the bag. If the stored count goes from 3 to 5, it
    // records a gain of 2. Before the update it would still see 3, and the gain would only be
    // found at a later change.
    MissedRewards.findNew();
    // The outer array is the list of arguments. Without it, each item would be an argument.
    EventManager.event(globalEvent.ITEM_BAG_CHANGE, [items]);
  }

  private static onMaterials({ mts }: pb.sc_mts_change_notify): void {
    MaterialBagManager.update(mts);
    MissedRewards.findNew();
    EventManager.event(globalEvent.MATERIAL_CHANGE);
  }

  private static onClothes({ clothes }: pb.sc_clothes_change_notify): void {
    LocalInfo.addClothes(clothes);
    // Clothes count as 1 for each id, so a piece that the player already has goes from 1 to 1 and
    // is no gain. The same holds for roles.
    MissedRewards.findNew();
    EventManager.event(globalEvent.CLOTH_CHANGE);
  }

  private static onRoles({ roles }: pb.sc_role_add_notify): void {
    RoleManager.instance.addRoles(roles);
    MissedRewards.findNew();
  }

  private static onFavour(notice: pb.sc_favor_info_change_notify): void {
    RoleManager.instance.updateRoleFavor(notice);
  }

  private static onFavourTask({ favorTask }: pb.sc_new_favor_task_notify): void {
    FavorTaskMgr.ins.updateTaskMap(favorTask!);
  }

  private static onFavourGoods(notice: pb.sc_favor_task_order_change_notify): void {
    FavorTaskMgr.ins.updateTaskItem(notice);
  }

  /**
   * Takes only the level, so that `reloadLevels` can call it with a plain object and have the same
   * effect as a push message.
   */
  private static onTreeInfoNotice({ level }: Pick<pb.sc_spirit_tree_upgrade_level, 'level'>): void {
    LocalInfo.treeLv = level;
    EventManager.event(globalEvent.TREE_LEVEL_CHANGE);
  }

  private static onRedPointChange({ point, remove }: pb.sc_system_red_point_notify): void {
    // `updateAdd` takes lists, but the message has single values. A value of 0 becomes an empty
    // list, so it neither adds nor removes a point.
    RedPoint.updateAdd(point ? [point] : [], remove ? [remove] : []);
    EventManager.event(globalEvent.RED_POINT_CHANGED_BY_NOTICE);
  }

  private static onPetExpired(): void {
    FlowerPetInfo.petType = 0;
    EventManager.event(globalEvent.FLOWER_PET_VIP_CHANGE_NOTICE);
  }

  private static onFamily(notice: pb.sc_family_member_notify): void {
    FamilyMgr.ins.onMemberNotify(notice);
  }

  // ---- after a lost connection

  /**
   * Loads the levels of the spirit tree and the warehouse, and the rainbow's state, because messages about them may be
   * lost.
   */
  private static async reloadLevels(): Promise<void> {
    const { spiritTreeLvl, pkgSize, pkglvl, rInfo } = await net.sendAndWait(new pb.cs_get_user_info(), true);
    RainbowManager.catchUp(rInfo!);
    // The event is sent only if the level differs. With a stored level of 4, a reply of 4 does
    // nothing, and a reply of 5 is handled like the push message.
    if (spiritTreeLvl !== LocalInfo.treeLv) NoticeInfoManager.onTreeInfoNotice({ level: spiritTreeLvl });
    if (pkgSize !== LocalInfo.pkgSize || pkglvl !== LocalInfo.pkglvl)
      setWarehouseSize({ size: pkgSize, pkglvl });
  }

  /** Reloads everything that may have changed while the connection was lost. */
  private static async catchUp(): Promise<void> {
    const clothes = await net.sendAndWait(new pb.cs_get_user_all_clothes());
    LocalInfo.addClothes(clothes.clothes);
    await ItemBagManager.setUp();
    await MaterialBagManager.setUp();
    await RoleManager.instance.reload();
    // Must come after the reloads above, because it compares the stores with the count from before
    // the loss. It also ends the time in which `findNew` returns without looking.
    await MissedRewards.findNewAfterReconnect();
    FavorTaskMgr.ins.catchUp();
    // The reload does not pass through `onItems`, so the two values that are copied from the bag
    // are set here.
    LocalInfo.updateExp(MoneyManager.getNumById(MoneyManager.EXP_ID));
    LocalInfo.srvUserInfo!.vipExp = MoneyManager.getNumById(MoneyManager.VIP_EXP);
    // The events come last, so that screens read data that is completely reloaded.
    EventManager.event(globalEvent.CLOTH_CHANGE);
    // The one argument is an empty list: the whole bag was reloaded, so no single items are named
    // as changed.
    EventManager.event(globalEvent.ITEM_BAG_CHANGE, [[]]);
    EventManager.event(globalEvent.MATERIAL_CHANGE);
  }
}
