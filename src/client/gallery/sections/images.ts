/*
 * Shows pictures that are stretched, repeated, cut into clips or given their skin late, with two
 * timers changing them after construction.
 */
import { viewOf } from '#core/view/viewOf';
import { timer } from '#engine/timer';
import { ImagesUI } from '#ui/gallery/ImagesUI';
import type { Section } from '../main';

class Images extends viewOf(ImagesUI) {
  private count = 0;

  constructor() {
    super();
    this.stretched.size(220, 84);
    this.stretchedButton.size(180, 110);
    this.repeated.size(366, 84);
    timer.loop(400, this, this.next);
    timer.once(500, this, this.showLate);
  }

  private next(): void {
    this.count++;
    // Goes round the indexes 0 to 3. The first tick shows clip 1 and number 137, the fourth clip 0
    // and number 548.
    this.clip.index = this.count % 4;
    this.number.value = this.count * 137;
  }

  private showLate(): void {
    this.late.skin = 'parts/tulip.png';
    this.corner.skin = 'parts/seed.png';
  }
}

export default { title: '图片', make: () => new Images() } satisfies Section;
