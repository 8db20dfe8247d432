import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LayerManager } from '#clientCore/frame/LayerManager';
import type { BaseModule } from '#core/base/BaseModule';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { AnimateMovieModuleUI } from '#ui/animateMovie/AnimateMovieModuleUI';
import { AnimateChoicePanel } from './AnimateChoicePanel';
import { AnimateMovieTalkControl } from './AnimateMovieTalkControl';
import { AnimateStoryPanel } from './AnimateStoryPanel';
import { StoryPlayer } from './StoryPlayer';
import type { StoryScript } from './StoryScript';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** A story has ended. `choices` has the options that the player has chosen. */
    [globalEvent.ANIMATE_MOVIE_PLAY_OVER]: [choices?: number[]];
    force_close_animate_movie: [];
  }
}

/** The player's choices from earlier times when the same story was played. */
export interface StoryParam {
  /** One list for each choice of the story, with the indexes of the options that the player has chosen. */
  selectArr?: number[][];
}

const StoryView = viewOf(AnimateMovieModuleUI);

const CORNER = { x: 60, y: 40 };

/** Shows one story on the whole screen. At the end, fires an event with the player's choices. */
export class AnimateMovieMain extends StoryPlayer {
  param?: StoryParam;
  private readonly backdrop = DisplayUtil.createMask(stage.width, stage.height, 1);
  private readonly mask = DisplayUtil.createMask();
  private choicePanel?: AnimateChoicePanel;
  private storyPanel?: AnimateStoryPanel;

  constructor(script: StoryScript) {
    const view = new StoryView();
    super(view, script, new AnimateMovieTalkControl(view.mcTalkDialog));
    view.name = 'movie';
  }

  startPlay(): void {
    const { view, script } = this;
    const { upMainLayer } = LayerManager;
    upMainLayer.addChild(this.backdrop);
    view.fitStage = () => void view.pos(LayerManager.OFFSET, 0);
    upMainLayer.addChild(view);
    view.btnSkip.visible = script.canSkip === true;
    view.btnClose.visible = script.backBtnShow ?? true;
    LayerManager.keepLeft(view.btnClose, CORNER.x).y = CORNER.y;
    this.addEventListeners();
    if (GlobalConfig.guideAutoPlay && guide.isRunning())
      timer.once(GlobalConfig.AUTO_PLAY, this, this.movieOver);
    this.talkAction();
  }

  protected override addEventListeners(): void {
    super.addEventListeners();
    this.view.onClick(this.view.btnClose, () => this.onClose());
    this.view.onClick(this.view.btnSkip, () => this.movieOver());
    BC.addEvent(this, EventManager, 'force_close_animate_movie', this, this.movieOver);
  }

  protected showChoice(options: string[]): void {
    this.choicePanel ??= new AnimateChoicePanel();
    this.openPanel(this.choicePanel, 'choice', this.talkAction);
    this.choicePanel.show(this.param?.selectArr ?? [], options);
  }

  protected onShowLog(): void {
    this.talk.pause();
    this.storyPanel ??= new AnimateStoryPanel();
    this.openPanel(this.storyPanel, 'log', () => this.talk.resume());
    this.storyPanel.show(this.talkLog);
  }

  /** Ends the story. The event fires while the last picture is still visible. */
  protected movieOver(): void {
    if (!this.stop()) return;
    timer.clearAll(this);
    const choices = this.choicePanel?.selectArr ?? [];
    EventManager.event(globalEvent.ANIMATE_MOVIE_PLAY_OVER, [choices]);
    for (const panel of [this.choicePanel, this.storyPanel]) {
      panel?.off(Events.CLOSE, this, this.onPanelClosed);
      panel?.destroy();
      panel?.dispose();
    }
    for (const node of [this.view, this.backdrop, this.mask]) node.dispose();
  }

  private onClose(): void {
    this.askToLeave('是否确认跳过本段剧情？');
  }

  /** Shows a panel above the story, which gets dark. `next` runs when the panel has closed. */
  private openPanel(panel: BaseModule, name: string, next: () => void): void {
    panel.name = name;
    panel.once(Events.CLOSE, this, this.onPanelClosed, [next]);
    LayerManager.upMainLayer.addChild(this.mask);
    LayerManager.upMainLayer.addChild(panel);
  }

  private onPanelClosed(next: () => void): void {
    this.mask.removeSelf();
    next.call(this);
  }
}
