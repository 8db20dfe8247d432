import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { Person } from '#clientCore/person/Person';
import { TryOnOverlay } from '#clientCore/person/TryOnOverlay';

/** A figure that tries on the suits of the showcase. Each suit replaces only the clothes that it covers. */
export class ClothDetailPanel extends TryOnOverlay {
  constructor() {
    super(new Person(LocalInfo.sex), 'luckyDrawActivity/clickAnyWhere.png');
  }

  showCloth(suitId: number): void {
    this.person.upByIdArr(SuitsInfo.getSuitInfo(suitId).clothes ?? []);
  }
}
