/*
 * Shows text inputs and a slider, and writes what they report into labels. A frame timer moves,
 * scales and turns a box meanwhile.
 */
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { InputUI } from '#ui/gallery/InputUI';
import type { Section } from '../main';

class Input extends viewOf(InputUI) {
  private frames = 0;

  constructor() {
    super();
    for (const input of [this.inputName, this.inputCount, this.inputStory, this.inputMoving]) {
      for (const type of [Events.FOCUS, Events.BLUR, Events.INPUT, Events.ENTER]) {
        // The closure keeps its own type and input, so one label can name the event and the text
        // of whichever input fired.
        input.on(type, this, () => {
          this.txtEvents.text = `${type}：${input.text}`;
        });
      }
    }
    this.slider.on(Events.CHANGE, this, this.showValue);
    // No change has happened yet, so the first value is written by hand.
    this.showValue();
    timer.frameLoop(1, this, this.move);
  }

  private showValue(): void {
    this.txtSlider.text = `音量 ${this.slider.value}`;
  }

  private move(): void {
    const turn = ++this.frames / 60;
    // Swings between 258 and 378, while the scale runs between 0.8 and 1.2 at a faster pace.
    this.boxMoving.x = 318 + 60 * Math.sin(turn);
    this.boxMoving.scale(1 + 0.2 * Math.sin(turn * 1.7));
    this.boxMoving.rotation = 8 * Math.sin(turn);
  }
}

export default { title: '输入', make: () => new Input() } satisfies Section;
