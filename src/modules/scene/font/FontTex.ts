import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import type { Rising } from './Rising';

export const WORD = { CRIT: 4, ANGER_UP: 5, ANGER_DOWN: 6 } as const;

const RISE = 100;
const FLIGHT_TIME = 1000;

/** A floating word, with or without a number behind it. It takes the same time at every speed. */
export class FontTex extends Sprite {
  get flight(): Rising {
    const { x, y, pivotX, pivotY } = this;
    return {
      x,
      width: 2 * pivotX,
      baseline: y - pivotY,
      speed: RISE / FLIGHT_TIME,
      timeLeft: FLIGHT_TIME * (1 - pivotY / RISE),
    };
  }

  show(word: number, x: number, y: number, text: string): void {
    const colour = word === WORD.ANGER_UP ? 'g' : 'r';
    const skins = [word, ...[...text].map((character) => colour + character)].map(
      (name) => `font/${name}.png`,
    );
    for (const spare of this.children.slice(skins.length)) spare.dispose();
    let width = 0;
    for (const [index, skin] of skins.entries()) {
      const picture = (this.children[index] as Image | undefined) ?? this.addChild(new Image());
      picture.skin = skin;
      picture.pos(width, -picture.height);
      width += picture.width;
    }
    Object.assign(this, { x, y, pivotX: width / 2, pivotY: 0, alpha: 1, visible: true });
    Tween.to<Sprite>(this, { pivotY: RISE }, FLIGHT_TIME, undefined, () => (this.visible = false));
    // Fade the text only in the second half of its flight, so that the player can read it.
    Tween.to<Sprite>(this, { alpha: 0 }, FLIGHT_TIME / 2, undefined, undefined, FLIGHT_TIME / 2);
  }
}
