import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import { EventManager } from '#core/event/EventManager';
import { replyOrChange, replyOrDone } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import type { ViewOf } from '#core/view/viewOf';
import type { List } from '#engine/List';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { ORB_IDS } from '#rules/elfEnergy';
import type { spriteBuildQueueUI } from '#ui/main/render/spriteBuildQueueUI';
import { SpriteBuildQueueInfo } from './SpriteBuildQueueInfo';

type OrbCell = ViewOf<typeof spriteBuildQueueUI>;

/** The player's orbs. They slowly fill with elf energy, which the player needs to upgrade buildings. */
export class BuildQueueManager {
  /** The unlocked orbs, by id. */
  private static readonly elfInfoHash = new HashMap<SpriteBuildQueueInfo>();
  private static uiList: List<OrbCell>;
  /** The first request for the orbs. Undefined before it is sent, and again if it has failed. */
  private static loading?: Promise<void>;

  /** Loads the orbs, and shows them in `list`, which is a part of the home's interface. */
  static init(list: List<OrbCell>): void {
    BuildQueueManager.uiList = list;
    list.renderHandler = BuildQueueManager.showOrb;
    MaterialBagManager.elfEnergy = () => BuildQueueManager.allEnergy;
    net.listen(pb.sc_build_spirit_info_noitfy, BuildQueueManager, BuildQueueManager.handleQueueInfo);
    EventManager.on('reconnected', BuildQueueManager, BuildQueueManager.load);
    timer.loop(1000, list, list.refresh);
    void BuildQueueManager.ready();
  }

  /** Resolves when the orbs are loaded. If loading them has failed, this tries again. */
  static ready(): Promise<void> {
    BuildQueueManager.loading ??= unlessScreensClose(BuildQueueManager.load()).catch((failure) => {
      BuildQueueManager.loading = undefined;
      throw failure;
    });
    return BuildQueueManager.loading;
  }

  static get allEnergy(): number {
    return BuildQueueManager.allInfos.reduce((sum, orb) => sum + orb.num, 0);
  }

  static get allInfos(): SpriteBuildQueueInfo[] {
    return BuildQueueManager.elfInfoHash.getValues();
  }

  /** Returns an orb, or null if the orb is locked. */
  static getInfoById(id: number): SpriteBuildQueueInfo | null {
    return BuildQueueManager.elfInfoHash.get(id);
  }

  static handleQueueInfo({ sInfo }: Pick<pb.sc_get_spirit_info, 'sInfo'>): void {
    BuildQueueManager.elfInfoHash.clear();
    for (const orb of sInfo) BuildQueueManager.elfInfoHash.add(orb.id, new SpriteBuildQueueInfo(orb));
    BuildQueueManager.uiList.array = ORB_IDS;
  }

  static async unlock(idx: number): Promise<void> {
    const request = new pb.cs_unlock_spirit({ idx });
    const isUnlocked = () => BuildQueueManager.getInfoById(idx) !== null;
    const reply = await replyOrChange(net.sendAndWait(request), isUnlocked, BuildQueueManager.load);
    if (reply) BuildQueueManager.elfInfoHash.add(idx, new SpriteBuildQueueInfo(reply.sInfo!));
  }

  /** Fills an orb at once. This costs leaves (a currency). */
  static async buySpirit(idx: number): Promise<void> {
    await replyOrDone(net.sendAndWait(new pb.cs_buy_spirit({ idx })), async () => {
      await BuildQueueManager.load();
      return BuildQueueManager.getInfoById(idx)!.isFull;
    });
    const orb = BuildQueueManager.getInfoById(idx)?.srvInfo;
    if (orb) orb.remain = orb.total;
  }

  private static async load(): Promise<void> {
    BuildQueueManager.handleQueueInfo(await net.sendAndWait(new pb.cs_get_spirit_info()));
  }

  private static showOrb({ imgMask, imgBar, imgLock }: OrbCell, index: number): void {
    const orb = BuildQueueManager.getInfoById(ORB_IDS[index]);
    imgMask.y = (1 - (orb ? orb.num / orb.total : 0)) * imgMask.height;
    imgBar.visible = index < ORB_IDS.length - 1;
    imgLock.visible = orb === null;
  }
}
