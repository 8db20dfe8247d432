import type { Page } from 'playwright-core';

export type LiveCounts = Record<string, number>;

/**
 * Counts what the page has in memory after a garbage collection: nodes, also those that are not on the stage, textures,
 * listeners, timers and so on.
 */
export async function countLiveObjects(page: Page): Promise<LiveCounts> {
  await page.waitForTimeout(2000);
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const evaluate = async (expression: string) =>
    (await session.send('Runtime.evaluate', { expression })).result.objectId!;
  const prototypeObjectId = await evaluate('Object.getPrototypeOf(Object.getPrototypeOf(game.stage))');
  const { objects } = await session.send('Runtime.queryObjects', { prototypeObjectId });
  const { result } = await session.send('Runtime.callFunctionOn', {
    objectId: objects.objectId,
    functionDeclaration: 'function () { return this.length; }',
    returnByValue: true,
  });
  await session.detach();
  const counts: LiveCounts = await page.evaluate('game.held()');
  return { ...counts, nodes: result.value };
}

export const hasGrown = (before: LiveCounts, after: LiveCounts): boolean =>
  Object.keys(before).some((name) => after[name] > before[name]);

/** Prints the counts and how much they have changed. Returns the names of those that have grown. */
export function listGrown(title: string, before: LiveCounts, after: LiveCounts): string[] {
  const names = Object.keys(before);
  const growth = (name: string) => after[name] - before[name];
  const change = (name: string) => (growth(name) ? ` (${growth(name) > 0 ? '+' : ''}${growth(name)})` : '');
  console.log(`${title}: ${names.map((name) => `${after[name]} ${name}${change(name)}`).join(', ')}`);
  return names.filter((name) => growth(name) > 0);
}
