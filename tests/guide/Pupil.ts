import { EXPERIENCE } from '#rules/item';
import { lastExpOfLevel } from '#rules/level';
import { table } from '#server/core/tables';
import type { Player as Saved, World } from '#server/core/World';
import { count, give } from '#server/item';
import { AT_REST, followGuide, OVERLAY } from '../inGuide';
import type { Player } from '../Player';
import type { Playground } from '../Playground';

/** Steps without a task for the player, or whose task was done in the step before. */
const UNSEEN = '1-2 3-4 5-18 5-25 12-4 13-1 13-2 13-5 15-1 16-1 16-2 17-1 17-2 17-4 18-1 18-8 22-3'.split(
  ' ',
);

function raise(world: World, saved: Saved, level: number): void {
  const exp = lastExpOfLevel([...table('characterLevel').values()], level - 1) + 1;
  give(world, saved, [{ id: EXPERIENCE, cnt: exp - count(saved, EXPERIENCE) }]);
}

/** A player who has come through role creation and follows the new-player guide. */
export class Pupil {
  private readonly seen = new Set<string>();

  private constructor(
    readonly player: Player,
    readonly saved: Saved,
    private readonly world: World,
  ) {}

  /** Enters the game. For a higher `level`, the main tasks up to it are done, and its lesson comes next. */
  static async enter(playground: Playground, uid: number, level = 1, fields: object = {}): Promise<Pupil> {
    const done = Object.fromEntries(Array.from({ length: level - 1 }, (_, index) => [index + 1, true]));
    const guide = { isPupil: true, main: level > 1 ? 99 : 0 };
    await playground.control('player', { uid, guide, tasks: { done }, ...fields });
    const { world } = playground.server;
    if (level > 1) world.runTransaction(() => raise(world, world.player(uid), level));
    return new Pupil(await playground.enter(uid), world.player(uid), world);
  }

  /** Follows the next lesson to its end. Reloads the page at each of the given steps. */
  async follow(...reloads: string[]): Promise<void> {
    const { player } = this;
    await player.closeBoxesUntil('game.guideStep().mainID < 99');
    for (const step of reloads) {
      await followGuide(player, step, (done) => this.seen.add(done));
      await player.page.reload();
      await player.page.waitForFunction('window.game?.ready()');
    }
    await followGuide(player, AT_REST, (done) => this.seen.add(done));
  }

  /** Gives the experience that a player gets between the lessons, up to this level. */
  playUntil(level: number): void {
    this.world.runTransaction(() => raise(this.world, this.saved, level));
  }

  /** Closes the dialogs about a new level, until the next lesson has started by itself. */
  waitForLesson(): Promise<void> {
    return this.player.closeBoxesUntil(`game.where('${OVERLAY}.mcTalkCon') && !game.modules().length`);
  }

  /** Returns the steps of these lessons that the player was never asked to do. */
  missed(first: number, last: number): string[] {
    return [...table('newPlayerGuide').values()]
      .filter(({ mainID }) => mainID >= first && mainID <= last)
      .map(({ mainID, stepID }) => `${mainID}-${stepID}`)
      .filter((step) => !this.seen.has(step) && !UNSEEN.includes(step));
  }
}
