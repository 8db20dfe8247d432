import type * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { fillMarkers } from './fillMarkers';

/** An entry of the chronicle. */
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

  /** What happened, or what has yet to. */
  get text(): string {
    if (!this.isAchieved) return this.xlsInfo.needType;
    return fillMarkers(this.xlsInfo.chronicleContent, this.srvData.data)
      .map(({ text }) => text)
      .join('');
  }
}
