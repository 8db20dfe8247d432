/*
 * Shows filters, moving masks and shapes, and snapshots. The constructor sets the filters once, a
 * frame timer drives the movement, and a single timer takes the photos after one second.
 */
import { DisplayUtil } from '#core/util/DisplayUtil';
import { viewOf } from '#core/view/viewOf';
import { blur, contrast } from '#engine/filters';
import { GlowFilter } from '#engine/GlowFilter';
import { Snapshot } from '#engine/Snapshot';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { EffectsUI } from '#ui/gallery/EffectsUI';
import type { Section } from '../main';

class Effects extends viewOf(EffectsUI) {
  private frames = 0;

  constructor() {
    super();
    this.blurred.filters = [blur(5)];
    this.glowing.filters = [new GlowFilter('#ffff00', 10)];
    DisplayUtil.setDark(this.dark);
    this.flat.filters = [contrast(-100)];
    this.strong.filters = [contrast(60)];
    this.stacked.filters = [new GlowFilter('#58aedc', 8)];
    this.stacked.gray = true;
    timer.frameLoop(1, this, this.move);
    timer.once(1000, this, this.takePhotos);
  }

  private move(): void {
    const turn = ++this.frames / 60;
    this.spot.x = 90 + 60 * Math.sin(turn * 2);
    // The angle grows from -90 towards 270 and starts over every 240 frames, when turn reaches a
    // multiple of 4.
    this.clock.endAngle = -90 + ((turn * 90) % 360);
    this.cutout.x = 30 + 30 * Math.cos(turn);
    // Slides from -174 up to 0 in 174 frames, then jumps back.
    this.progress.x = -174 + ((turn * 60) % 174);
  }

  private takePhotos(): void {
    const photos = [new Snapshot(), new Snapshot(stage, [blur(5)]), new Snapshot(this.blending)];
    for (const photo of photos) {
      // The smaller ratio makes the photo fit into 256 by 220 undistorted: 1280 by 720 gives 0.2,
      // so 256 by 144.
      const scale = Math.min(256 / photo.width, 220 / photo.height);
      this.photos.addChild(photo).size(photo.width * scale, photo.height * scale);
    }
  }
}

export default { title: '效果', make: () => new Effects() } satisfies Section;
