/*
 * Plays the scenes of the chosen features against one shared game host. The features run
 * concurrently, each with a runner of its own.
 */
import { afterAll, beforeAll, test } from 'vitest';
import { GameHost, SMALL } from './GameHost';
import { FAST } from './pace';
import { featuresWithScenes, loadScenes } from './Scene';
import { SceneRunner } from './SceneRunner';

/** `npm test -- tests/scenes/friends.ts` names the features to play. */
const features = process.env.SCENES?.split(',') ?? featuresWithScenes();

let host: GameHost;
beforeAll(async () => {
  host = await GameHost.open(process.env.PAGES!);
});
afterAll(() => host.close());

test.concurrent.for(features)(
  'the scenes of %s open and close without an error',
  async (feature, { expect, onTestFinished }) => {
    const runner = new SceneRunner(host, SMALL, FAST);
    onTestFinished(() => runner.close());
    const failures: string[] = [];
    for (const scene of await loadScenes(feature)) {
      // A failing scene is noted and the loop goes on, so a single run lists all the broken scenes
      // of a feature.
      await runner.play(scene).catch((error) => failures.push(`${scene.name}: ${error.message}`));
    }
    expect(failures.join('\n\n')).toBe('');
  },
);
