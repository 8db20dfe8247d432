// The part of `npm run bench -- battle` that runs in the game's page.
import { Ticker, type WebGLRenderer } from 'pixi.js';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { SceneManager } from '#clientCore/scene/SceneManager';
import { stage } from '#engine/stage';
import { storage } from '#engine/storage';
import { BATTLE_KIND } from '#rules/scene';
import { CopyManager } from '../../../src/modules/scene/copy/CopyManager';
import { layers } from '../../../src/modules/scene/map/layers';
import { copyOf } from './copyOf';
import { compare, countDraws } from './layer';

const TWO_WAVES = 10503;
const SIX_MONSTERS = 10910;
const FIGHTERS = 12;
/**
 * Number of frames for each measurement. The fight is compared with a copy in plain PixiJS that was made just before.
 * After a few frames, the two would no longer look the same.
 */
const FRAMES = 4;
const ROUNDS = 80;

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

async function enter(stageId: number): Promise<void> {
  storage.setItem('battle_rate', 5);
  await SceneManager.ins.enter(BATTLE_KIND.STORY, stageId);
  CopyManager.ins.currCopy!.openMod = null;
}

/** Plays whole battles: each up to the panel with the result, then back to the garden. */
export async function fight(times: number): Promise<void> {
  stage.speed = 20;
  for (let battle = 0; battle < times; battle++) {
    await enter(TWO_WAVES);
    while (DialogMgr.ins.curShowPanelNum === 0) await wait(20);
    await wait(300);
    DialogMgr.ins.closeAllDialog();
  }
  stage.speed = 1;
}

/** Measures a frame of a fight. `ratio` is its time divided by the time for the same pictures in plain PixiJS. */
export async function measureBattle(): Promise<{ ratio: number; draws: number; pictures: number }> {
  Ticker.shared.autoStart = false;
  Ticker.shared.stop();
  let now = performance.now();
  const frame = () => {
    now += 1000 / 60;
    Ticker.shared.update(now);
  };
  const block = (draw: () => void) => () => {
    for (let index = 0; index < FRAMES; index++) draw();
  };
  const drawn = countDraws();
  const ratios: number[] = [];
  let [draws, pictures] = [0, 0];
  const isFull = () => layers.roleLayer.children.length === FIGHTERS;

  // Measures only while all twelve fighters are alive, then starts the battle again.
  while (ratios.length < ROUNDS) {
    await enter(SIX_MONSTERS);
    await wait(2000);
    if (!isFull()) throw new Error(`Stage ${SIX_MONSTERS} is no fight of six against six`);
    while (isFull() && ratios.length < ROUNDS) {
      const before = drawn();
      frame();
      draws = Math.max(draws, drawn() - before);
      const bare = copyOf(stage.container, layers.roleLayer.container);
      const bareFrame = () => {
        for (const picture of bare.moving) picture.rotation += 0.001;
        stage.renderer.render(bare.root);
      };
      // Draws `bare` once before measuring, so that its texts are already on the graphics card.
      await compare(stage.renderer as WebGLRenderer, 1, bareFrame, () => {});
      ratios.push(await compare(stage.renderer as WebGLRenderer, 1, block(bareFrame), block(frame)));
      pictures = Math.max(pictures, bare.count);
      bare.root.destroy({ children: true });
    }
    CopyManager.ins.currCopy!.close();
  }
  return { ratio: ratios.sort((one, other) => one - other)[ROUNDS / 2], draws, pictures };
}
