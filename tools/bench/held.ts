// What screens leave behind: the scenes of every feature, or of those named, are played again and again.
import { GameHost, SMALL } from '../../tests/GameHost';
import { FOR_PICTURES, type Pace, REAL } from '../../tests/pace';
import { featuresWithScenes, loadScenes, type NamedScene } from '../../tests/Scene';
import { inRepeatableRuns, SceneRunner } from '../../tests/SceneRunner';
import { countHeld, listGrown } from '../countHeld';
import { temporaryPages } from '../temporaryPages';

interface Trial {
  rounds: number;
  pace: Pace;
}

/** The gallery's scenes stand for the frame of all screens: they are played often, and really painted. */
const LONG: Trial = { rounds: 50, pace: { ...REAL, speed: FOR_PICTURES.speed } };
/** Ten openings with the first. Every texture is made all the same. */
const SHORT: Trial = { rounds: 9, pace: FOR_PICTURES };

export default async function held(features: string[]): Promise<string[]> {
  const host = await GameHost.open(await temporaryPages('held'));
  const faults: string[] = [];
  try {
    for (const feature of features.length > 0 ? features : featuresWithScenes()) {
      const trial = feature === 'gallery' ? LONG : SHORT;
      for (const scenes of inRepeatableRuns(await loadScenes(feature))) {
        const title = `${feature}/${scenes.map(({ name }) => name).join('+')}`;
        const found = await measure(host, title, scenes, trial).then(
          (grown) => grown.map((name) => `${title} still holds ${name} when closed.`),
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

/** What is lost is lost in every round; the life of the garden behind the screens changes the counts by less. */
async function measure(host: GameHost, title: string, scenes: NamedScene[], { rounds, pace }: Trial) {
  const runner = new SceneRunner(host, SMALL, pace);
  const playAndCount = async (times: number) => {
    for (let round = 0; round < times; round++) for (const scene of scenes) await runner.play(scene);
    return countHeld(runner.player!.page);
  };
  try {
    const before = await playAndCount(1);
    return listGrown(`${title} ×${rounds}`, before, await playAndCount(rounds), rounds);
  } finally {
    await runner.close();
  }
}
