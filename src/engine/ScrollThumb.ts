import { Events } from './Events';
import { Image } from './Image';
import type { SpriteEvent } from './PointerInput';
import type { ScrollBar } from './ScrollBar';
import { Sprite } from './Sprite';
import { stage } from './stage';

/** Track and thumb of a scroll bar that is to be seen. A press on them takes the thumb along. */
export class ScrollThumb extends Sprite {
  private readonly track = this.addChild(new Image());
  private readonly thumb = this.addChild(new Image());
  private shownLength = 0;

  constructor(private readonly bar: ScrollBar) {
    super();
    this.track.on(Events.LOADED, this, this.follow);
    this.thumb.on(Events.LOADED, this, this.follow);
    this.on(Events.MOUSE_DOWN, this, this.onPress);
    this.on(Events.UNDISPLAY, this, this.onRelease);
  }

  get skin(): string {
    return this.track.skin;
  }
  set skin(skin: string) {
    this.track.skin = skin;
    this.thumb.skin = skin.replace(/(\.\w+)$/, '_bar$1');
  }

  set pageLength(length: number) {
    this.shownLength = length;
    this.follow();
  }

  follow(): void {
    const { bar, track, thumb } = this;
    const range = bar.max - bar.min;
    const place = range > 0 ? Math.min(Math.max((bar.value - bar.min) / range, 0), 1) : 0;
    const share = this.shownLength > 0 ? this.shownLength / (this.shownLength + range) : 0;
    if (bar.isVertical) {
      track.height = bar.height;
      if (share > 0) thumb.height = Math.max(bar.height * share, thumb.width);
      thumb.pos((track.width - thumb.width) / 2, (bar.height - thumb.height) * place);
    } else {
      track.width = bar.width;
      if (share > 0) thumb.width = Math.max(bar.width * share, thumb.height);
      thumb.pos((bar.width - thumb.width) * place, (track.height - thumb.height) / 2);
    }
  }

  private onPress(event: SpriteEvent): void {
    event.stopPropagation();
    this.bar.stopScroll();
    this.onMove(event);
    stage.on(Events.MOUSE_MOVE, this, this.onMove);
    stage.on(Events.MOUSE_UP, this, this.onRelease);
  }

  private onMove(event: SpriteEvent): void {
    const { bar, thumb } = this;
    const point = this.globalToLocal(event.stageX, event.stageY);
    const share = bar.isVertical
      ? (point.y - thumb.height / 2) / (bar.height - thumb.height)
      : (point.x - thumb.width / 2) / (bar.width - thumb.width);
    bar.value = bar.min + share * (bar.max - bar.min);
  }

  private onRelease(): void {
    stage.off(Events.MOUSE_MOVE, this, this.onMove);
    stage.off(Events.MOUSE_UP, this, this.onRelease);
  }
}
