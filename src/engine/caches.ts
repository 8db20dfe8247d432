import type { RenderGroup } from 'pixi.js';

/** Updates the cached bitmap of each node in which something has changed. Returns whether anything has changed. */
export function refreshCaches(group: RenderGroup): boolean {
  let changed =
    group.structureDidChange ||
    group.childrenRenderablesToUpdate.index > 0 ||
    Object.values(group.childrenToUpdate).some(({ index }) => index > 0);
  for (const child of group.renderGroupChildren) changed = refreshCaches(child) || changed;
  if (changed && group.isCachedAsTexture) group.updateCacheTexture();
  return changed;
}
