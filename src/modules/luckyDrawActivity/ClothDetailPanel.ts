import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { Person } from '#clientCore/person/Person';
import { TryOnOverlay } from '#clientCore/person/TryOnOverlay';

/** A figure that tries on the showcase's suits, one over the other. */
export class ClothDetailPanel extends TryOnOverlay {
  constructor() {
    super(new Person(LocalInfo.sex), 'luckyDrawActivity/clickAnyWhere.png');
  }

  showCloth(suitId: number): void {
    this.person.upByIdArr(SuitsInfo.getSuitInfo(suitId).clothes ?? []);
  }
}
