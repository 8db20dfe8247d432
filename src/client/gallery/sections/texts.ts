/*
 * Fills a gallery page with samples of text: a text that states its own measured size, HTML with
 * styles and a picture, player-written markup shown literally, and a grid of labels that change
 * every frame. The constructor sets up everything once, and then the frame loop drives only the
 * labels.
 */
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import { Label } from '#engine/Label';
import { timer } from '#engine/timer';
import { TextsUI } from '#ui/gallery/TextsUI';
import type { Section } from '../main';

class Texts extends viewOf(TextsUI) {
  private frames = 0;

  constructor() {
    super();
    const { txtMeasures } = this;
    txtMeasures.text = '这段文字的行数、最宽一行和高度，写下后马上就知道。';
    // Read before the next line appends to the same text, so the numbers describe the first
    // sentence alone.
    const { lines, textWidth, textHeight } = txtMeasures;
    txtMeasures.text += `${lines.length} 行，${Math.round(textWidth)} × ${textHeight}`;
    this.htmlStory.innerHTML =
      '<span style="color:#b94866">桃桃</span>送给你 <b>3 朵</b><img src="parts/tulip.png" width="34" height="34">' +
      '<span style="color:#44802c;font-size:30px">郁金香</span>，魅力值 <font color="#f0a32b">+2,460</font>。<br>' +
      '<i>谢谢你</i>常来<u>我的花园</u>，明天也要来哦，记得带上小水壶和新的花种子！';
    const written = '<b>玩家写的</b> & <img src=x>';
    this.htmlPlayer.innerHTML = `${StringUtils.getColorText(written, '#33789f')}<br>原样显示`;
    for (let index = 0; index < 40; index++) {
      // Fills rows of five: index 7 goes to column 2, row 1, which is x 236, y 29.
      this.boxClocks.addChild(new Label()).pos((index % 5) * 118, Math.floor(index / 5) * 29);
    }
    timer.frameLoop(1, this, this.tick);
  }

  private tick(): void {
    this.frames++;
    for (const [index, clock] of (this.boxClocks.children as Label[]).entries()) {
      // The factor gives each label its own pace: in frame 3, index 0 formats 3 and index 39
      // formats 120.
      clock.text = StringUtils.getDateStr(this.frames * (index + 1));
    }
  }
}

export default { title: '文字', make: () => new Texts() } satisfies Section;
