import { winFirstLinkGame } from './inGames';
import { drag } from './inLineup';
import type { Player } from './Player';

/** The step of a player between two lessons. */
export const AT_REST = '99-1';
export const OVERLAY = 'guide.overlay';
const LINEUP = 'battleArray.BattleArrayModule';

interface Move {
  /** The step, or the kind of screen that must be closed before it. */
  at: string;
  x: number;
  y: number;
}

/** Runs in the page. Returns the place that a player would tap next, once it has not moved for a frame. */
function nextMove([overlay, goal]: readonly [string, string]): Move | undefined {
  const { game } = window;
  const { mainID, stepID, moduleName, showMaskBehavior } = game.guideStep();
  const step = `${mainID}-${stepID}`;
  const isLed = game.where(`${overlay}.mcTalkCon`) !== null;
  const hasNews = game.where('dialog.boxFace') || game.text('dialog.txt')?.startsWith('获得新装饰');
  const isRewarded = game.where('dialog.boxBand') && moduleName !== 'AlertRewardPanel' && !isLed;
  const isVisiting = showMaskBehavior === 'waitActivityModuleClose';
  const beside = { x: 5, y: 5, width: 0, height: 0 };
  // If the overlay frames nothing, a tap at any place continues, also one on the text.
  const target = game.where(`${overlay}.mcRoundMask`) ?? game.where(`${overlay}.txtNpcWord`);
  const choices = [
    [step, step === goal && mainID === 99 && beside],
    ['aside', (hasNews || isRewarded) && beside],
    ['home', game.where(`${overlay}.btnBackHome`)],
    [step, step === goal && isLed && beside],
    [step, isLed && target],
    ['game', game.where('dialog.boxShow') && game.reach('dialog.btnStart')],
    ['aside', isVisiting && game.reach('activity.ActivityModule.btnClose')],
    ['aside', game.reach('rewardDetail.RewardDetailModule.btnClose')],
    ['aside', game.reach('story.movie.btnSkip')],
  ] as const;
  const [at, place] = choices.find(([, each]) => each) ?? [];
  if (!at || !place) return undefined;
  const { x, y, width, height } = { width: 0, height: 0, ...place };
  const move = { at, x: x + width / 2, y: y + height / 2 };
  const seen = window as { lastMove?: string };
  const isStill = seen.lastMove === JSON.stringify(move);
  seen.lastMove = isStill ? undefined : JSON.stringify(move);
  return isStill ? move : undefined;
}

/**
 * Runs in the page. Returns the nodes that the guide's text must not cover, but that do not exist. Dialogs are left
 * out, as they may have closed by themselves.
 */
function lostThings(): string[] {
  const { keepFree = '' } = window.game.guideStep();
  return keepFree.split(' ').filter((path) => path && path !== 'dialog' && !window.game.where(path));
}

const stepOf = (player: Player) =>
  player.page.evaluate(() => `${window.game.guideStep().mainID}-${window.game.guideStep().stepID}`);

/**
 * Follows the guide's overlay until it shows the step `goal`. Closes everything else on the way, such as stories and
 * dialogs about a new level. `onStep` is called before each step.
 */
export async function followGuide(
  player: Player,
  goal = AT_REST,
  onStep?: (step: string) => unknown,
): Promise<void> {
  const { page } = player;
  let done = '';
  for (;;) {
    const found = await page.waitForFunction(nextMove, [OVERLAY, goal] as const).catch(async (error) => {
      const state = await page.evaluate((path) => window.game.describe(path), `${OVERLAY}.mcRoundMask`);
      throw new Error(`The guide stands still at ${await stepOf(player)}: ${state}`, { cause: error });
    });
    const { at, x, y } = (await found.jsonValue())!;
    player.expectNoPageError();
    if (at === goal) return;
    if (at !== done && at !== 'aside' && at !== 'game') {
      const lost = await page.evaluate(lostThings);
      if (lost.length > 0) throw new Error(`The guide speaks of ${lost} at ${at}, which is not there`);
      await onStep?.(at);
    }
    done = at;
    if (at === '1-1') await walk(player, x, y);
    else if (at === '17-11') await changePlaces(player);
    else await page.mouse.click(x, y);
    if (at === 'game') await playLinkGame(player);
  }
}

async function walk(player: Player, x: number, y: number): Promise<void> {
  const { page } = player;
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 30, y);
  await player.settle(10);
  await page.mouse.up();
}

/** Swaps two characters. The one that is dropped on the grass first stays in the team. */
async function changePlaces(player: Player): Promise<void> {
  await drag(player, `${LINEUP}.box2`, `${LINEUP}.fightClip`);
  await drag(player, `${LINEUP}.box1`, `${LINEUP}.box2`);
}

async function playLinkGame(player: Player): Promise<void> {
  await player.waitUntilGone('dialog');
  await winFirstLinkGame(player);
}
