import type { Sprite } from '../Sprite';
import { stage } from '../stage';
import { TextBlock } from './TextBlock';
import { TextLook } from './TextLook';

/** Rare characters are drawn in some other font until theirs has come. */
export function watchLateFonts(): void {
  document.fonts.addEventListener('loadingdone', () => {
    TextLook.forgetDrawn();
    redraw(stage);
  });
}

/** What is off the stage is drawn when it returns. */
function redraw(node: Sprite): void {
  if (node instanceof TextBlock) node.arrange();
  for (const child of node.children) redraw(child);
}
