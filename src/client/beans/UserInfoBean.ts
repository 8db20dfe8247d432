/*
 * Loads the tables about the player, asks the server for clothes and profile, and spreads the
 * answer over the shared stores and managers. The messages sent ahead include the two whose
 * answers start waits for. The profile is stored before the managers are set up, and the awaited
 * setups run one after another, so a failure in one keeps the later ones from running.
 */
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MedalConst } from '#clientCore/data/MedalConst';
import { RainbowManager } from '#clientCore/data/RainbowManager';
import { RoleManager } from '#clientCore/data/RoleManager';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { UserHeadManager } from '#clientCore/head/UserHeadManager';
import { MailManager } from '#clientCore/mail/MailManager';
import { LittleRechargManager } from '#clientCore/recharge/LittleRechargManager';
import { watchNewbiePacks } from '#clientCore/recharge/packs';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { RegRemoveManager } from '#clientCore/recharge/RegRemoveManager';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import type { AppBean } from './AppBean';

/**
 * The literal types that "as const" keeps let xls.load see exact table names instead of plain
 * strings.
 */
const TABLES = [
  'itemCloth',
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
] as const;

/** Loads the player's data, such as profile, clothes, roles, mail and purchases. */
export class UserInfoBean implements AppBean {
  loadAhead(): Promise<unknown> {
    return Promise.all([...TABLES.map((table) => xls.load(table)), RoleManager.instance.loadTables()]);
  }

  sendAhead(): void {
    net.sendEarly(
      new pb.cs_get_user_all_clothes(),
      new pb.cs_get_user_info(),
      new pb.cs_get_all_role_info(),
      new pb.cs_get_head_images_and_frames(),
      new pb.cs_get_user_product_info(),
      new pb.cs_get_little_pay_limit(),
      new pb.cs_get_science_tree_info(),
      new pb.cs_get_client_common_data({ ids: [MedalConst.SCIENCE_OPEN_STATUS] }),
    );
  }

  async start(): Promise<void> {
    await this.loadAhead();
    // Missing clothes are tolerated: the error is logged and the start goes on. The profile
    // request further down has no such catch, so its failure rejects start.
    try {
      const { clothes } = await net.sendAndWait(new pb.cs_get_user_all_clothes());
      LocalInfo.addClothes(clothes);
    } catch (error) {
      console.warn('could not load the clothes', error);
    }
    this.storeUserInfo(await net.sendAndWait(new pb.cs_get_user_info()));
    RainbowManager.setup();
    MailManager.ins.setup();
    await RoleManager.instance.initXml();
    await UserHeadManager.instance.setup();
    await RechargeManager.setup();
    await LittleRechargManager.instacne.setup();
    watchNewbiePacks();
    await ScienceTreeManager.ins.setup();
  }

  /**
   * Copies one answer into many stores without waiting in between, so no other code sees a
   * half-stored profile. It needs baseInfo: without it, reading curClothes throws.
   */
  private storeUserInfo(info: pb.sc_get_user_info): void {
    const user = info.baseInfo!;
    LocalInfo.wearingClothIdArr = user.curClothes;
    LocalInfo.treeLv = info.spiritTreeLvl;
    LocalInfo.rainbowInfo.updateInfo(info.rInfo);
    LocalInfo.initLoginInfo(user);
    // The red points are set up before the server's list of points is added to them.
    RedPoint.setup();
    RedPoint.updateAdd(info.points);
    RegRemoveManager.setup();
    LocalInfo.userInfo.pkgSize = info.pkgSize;
    LocalInfo.pkglvl = info.pkglvl;
    FamilyMgr.ins.setup(user.familyId);
    // The server sends a number, and just 1 counts as true. With 0 or 2 the flag becomes false;
    // strangerChat below works alike.
    LocalInfo.friendRefuse = info.friendRefuseFlag === 1;
    FlowerPetInfo.initInfo(user);
    GlobalConfig.isAllowStrangerChat = user.strangerChat === 1;
  }
}
