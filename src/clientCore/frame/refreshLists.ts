import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';
import { screens } from './openScreens';

/**
 * Redraws the lists on open screens when the level of the player or the tree rises, because levels unlock many rows.
 */
export function refreshListsWithLevels(): void {
  for (const rise of [globalEvent.USER_LEVEL_UP, globalEvent.TREE_LEVEL_CHANGE])
    EventManager.on(rise, screens, () => screens().forEach(refreshLists));
}

function refreshLists(node: Sprite): void {
  if (node instanceof List) node.refresh();
  else node.children.forEach(refreshLists);
}
