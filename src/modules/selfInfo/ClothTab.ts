/*
 * Shows a player's clothes in pages of eight, each with its icon and the name of its type. `init`
 * keeps the ids and connects the two buttons, and each change of page goes through `showPage`.
 */
import { CLOTH_TYPE_NAME_OBJ } from '#clientCore/person/CLOTH_TYPE_NAME_OBJ';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { clothTabUI } from '#ui/selfInfo/clothTabUI';

const PAGE_SIZE = 8;

/** The clothes that the player wears, page by page. */
export class ClothTab extends viewOf(clothTabUI) {
  private worn: readonly number[] = [];
  private page = 0;
  private readonly clothes = this.bindList(this.clothList, {
    render(cell, id: number) {
      cell.img.skin = pathConfig.getClothIcon(id);
      cell.txtClothType.text = CLOTH_TYPE_NAME_OBJ[xls.get('itemCloth').get(id)?.kind ?? 0] ?? '';
    },
  });

  override init({ curClothes }: pb.UserBase): void {
    this.worn = curClothes;
    this.onClick(this.btnLeftClothPage, () => this.showPage(this.page - 1));
    this.onClick(this.btnRightClothPage, () => this.showPage(this.page + 1));
    this.showPage(0);
  }

  private showPage(wanted: number): void {
    // There is at least one page, so no clothes give `1/1`. With 17 clothes there are 3 pages, and
    // the last is `slice(16, 24)` with one entry. The clamp makes the buttons harmless at both
    // ends.
    const pages = Math.max(1, Math.ceil(this.worn.length / PAGE_SIZE));
    this.page = Math.min(Math.max(wanted, 0), pages - 1);
    this.clothes.array = this.worn.slice(this.page * PAGE_SIZE, (this.page + 1) * PAGE_SIZE);
    this.txtClothPageNum.text = `${this.page + 1}/${pages}`;
  }
}
