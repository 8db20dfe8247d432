import { viewOf } from '#core/view/viewOf';
import { MapRewardItemUI } from '#ui/commonUI/MapRewardItemUI';

/** Content of a bubble: a picture, and for products also their number. */
export interface BubbleContent {
  picture: string;
  count?: number;
  /** Whether all products in the queue are finished. */
  isComplete?: boolean;
}

const PRODUCT_SCALE = 0.5;

/** The bubble above a workshop or a flower. It shows products to collect or an action that the item needs. */
export class MapRewardItem extends viewOf(MapRewardItemUI) {
  show({ picture, count, isComplete = false }: BubbleContent): void {
    const look = isComplete ? 2 : 1;
    this.mcBg.skin = `commonUI/bg${look}.png`;
    this.mcNumBg.skin = `commonUI/numBg${look}.png`;
    this.mcRewardImg.skin = picture;
    this.mcRewardImg.scale(count === undefined ? 1 : PRODUCT_SCALE);
    this.mcNumBg.visible = this.txtNum.visible = count !== undefined;
    this.txtNum.text = `x${count}`;
  }
}
