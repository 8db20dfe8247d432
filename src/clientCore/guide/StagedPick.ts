import * as alert from '#clientCore/alert/alert';
import { MapManager } from '#clientCore/map/MapManager';
import { MapPickItem } from '#clientCore/map/MapPickItem';
import { PickProgress } from '#clientCore/map/PickProgress';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { Events } from '#engine/Events';
import { Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { STAGED_PICK } from '#rules/guide';
import { placeToPick } from '#rules/mapPick';

const PLACE = { x: 1300, y: 700 };
const PICK_TIME = 2000;

/**
 * Lets a new player pick an item from a map for the first time. Only this client shows the item. The pick lasts for two
 * steps of the guide: in the first one the player taps the item, and in the second one the player waits until it is
 * picked.
 */
export class StagedPick {
  private readonly item = new MapPickItem(new pb.PickItem({ posId: STAGED_PICK.posId, pos: PLACE }));
  private readonly bar = new PickProgress();
  private isOver = false;

  constructor(private readonly onFailed: () => void) {
    MapManager.curMap!.pickLayer.addChild(this.item);
    MapManager.lookAt(PLACE.x, PLACE.y);
    this.item.once(Events.CLICK, this, this.approach);
    timer.frameOnce(1, this, guide.highlight, [this.item]);
  }

  /** Progress of the pick, from 0 to 1. A tween reads the start value 0 here, and then sets the progress of the bar. */
  get progress(): number {
    return 0;
  }
  set progress(progress: number) {
    this.bar.showProgress(progress, 1);
  }

  dispose(): void {
    this.isOver = true;
    timer.clearAll(this);
    Tween.clearAll(this);
    EventManager.offAllCaller(this);
    this.item.dispose();
    this.bar.dispose();
  }

  private approach(): void {
    EventManager.event(globalEvent.NEW_PLAYER_GUIDE_STEP_COM);
    // Keep the item highlighted, so that the player can tap nothing else on the way.
    guide.highlight(this.item);
    EventManager.once(globalEvent.PLAYER_FLY_COMPLETE, this, this.pick);
    PeopleManager.getInstance().flyTo(placeToPick(PLACE));
  }

  private pick(): void {
    this.progress = 0;
    PeopleManager.getInstance().player.showProgress(this.bar);
    guide.highlight(this.bar);
    Tween.to<StagedPick>(this, { progress: 1 }, PICK_TIME, undefined, () => void this.claim());
  }

  private async claim(): Promise<void> {
    const request = new pb.cs_new_player_guide_special_opt({ opt: STAGED_PICK.opt });
    const reply = await net.sendAndWait(request).catch(() => null);
    alert.showGains(reply?.items ?? []);
    if (this.isOver) return;
    if (reply) EventManager.event(globalEvent.NEW_PLAYER_GUIDE_STEP_COM);
    else this.onFailed();
  }
}
