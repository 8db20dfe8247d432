import type * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { type ClothPart, ClothPartInfo } from './ClothPartInfo';

/** A piece of clothing in the catalogue. */
export class ClothInfo {
  readonly id: number;
  readonly name: string;
  readonly clothType: number;
  readonly suitId: number;
  readonly partArr: ClothPartInfo[];
  /** The server's data about the piece, if the player owns it. */
  serverInfo?: pb.Clothes;

  constructor(
    readonly xlsInfo: xls.Row<'itemCloth'>,
    parts: readonly ClothPart[],
  ) {
    this.id = xlsInfo.clothesId;
    this.name = xlsInfo.name;
    this.clothType = xlsInfo.kind;
    this.suitId = xlsInfo.suitId;
    this.partArr = parts.map((part) => new ClothPartInfo(part));
  }
}
