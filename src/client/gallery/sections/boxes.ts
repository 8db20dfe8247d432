/*
 * Shows containers whose size, rotation, visibility, clipping and position change while the page
 * runs. The constructor fills a belt with flowers and a grid with dots, and a timer then calls
 * move on every frame.
 */
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Rect } from '#engine/Rect';
import { Rectangle } from '#engine/Rectangle';
import { timer } from '#engine/timer';
import { BoxesUI } from '#ui/gallery/BoxesUI';
import type { Section } from '../main';

const FLOWERS = ['tulip', 'seed', 'butterfly', 'rose', 'clover', 'cherry'];

class Boxes extends viewOf(BoxesUI) {
  private frames = 0;

  constructor() {
    super();
    for (const name of [...FLOWERS, ...FLOWERS]) {
      const flower = this.belt.addChild(new Image(`parts/${name}.png`));
      flower.on(Events.CLICK, this, this.showTapped, [name]);
    }
    for (let index = 0; index < 60; index++) {
      const dot = this.cached.addChild(new Rect());
      dot.size(28, 28);
      dot.fillColor = ['#8fd05a', '#ffc94d', '#ff9db5', '#8ad0f2'][index % 4];
      // Ten dots to a row, 36 apart: index 23 lands in column 3 of row 2, at 108, 72.
      dot.pos((index % 10) * 36, Math.floor(index / 10) * 36);
    }
    timer.frameLoop(1, this, this.move);
  }

  private showTapped(name: string): void {
    this.txtTapped.text = `点到了 ${name}`;
  }

  private move(): void {
    // One turn is 60 frames. The middle child of the row is therefore visible for 60 frames and
    // hidden for the next 60.
    const turn = ++this.frames / 60;
    this.frame.size(300 + 60 * Math.sin(turn), 200 + 20 * Math.cos(turn));
    this.spinning.rotation = turn * 90;
    this.row.children[1].visible = turn % 2 < 1;
    this.window.clipArea = new Rectangle(0, 0, 300, 160);
    this.belt.x = -300 + 300 * Math.sin(turn / 2);
    const dots = this.cached.children;
    // Every 30 frames one more dot fades, and it stays faded. Frame 30 changes dot 1, frame 60 dot
    // 2, and with 60 dots frame 1800 reaches dot 0.
    if (this.frames % 30 === 0) dots[(this.frames / 30) % dots.length].alpha = 0.3;
  }
}

export default { title: '容器', make: () => new Boxes() } satisfies Section;
