import type { Sprite } from '../Sprite';
import { stage } from '../stage';
import { TextBlock } from './TextBlock';
import { TextLook } from './TextLook';

/** Updates all texts when a font has loaded. Until then, rare characters show in another font. */
export function watchLateFonts(): void {
  document.fonts.addEventListener('loadingdone', () => {
    TextLook.clearCaches();
    redraw(stage);
  });
}

/** Lays out all texts in a node again. A text that is not on the stage is updated when it returns. */
function redraw(node: Sprite): void {
  if (node instanceof TextBlock) node.arrange();
  for (const child of node.children) redraw(child);
}
