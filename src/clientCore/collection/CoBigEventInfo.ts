import type * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { fillMarkers } from './fillMarkers';

/** An event in the player's chronicle. */
export class CoBigEventInfo {
  constructor(
    readonly srvData: pb.ChronicleInfo,
    readonly xlsInfo: xls.Row<'collectChronicle'>,
  ) {}

  get isAchieved(): boolean {
    return this.srvData.finishTime > 0;
  }

  get finishDate(): string {
    const date = new Date(this.srvData.finishTime);
    return `${date.getFullYear()}.${date.getMonth() + 1}.${date.getDate()}`;
  }

  /** Describes the event, or what the player must do for it. */
  get text(): string {
    if (!this.isAchieved) return this.xlsInfo.needType;
    return fillMarkers(this.xlsInfo.chronicleContent, this.srvData.data)
      .map(({ text }) => text)
      .join('');
  }
}
