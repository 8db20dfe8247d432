import { NoticeBox } from '#clientCore/alert/NoticeBox';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { askWithRetry } from '#core/net/lostReply';
import { timer } from '#engine/timer';
import { pb } from '#pb';

const POSTS = ['族长', '副族长', '长老', '精英', '族员'];
const SECONDS = 8;

/** Notice that the player was expelled from the family. On the family's map, a countdown takes the player home. */
export class LeaveAlert extends NoticeBox {
  private secondsLeft = SECONDS;

  /** `post` and `nick` belong to the member who expelled the player. `leave` runs when the player closes the notice. */
  constructor(post: number, nick: string, leave: () => void) {
    super(`你已被${POSTS[post - 1] ?? ''}${nick}移出了家族`, () => {
      void askWithRetry(new pb.cs_get_remove_family_popout({ isRead: true }));
      leave();
    });
  }

  open(): void {
    this.show(LayerManager.alertLayer);
    if (!MapInfo.isSelfFamily) return;
    this.showSeconds();
    timer.loop(1000, this, this.tick);
  }

  private tick(): void {
    this.secondsLeft--;
    if (this.secondsLeft > 0) this.showSeconds();
    else this.sure();
  }

  private showSeconds(): void {
    this.txtHint.text = `${this.secondsLeft}秒后离开家族地图`;
  }
}
