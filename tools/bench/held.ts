// What screens leave behind: the scenes of every feature, or of those named, are played again and again.
import { GameHost, SMALL } from '../../tests/GameHost';
import { REAL } from '../../tests/pace';
import { featuresWithScenes, loadScenes, type NamedScene } from '../../tests/Scene';
import { inRepeatableRuns, SceneRunner } from '../../tests/SceneRunner';
import { countHeld, listGrown } from '../countHeld';
import { temporaryPages } from '../temporaryPages';

const ROUNDS = 4;
/** These scenes stand for the frame of all screens, where even a rare loss would add up. */
const FRAME = { feature: 'gallery', rounds: 50 };
const PACE = { ...REAL, speed: 4 };

export default async function held(features: string[]): Promise<string[]> {
  const host = await GameHost.open(await temporaryPages('held'));
  const faults: string[] = [];
  try {
    for (const feature of features.length > 0 ? features : featuresWithScenes()) {
      const rounds = feature === FRAME.feature ? FRAME.rounds : ROUNDS;
      for (const scenes of inRepeatableRuns(await loadScenes(feature))) {
        const title = `${feature}/${scenes.map(({ name }) => name).join('+')}`;
        const found = await measure(host, title, scenes, rounds).then(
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
async function measure(host: GameHost, title: string, scenes: NamedScene[], rounds: number) {
  const runner = new SceneRunner(host, SMALL, PACE);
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
