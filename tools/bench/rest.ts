// Counts the draw calls and texture uploads of a frame while nobody touches the screen. Takes the names of features, or
// else plays the scenes of all.
import { DESIGN, GameHost } from '../../tests/GameHost';
import type { Player } from '../../tests/Player';
import { FAST } from '../../tests/pace';
import { featuresWithScenes, loadScenes } from '../../tests/Scene';
import { SceneRunner } from '../../tests/SceneRunner';
import { temporaryPages } from '../temporaryPages';
import { DRAWS, UPLOADS } from './page/glCalls';

const MAX_DRAWS = 60;
const FRAMES = 20;

interface Frame {
  draws: number;
  uploads: number;
}

export default async function rest(features: string[]): Promise<string[]> {
  const host = await GameHost.open(await temporaryPages('rest'));
  const faults: string[] = [];
  try {
    for (const feature of features.length > 0 ? features : featuresWithScenes()) {
      const runner = new SceneRunner(host, DESIGN, FAST);
      for (const scene of await loadScenes(feature)) {
        const title = `${scene.feature}/${scene.name}`;
        await runner
          .play(scene, async (player) => faults.push(...judge(title, await watchFrames(player))))
          .catch((error) => faults.push(`${title} could not be played: ${error.message}`));
      }
      await runner.close();
    }
  } finally {
    await host.close();
  }
  return faults;
}

/**
 * Prints the results of a scene, and returns an error message for each exceeded limit. Uses the median number of draw
 * calls, since a single frame may also update a texture that the others only show.
 */
function judge(title: string, frames: Frame[]): string[] {
  const draws = frames.map((frame) => frame.draws).sort((one, other) => one - other)[FRAMES / 2];
  const uploading = frames.filter(({ uploads }) => uploads > 0).length;
  console.log(`${title}: ${draws} draw calls, uploads in ${uploading} of ${FRAMES} frames`);
  return [
    ...(draws > MAX_DRAWS ? [`${title} may take at most ${MAX_DRAWS} draw calls.`] : []),
    ...(uploading === FRAMES ? [`${title} uploads a texture in every frame.`] : []),
  ];
}

function watchFrames({ page }: Player): Promise<Frame[]> {
  return page.evaluate(
    async ({ kinds, wanted }) => {
      const { renderer, container } = window.game.stage;
      type Methods = Record<string, (...args: unknown[]) => unknown>;
      // Replaces functions of this WebGL context to count their calls. They are restored below.
      const { gl } = renderer as unknown as { gl: Methods };
      const frames: Frame[] = [];
      let frame: Frame = { draws: 0, uploads: 0 };
      for (const kind of ['draws', 'uploads'] as const) {
        for (const name of kinds[kind]) {
          const call = gl[name];
          gl[name] = (...args) => {
            frame[kind]++;
            return call.apply(gl, args);
          };
        }
      }
      const watcher = {
        postrender(drawn: { container: unknown }) {
          if (drawn.container !== container.parent) return;
          frames.push(frame);
          frame = { draws: 0, uploads: 0 };
        },
      };
      renderer.runners.postrender.add(watcher);
      while (frames.length < wanted) await new Promise(requestAnimationFrame);
      renderer.runners.postrender.remove(watcher);
      for (const name of Object.values(kinds).flat()) delete gl[name];
      return frames.slice(0, wanted);
    },
    { kinds: { draws: DRAWS, uploads: UPLOADS }, wanted: FRAMES },
  );
}
