/*
 * Plays a fighter's clips and turns the skeleton's label and stop events into promises.
 * `playToLabel` starts a clip and `resumeToLabel` continues a paused one; both leave a pending
 * wait in `awaited`, which the event handlers or the next `playAni` settle. `playAni` is also the
 * way back to idle, either at once or when a marked clip stops.
 */
import { EventManager } from '#core/event/EventManager';
import { getBattleFighterSk } from '#core/res/pathConfig';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { BattleEvent } from '../BattleEvent';
import { BattleSetting } from '../BattleSetting';
import { FighterAni } from './clips';

/** A fighter's skeleton. A wait for a label ends at that label, at the end of the clip, or when another clip begins. */
export class FighterBone extends Sprite {
  private readonly _sk = this.addChild(new SkeletonPlayer());
  private awaited?: { label?: string; pause?: boolean; resolve: () => void };
  private hasStopped = false;
  private _markToIdle = false;

  constructor(id: number) {
    super();
    this._sk.on(Events.STOPPED, this, this.onAniEnd);
    this._sk.on(Events.LABEL, this, this.onAniLabel);
    EventManager.on(BattleEvent.EV_SETTING_CHANGE, this, this.onSettingChange);
    // The event reports only later changes, so the current rate is read once here.
    this.onSettingChange();
    this._sk.url = getBattleFighterSk(id);
    this.playAni(FighterAni.Idle);
  }

  playAni(name: string, loop = true): void {
    // Whoever still waits for the old clip is released first, so a replaced clip leaves no promise
    // pending.
    this.endWait();
    this.hasStopped = false;
    this._markToIdle = false;
    this._sk.play(name, loop);
  }

  /** Plays a clip once. Without a label it resolves at the end. */
  playToLabel(name: string, label?: string, pause = false): Promise<void> {
    this.playAni(name, false);
    return this.waitFor(label, pause);
  }

  resumeToLabel(label: string, pause: boolean): Promise<void> {
    this._sk.resume();
    return this.waitFor(label, pause);
  }

  /** Plays the idle loop after the current clip. */
  markToIdle(): void {
    if (this.hasStopped) this.playAni(FighterAni.Idle);
    else this._markToIdle = true;
  }

  override dispose(): void {
    EventManager.off(BattleEvent.EV_SETTING_CHANGE, this, this.onSettingChange);
    super.dispose();
  }

  private waitFor(label: string | undefined, pause: boolean): Promise<void> {
    return new Promise((resolve) => {
      // The clip may already have stopped, and then no event would come to settle the promise.
      if (this.hasStopped) resolve();
      else this.awaited = { label, pause, resolve };
    });
  }

  private endWait(): void {
    this.awaited?.resolve();
    this.awaited = undefined;
  }

  private onAniLabel(name: string): void {
    // A wait without a label has `undefined` here, which no label name equals, so it lasts until
    // the clip stops or is replaced.
    if (name !== this.awaited?.label) return;
    if (this.awaited.pause) this._sk.pause();
    this.endWait();
  }

  private onAniEnd(): void {
    this.hasStopped = true;
    this.endWait();
    if (this._markToIdle) this.playAni(FighterAni.Idle);
  }

  private onSettingChange(): void {
    this._sk.playbackRate = BattleSetting.rate;
  }
}
