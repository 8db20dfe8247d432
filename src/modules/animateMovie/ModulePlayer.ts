/*
 * Runs a story on the screen of a module. start adds the listeners and then runs the first action.
 * Figures that move in or out update the names by side, from which speakerOf takes the name for a
 * line. When the story is over, the module is destroyed.
 */
import { figureOf, rowOfFigure } from '#clientCore/story/figures';
import { StoryPlayer } from '#clientCore/story/StoryPlayer';
import type { NpcIn, NpcOut, Side, StoryScript, Talk } from '#clientCore/story/StoryScript';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { Events } from '#engine/Events';
import type { AnimateMovieModule } from './AnimateMovieModule';
import { AnimateMovieTalkControl } from './AnimateMovieTalkControl';
import { AnimateStoryPanel } from './AnimateStoryPanel';

/** Plays a story inside a module. It darkens the figure that listens, and skips the choices. */
export class ModulePlayer extends StoryPlayer {
  private readonly names: Partial<Record<Side, string>> = {};
  private storyPanel?: AnimateStoryPanel;

  constructor(
    private readonly module: AnimateMovieModule,
    script: StoryScript,
  ) {
    super(module, script, new AnimateMovieTalkControl(module.mcTalkDialog));
  }

  start(): void {
    this.addEventListeners();
    this.talkAction();
  }

  override stop(): boolean {
    return super.stop();
  }

  protected override addEventListeners(): void {
    super.addEventListeners();
    this.view.onClick(this.view.btnClose, () => this.askToLeave('退出后不保留当前进度，确定退出吗？'));
  }

  protected override moveInAction(action: NpcIn): void {
    // A figure without a row leaves undefined here, which speakerOf turns into an empty name.
    this.names[action.pos] = rowOfFigure(figureOf(action.npcID))?.npcName;
    super.moveInAction(action);
  }

  protected override moveOutAction(action: NpcOut): void {
    // Without this, a later line from this side would still carry the name of the figure that
    // left.
    this.names[action.pos] = undefined;
    super.moveOutAction(action);
  }

  protected override talkPlayAction(action: Talk): void {
    super.talkPlayAction(action);
    const { left, right } = this.places;
    // Any side other than 'left' counts as the right one.
    const [speaker, listener] = action.pos === 'left' ? [left, right] : [right, left];
    // Adding the speaker again puts it last in the container, so it is drawn over the listener
    // where the two overlap.
    this.view.mcNpcContainer.addChild(speaker);
    DisplayUtil.setDark(listener);
  }

  protected override speakerOf({ pos }: Talk): string {
    return this.names[pos] ?? '';
  }

  protected override changeBgm(): void {}

  protected showChoice(): void {
    // Runs the next action at once, as the story would otherwise stand still at a choice.
    this.talkAction();
  }

  protected onShowLog(): void {
    this.talk.pause();
    this.storyPanel ??= new AnimateStoryPanel();
    // The panel is reused but the handler runs only once, so it is added again at each opening.
    // Without it the talk would stay paused after the panel closes.
    this.storyPanel.once(Events.CLOSE, this.talk, this.talk.resume);
    this.storyPanel.show(this.talkLog);
  }

  protected movieOver(): void {
    this.module.destroy();
  }
}
