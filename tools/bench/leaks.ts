// Finds memory leaks of screens: plays scenes many times and checks that nothing more stays in memory. Takes the names
// of features, or else plays all.
import { GameHost, SMALL } from '../../tests/GameHost';
import { FAST, type Pace, REAL } from '../../tests/pace';
import { featuresWithScenes, loadScenes, type NamedScene } from '../../tests/Scene';
import { inRepeatableRuns, SceneRunner } from '../../tests/SceneRunner';
import { countLiveObjects, hasGrown, listGrown } from '../countLiveObjects';
import { temporaryPages } from '../temporaryPages';

interface RunSettings {
  openings: number;
  pace: Pace;
}

/** Settings for the gallery. Its scenes test the code that all screens share, so they are played often and drawn. */
const LONG: RunSettings = { openings: 50, pace: { ...REAL, speed: FAST.speed } };
/** Settings for all other features. Their screens are not drawn, as that is faster and leaks show anyway. */
const SHORT: RunSettings = { openings: 10, pace: FAST };
/** Number of openings before the first count. They fill the caches, so any later growth is a leak. */
const WARM_UP = 3;
/**
 * Maximum number of times that the objects are counted after the last opening. One count can be too high, because the
 * garden behind the screens may need more objects for a moment. A leak shows in every count.
 */
const COUNTS = 5;

export default async function leaks(features: string[]): Promise<string[]> {
  const host = await GameHost.open(await temporaryPages('held'));
  const faults: string[] = [];
  try {
    for (const feature of features.length > 0 ? features : featuresWithScenes()) {
      const trial = feature === 'gallery' ? LONG : SHORT;
      for (const scenes of inRepeatableRuns(await loadScenes(feature))) {
        const title = `${feature}/${scenes.map(({ name }) => name).join('+')}`;
        const found = await measure(host, title, scenes, trial).then(
          (grown) => grown.map((name) => `${title} leaves ${name} in memory when closed.`),
          (error) => [`${title} could not be played again (is it \`once\`?): ${error.message}`],
        );
        faults.push(...found);
      }
    }
  } finally {
    await host.close();
  }
  return faults;
}

async function measure(host: GameHost, title: string, scenes: NamedScene[], { openings, pace }: RunSettings) {
  const runner = new SceneRunner(host, SMALL, pace);
  const playAndCount = async (times: number) => {
    for (let round = 0; round < times; round++) for (const scene of scenes) await runner.play(scene);
    return countLiveObjects(runner.player!.page);
  };
  try {
    let before = await playAndCount(WARM_UP);
    let after = await playAndCount(openings - WARM_UP);
    // Another visitor on the map needs more objects too, but only a leak grows again.
    if (hasGrown(before, after)) {
      before = after;
      after = await playAndCount(openings - WARM_UP);
    }
    for (let count = 1; count < COUNTS && hasGrown(before, after); count++)
      after = await countLiveObjects(runner.player!.page);
    return listGrown(`${title} ×${openings}`, before, after);
  } finally {
    await runner.close();
  }
}
