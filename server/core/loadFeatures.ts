import { importAll } from '../../base/importAll';
import { leaveOut } from '../../base/leaveOut';
import type { Feature } from './feature';

/** Every feature of the server, in the order of the files' names. */
export async function loadFeatures(): Promise<Feature[]> {
  const features = await importAll<Feature>(new URL('../', import.meta.url));
  return [...features].map(([name, feature]) => ({
    ...feature,
    start(world) {
      try {
        feature.start?.(world);
      } catch (error) {
        leaveOut(`the start of server/${name}.ts`, error);
      }
    },
  }));
}
