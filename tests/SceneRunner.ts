import type { GameHost, Size } from './GameHost';
import type { Player } from './Player';
import type { Pace } from './pace';
import type { NamedScene, Scene } from './Scene';

let lastUid = 1000;

interface Seat {
  player: Player;
  uid: number;
  scene: Scene;
}

/**
 * Plays the scenes of one feature, one after the other. They share a page where possible, since starting the game takes
 * longer than several scenes. After an error, the next scene gets a new page.
 */
export class SceneRunner {
  /** The open page, with its player and the last scene. */
  private seat?: Seat;

  constructor(
    private readonly host: GameHost,
    private readonly size: Size,
    private readonly pace: Pace,
    /** How long one step may take, in milliseconds. */
    private readonly patience = 60_000,
  ) {}

  /** The player of the current or last scene. */
  get player(): Player | undefined {
    return this.seat?.player;
  }

  /** Plays a scene, calls `look`, and closes all screens. Throws on any error of the page. */
  async play(scene: NamedScene, look?: (player: Player) => Promise<unknown>): Promise<void> {
    if (this.seat && !mayFollow(this.seat.scene, scene)) await this.close();
    const seat = this.seat ?? (await this.takeSeat(scene));
    const { player, uid } = seat;
    seat.scene = scene;
    try {
      await this.reach(scene, player, uid);
      await look?.(player);
      await player.page.evaluate(() => window.game.closeAll());
      await player.waitForModules();
      await player.settle();
      player.expectNoPageError();
    } catch (error) {
      seat.scene = { once: true };
      throw error;
    }
  }

  async close(): Promise<void> {
    await this.seat?.player.page.close();
    this.seat = undefined;
  }

  private async takeSeat(scene: Scene): Promise<Seat> {
    const { host } = this;
    const { as = 'advanced', given } = scene;
    const uid = ++lastUid;
    await host.control('player', { uid, advanced: as === 'advanced' });
    const { world } = host.server;
    world.runTransaction(() => given?.(world, world.player(uid)));
    const player = await host.newPlayer(this.size, this.pace);
    this.seat = { player, uid, scene: { once: true } };
    if (as === 'visitor') await player.page.goto(host.address);
    else await player.enter(host.address, uid);
    await player.settle();
    player.page.setDefaultTimeout(this.patience);
    this.seat.scene = scene;
    return this.seat;
  }

  private async reach({ open, datum, taps = [], play }: Scene, player: Player, uid: number): Promise<void> {
    const { world } = this.host.server;
    if (open) await player.open(open, datum);
    for (const path of taps) {
      await player.settle();
      await player.tap(path);
    }
    await play?.(player, world, world.player(uid));
    await player.settle();
  }
}

/** Whether the next scene can use the same page. */
function mayFollow(played: Scene, next: Scene): boolean {
  return isRepeatable(played) && played.as === next.as && played.given === next.given;
}

/** Returns the scenes that can be played several times, grouped by those that can share a page. */
export function inRepeatableRuns(scenes: readonly NamedScene[]): NamedScene[][] {
  const runs: NamedScene[][] = [];
  for (const scene of scenes.filter(isRepeatable)) {
    const run = runs.find(([first]) => mayFollow(first, scene));
    if (run) run.push(scene);
    else runs.push([scene]);
  }
  return runs;
}

function isRepeatable({ once, as }: Scene): boolean {
  return !once && as !== 'visitor';
}
