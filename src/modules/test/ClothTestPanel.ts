/*
 * Tries clothes on an avatar of its own and lists the pieces it wears. Each change is made on the
 * current `Person`, and `showWorn` then reads the ids back from it, so the list follows the avatar
 * and not the input. The avatar exists from `initOver` until `closeOver`, and a change of sex
 * replaces it.
 */
import { ClothData } from '#clientCore/data/ClothData';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { Person } from '#clientCore/person/Person';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { ClothTestUI } from '#ui/test/ClothTestUI';
import { idIn } from './idIn';

const SCALE = 0.7;

/** Dresses a bare avatar in any suit or piece. The player's own clothes stay as they are. */
export class ClothTestPanel extends viewOf(ClothTestUI) {
  private person!: Person;
  private readonly worn = this.bindList(this.list, {
    render: (cell, id: number) => {
      // An id without cloth data keeps its row, so that the gap can be seen.
      const piece = ClothData.getCloth(id);
      cell.txt.text = piece ? `${id}  ${piece.name}` : `${id}信息丢失了`;
      cell.imgIcon.skin = piece ? ItemsInfo.getItemIconUrl(id) : '';
    },
  });

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this, false));
    this.onClick(this.btnSuit, this.onSuit);
    this.onClick(this.btnCloth, this.onCloth);
    this.onClick(this.btnDown, this.onDownAll);
    this.sex.on(Events.CHANGE, this, this.onSexChange);
  }

  override initOver(): void {
    this.createPeople();
  }

  protected override closeOver(): void {
    this.person.destory();
  }

  private createPeople(): void {
    // The choices count from 0 and the sexes from 1, so the first choice gives sex 1.
    this.person = this.addChild(new Person(this.sex.selectedIndex + 1));
    this.person.scale(SCALE).pos(this.width / 2, this.height / 2);
    this.showWorn();
  }

  private showWorn(): void {
    this.worn.array = this.person.getWearginIds();
  }

  private onSexChange(): void {
    // The old avatar must go before `createPeople` overwrites the only reference to it.
    this.person.destory();
    this.createPeople();
  }

  private onSuit(): void {
    const id = idIn(this.txtSuit);
    const { clothes } = SuitsInfo.getSuitInfo(id, this.person.sex);
    // The check comes before undressing, so an unknown suit leaves the avatar as it was.
    if (!clothes) {
      tellMissing(id);
      return;
    }
    // A suit replaces everything worn, while `onCloth` adds a piece without undressing first.
    this.person.downAllCloth();
    this.person.upByIdArr(clothes);
    this.showWorn();
  }

  private onCloth(): void {
    const id = idIn(this.txtCloth);
    const piece = ClothData.getCloth(id);
    if (!piece) {
      tellMissing(id);
      return;
    }
    this.person.upById(id);
    this.showWorn();
    console.table(piece.partArr);
  }

  private onDownAll(): void {
    this.person.downAllCloth();
    this.showWorn();
  }
}

const tellMissing = (id: number) => window.alert(`${id}没有!`);
