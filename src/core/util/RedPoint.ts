import { pb } from '#pb';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import * as net from '../net/net';
import * as xls from '../xls/xls';
import { HashMap } from './HashMap';

declare module '../event/EventManager' {
  interface GlobalEvents {
    [globalEvent.RED_POINT_CHANGED]: [...ids: number[]];
  }
}

/** A button or another object that shows a red dot while one of its red points is lit. */
export interface RedPointWatcher {
  onRedChange(lit: boolean): void;
}

/**
 * Stores which red points are lit, as the server has sent them, and updates the buttons that show them. A red point
 * marks a feature that has something new for the player. Its id is in the table `littleRed`.
 */
export class RedPoint {
  private static redHash = new HashMap<boolean>();
  private static cacheRedArr: number[] = [];
  private static btnHash = new Map<RedPointWatcher, readonly number[]>();

  /** Resets the class: all red points in the table are unlit, and there are no watchers. */
  static setup(): void {
    RedPoint.redHash = new HashMap();
    RedPoint.btnHash = new Map();
    RedPoint.cacheRedArr = [];
    for (const { id } of xls.get('littleRed').getValues()) RedPoint.redHash.add(id, false);
  }

  static updateAdd(lit: readonly number[], unlit: readonly number[] = []): void {
    for (const id of lit) RedPoint.redHash.add(id, true);
    for (const id of unlit) RedPoint.redHash.add(id, false);
    RedPoint.updateData();
  }

  static updateSub(unlit: readonly number[]): void {
    RedPoint.updateAdd([], unlit);
  }

  static updateData(): void {
    RedPoint.cacheRedArr = RedPoint.redHash
      .toArray()
      .filter(([, lit]) => lit)
      .map(([id]) => Number(id));
    for (const [watcher, ids] of [...RedPoint.btnHash]) {
      if (RedPoint.btnHash.has(watcher)) watcher.onRedChange(RedPoint.checkShow(ids));
    }
  }

  static regBtn(watcher: RedPointWatcher, ids: readonly number[]): void {
    RedPoint.btnHash.set(watcher, ids);
  }

  static unregBtn(watcher: RedPointWatcher): void {
    RedPoint.btnHash.delete(watcher);
  }

  /** Number of watchers, to find leaks. */
  static get count(): number {
    return RedPoint.btnHash.size;
  }

  /** Whether any of the ids is lit. */
  static checkShow(ids: readonly number[]): boolean {
    return ids.some((id) => RedPoint.cacheRedArr.includes(id));
  }

  /** Asks the server again whether this red point is lit. */
  static reqRedPointRefresh(id: number): Promise<void> {
    return RedPoint.refresh([id]);
  }

  static reqRedPointRefreshArr(ids: readonly number[]): Promise<void> | undefined {
    return ids.length > 0 ? RedPoint.refresh(ids) : undefined;
  }

  static refreshAll(): Promise<void> | undefined {
    return RedPoint.reqRedPointRefreshArr(RedPoint.redHash.toArray().map(([id]) => Number(id)));
  }

  private static async refresh(ids: readonly number[]): Promise<void> {
    const { points } = await net.sendAndWait(new pb.cs_flush_system_red_point({ pointTypes: [...ids] }));
    RedPoint.updateAdd(points);
    RedPoint.updateSub(ids.filter((id) => !points.includes(id)));
    EventManager.event(globalEvent.RED_POINT_CHANGED, ids);
  }
}
