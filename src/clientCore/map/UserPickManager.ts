import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { PickProgress } from './PickProgress';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.MAP_ITEM_PICK]: [item: pb.Item, corner: { x: number; y: number }];
  }
}

/**
 * Messages that tell the player why a pick has ended early. The keys are the values of `isOver` in the server's reply.
 */
const END_MESSAGES: Record<number, string | undefined> = {
  1: '当前物品已经全部领完！',
  2: '当前物品已到领取上限！',
};

/** The pick in progress. All times are in milliseconds. */
interface Pick {
  posId: number;
  /** Top left corner of the picked item on the map. */
  pos: { x: number; y: number };
  startTime: number;
  oneTime: number;
  wholeTime: number;
  requested: number;
  /** Whether the player has seen the message that the pick has ended early. Later replies do not repeat the message. */
  isOver: boolean;
}

/** Controls how the player picks an item on a world map: shows the progress and requests one reward per interval. */
export class UserPickManager {
  private static _ins?: UserPickManager;
  private readonly progress = new PickProgress();
  private pick?: Pick;

  static get ins(): UserPickManager {
    UserPickManager._ins ??= new UserPickManager();
    return UserPickManager._ins;
  }

  get isPicking(): boolean {
    return this.pick !== undefined;
  }

  /** Starts picking an item. Replaces a pick that is still running. */
  startPick(posId: number, pos: { x: number; y: number }): void {
    const { v1: oneTime, v2: wholeTime } = xls.get('mapObject').get(posId)!.reapTime;
    this.pick = {
      posId,
      pos,
      startTime: Date.now(),
      oneTime: oneTime * 1000,
      wholeTime: wholeTime * 1000,
      requested: 0,
      isOver: false,
    };
    timer.frameLoop(1, this, this.updatePicking);
    this.progress.showProgress(0, wholeTime);
    PeopleManager.getInstance().player.showProgress(this.progress);
  }

  stopPick(): void {
    this.pick = undefined;
    timer.clear(this, this.updatePicking);
    this.progress.removeSelf();
  }

  /** Asks whether to stop the pick. If the player agrees, stops it and runs `goOn`. */
  askToStop(text: string, goOn: () => unknown = () => {}): void {
    const stop = () => {
      this.stopPick();
      goOn();
    };
    const question = alert.showSmall(text, { callBack: { caller: this, funArr: [stop] } });
    question.onEvent('leaving_map', question.destroy);
  }

  updatePicking(): void {
    const pick = this.pick!;
    const elapsed = Date.now() - pick.startTime;
    const due = Math.floor(elapsed / pick.oneTime);
    if (due > pick.requested) {
      pick.requested = due;
      void this.pickOneReward(pick);
    }
    this.progress.showProgress(elapsed, pick.wholeTime);
    if (elapsed >= pick.wholeTime) this.stopPick();
  }

  /** Requests one reward. If the reply arrives after the pick has ended, the player still gets the items. */
  private async pickOneReward(pick: Pick): Promise<void> {
    const { posId, pos } = pick;
    const { isOver, items } = await net.sendAndWait(new pb.cs_once_map_pick_item({ posId }));
    for (const item of items) {
      alert.showFWords(`获得：${ItemsInfo.getItemName(item.id)} x${item.cnt}`);
      EventManager.event(globalEvent.MAP_ITEM_PICK, [item, pos]);
    }
    const end = END_MESSAGES[isOver];
    if (!end || pick.isOver) return;
    pick.isOver = true;
    alert.showFWords(end);
    if (this.pick === pick) this.stopPick();
  }
}
