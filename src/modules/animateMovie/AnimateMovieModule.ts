/*
 * Takes a story from loading to its end. init registers the loading of the script as a preload,
 * popupOver starts the player that prepare has made, and removeEventListeners stops it. closeOver
 * then tells the rest of the client that the story is over.
 */
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { viewOf } from '#core/view/viewOf';
import { AnimateMovieModuleUI } from '#ui/animateMovie/AnimateMovieModuleUI';
import { ModulePlayer } from './ModulePlayer';

const OPENING = '11001';

/** Plays the story with the given id on a screen of its own. For authors of stories: no feature opens it. */
export class AnimateMovieModule extends viewOf(AnimateMovieModuleUI) {
  /**
   * Undefined until the script is loaded, so start and stop are called only if it exists.
   */
  private player?: ModulePlayer;

  override init(id: string | number = OPENING): void {
    super.init(id);
    this.addPreLoad(this.prepare(String(id)));
  }

  private async prepare(id: string): Promise<void> {
    const script = await AnimateMovieManager.prepare(id);
    // An unknown id makes the preload fail, and no player is created.
    if (!script) throw new Error(`there is no story ${id}`);
    this.player = new ModulePlayer(this, script);
  }

  override popupOver(): void {
    this.player?.start();
  }

  override removeEventListeners(): void {
    this.player?.stop();
  }

  protected override closeOver(): void {
    EventManager.event(globalEvent.ANIMATE_MOVIE_PLAY_OVER);
  }
}
