import type { RenderGroup } from 'pixi.js';

/** Has every node that is drawn as a cached bitmap drawn anew once anything in it has changed. */
export function refreshCaches(group: RenderGroup): boolean {
  let changed =
    group.structureDidChange ||
    group.childrenRenderablesToUpdate.index > 0 ||
    Object.values(group.childrenToUpdate).some(({ index }) => index > 0);
  for (const child of group.renderGroupChildren) changed = refreshCaches(child) || changed;
  if (changed && group.isCachedAsTexture) group.updateCacheTexture();
  return changed;
}
