import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';
import { screens } from './findNode';

/** Much that is listed opens with a level, which may rise late, while the list is looked at. */
export function refreshListsWithLevels(): void {
  for (const rise of [globalEvent.USER_LEVEL_UP, globalEvent.TREE_LEVEL_CHANGE])
    EventManager.on(rise, screens, () => screens().forEach(refreshLists));
}

function refreshLists(node: Sprite): void {
  if (node instanceof List) node.refresh();
  else node.children.forEach(refreshLists);
}
