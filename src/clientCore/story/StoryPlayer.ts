import * as alert from '#clientCore/alert/alert';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ignoreDoubleTap } from '#core/component/busy';
import { BC } from '#core/event/BC';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import type { ViewOf } from '#core/view/viewOf';
import { Box } from '#engine/Box';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { DESIGN_HEIGHT, stage } from '#engine/stage';
import { Tween } from '#engine/Tween';
import type { AnimateMovieModuleUI } from '#ui/animateMovie/AnimateMovieModuleUI';
import type { AnimateMovieTalkControl } from './AnimateMovieTalkControl';
import { figureOf, pagesOf, rowOfFigure } from './figures';
import type {
  Float,
  Fullscreen,
  LogEntry,
  NpcIn,
  NpcOut,
  Side,
  StoryAction,
  StoryScript,
  Talk,
} from './StoryScript';

const ENTRANCE_TIME = 600;
const CROSS_FADE_TIME = 700;
const FADED_COVER_TIME = 200;
const SHAKE_TIME = 100;

/** Performs the steps of a story on its view. Each step starts the next one when it is over. */
export abstract class StoryPlayer {
  protected readonly talkLog: LogEntry[] = [];
  /** The boxes that contain the figures. The left one is mirrored, so that both figures look to the middle. */
  protected readonly places: Record<Side, Box>;
  private index = 0;
  private ended = false;

  constructor(
    protected readonly view: ViewOf<typeof AnimateMovieModuleUI>,
    protected readonly script: StoryScript,
    protected readonly talk: AnimateMovieTalkControl,
  ) {
    this.places = { left: this.addPlace('left'), right: this.addPlace('right') };
    this.places.left.scaleX = -1;
    view.mcBgImg1.skin = view.mcBgImg2.skin = pathConfig.getAnimateBgPath(script.defaultBg);
    view.bg_black.visible = view.bg_white.visible = false;
    view.imgAuto.visible = false;
  }

  protected abstract showChoice(options: string[]): void;
  protected abstract onShowLog(): void;
  /** Called when the story is over, or when the player leaves it. */
  protected abstract movieOver(): void;

  protected addEventListeners(): void {
    this.view.onClick(this.view.btnAuto, () => this.onAutoClick());
    this.view.onClick(this.view.btnShowLog, () => this.onShowLog());
    BC.addEvent(this, this.talk, 'stop_auto_run', this, this.setAuto, [false]);
  }

  /** Stops all animations and texts. Returns false if the story had already ended. */
  protected stop(): boolean {
    const { left, right } = this.places;
    const { view } = this;
    const wasRunning = !this.ended;
    this.ended = true;
    BC.removeEvent(this);
    this.talk.destroy();
    for (const node of [left, right, view.mcBgImg2, view.bg_black, view.bg_white, view]) Tween.clearAll(node);
    return wasRunning;
  }

  // ---- the steps

  protected talkAction(): void {
    if (this.ended) return;
    const action = this.script.talkInfoList[this.index++];
    if (action) this.perform(action);
    else this.movieOver();
  }

  private perform(action: StoryAction): void {
    console.log(`剧情步骤 ${this.index} ${action.type}`);
    switch (action.type) {
      case 'npcIn':
        this.moveInAction(action);
        break;
      case 'npcOut':
        this.moveOutAction(action);
        break;
      case 'talk':
        this.talkPlayAction(action);
        break;
      case 'float':
        this.floatTalk(action);
        break;
      case 'changeBg':
        this.changeBg(action.bgID);
        break;
      case 'fullscreen':
        void this.fullscreen(action);
        break;
      case 'shake':
        void this.shake(action.range);
        break;
      case 'choice':
        this.showChoice(action.options);
        break;
      default:
        this.performAtOnce(action);
        this.talkAction();
    }
  }

  /** Performs steps that take no time. Unknown steps do nothing. */
  private performAtOnce(action: StoryAction): void {
    if (action.type === 'hideFloat') this.talk.hideFloat(action);
    else if (action.type === 'changeBgm') this.changeBgm(action.id);
    else if (action.type === 'visible' && action.pos in this.places)
      this.places[action.pos].visible = action.isShow;
  }

  protected changeBgm(id: number): void {
    SoundManager.instance.playBgm(pathConfig.getAnimateMusicPath(id));
  }

  // ---- figures

  private addPlace(side: Side): Box {
    const place = this.view.mcNpcContainer.addChild(new Box());
    place.y = DESIGN_HEIGHT;
    place.addChild(new Image());
    place.fitStage = () => {
      place.x = edgeX(side);
    };
    return place;
  }

  private pictureAt(side: Side): Image {
    return this.places[side].children[0] as Image;
  }

  protected moveInAction({ npcID, pos, ani }: NpcIn): void {
    const side = sideOf(pos);
    const place = this.places[side];
    const picture = this.pictureAt(side);
    const figure = figureOf(npcID);
    this.talk.showNpcName(figure, side);
    place.visible = true;
    place.filters = [];
    place.x = edgeX(side);

    picture.skin = pathConfig.getNpcPath(figure)[0];
    const { width, height } = picture;
    const { v1: outward, v2: down } = rowOfFigure(figure)?.npcPosition ?? { v1: 0, v2: 0 };
    picture.pos(outward - width, down - Math.min(DESIGN_HEIGHT, height));

    const next = () => this.talkAction();
    if (ani === 'move') {
      place.x = this.xOutside(side);
      Tween.to<Box>(place, { x: edgeX(side) }, ENTRANCE_TIME, undefined, () => {
        place.x = edgeX(side);
        next();
      });
    } else if (ani === 'ease') {
      place.alpha = 0;
      Tween.to<Box>(place, { alpha: 1 }, ENTRANCE_TIME, undefined, next);
    } else {
      next();
    }
  }

  protected moveOutAction({ pos, ani }: NpcOut): void {
    const side = sideOf(pos);
    const place = this.places[side];
    this.talk.clearTalk();
    const leave = () => {
      place.visible = false;
      place.alpha = 1;
      this.talkAction();
    };
    if (ani === 'move') Tween.to<Box>(place, { x: this.xOutside(side) }, ENTRANCE_TIME, undefined, leave);
    else if (ani === 'ease') Tween.to<Box>(place, { alpha: 0 }, ENTRANCE_TIME, undefined, leave);
    else leave();
  }

  /** Returns the x position at which a figure's box is just outside the stage. */
  private xOutside(side: Side): number {
    const { width } = this.pictureAt(side);
    return edgeX(side) + (side === 'left' ? -width : width);
  }

  // ---- lines

  protected talkPlayAction(action: Talk): void {
    this.talk.showTalk(action, this.talkAction, this);
    for (const place of Object.values(this.places)) place.filters = [];
    this.talkLog.push({ name: this.speakerOf(action), content: pagesOf(action.talkContent).join('\n') });
  }

  private floatTalk(action: Float): void {
    this.talk.showFloat(action, this.talkAction, this);
    this.talkLog.push({ name: '', content: pagesOf(action.talkContent).join('\n') });
  }

  /** Returns the name on the visible name plate, or an empty text if there is none. */
  protected speakerOf({ pos }: Talk): string {
    const { txtLeftName, txtRightName } = this.view.mcTalkDialog;
    const plate = pos === 'left' ? txtLeftName : txtRightName;
    return plate.visible ? plate.text : '';
  }

  // ---- the scene

  private changeBg(id: number): void {
    const { mcBgImg1, mcBgImg2 } = this.view;
    mcBgImg1.skin = pathConfig.getAnimateBgPath(id);
    Tween.to<Image>(mcBgImg2, { alpha: 0 }, CROSS_FADE_TIME, undefined, () => {
      mcBgImg2.skin = mcBgImg1.skin;
      mcBgImg2.alpha = 1;
      this.talkAction();
    });
  }

  private async fullscreen({ color, transTime, coverTime }: Fullscreen): Promise<void> {
    const { bg_black, bg_white } = this.view;
    const cover = color === 'white' ? bg_white : bg_black;
    cover.visible = true;
    cover.alpha = 0;
    await Tween.run<Sprite>(cover, { alpha: 1 }, transTime);
    await Tween.run<Sprite>(cover, { alpha: 0.2 }, transTime, undefined, coverTime);
    await Tween.run<Sprite>(cover, { alpha: 0.2 }, FADED_COVER_TIME);
    cover.visible = false;
    this.talkAction();
  }

  private async shake(range: number): Promise<void> {
    const { view } = this;
    // Move the pivot, not the position: the position changes with the size of the stage, even during the animation.
    const { pivotX, pivotY, mcBgImg1, mcBgImg2 } = view;
    const scaleBackgrounds = (scale: number) => {
      for (const picture of [mcBgImg1, mcBgImg2]) picture.scale(scale);
    };
    // Enlarge the backgrounds, so that their edges stay outside the stage.
    scaleBackgrounds(1 + (2 * range) / DESIGN_HEIGHT);
    for (const direction of [1, -1, 1, -1, 1, 0])
      await Tween.run<Sprite>(
        view,
        { pivotX: pivotX + direction * range, pivotY: pivotY + direction * range },
        SHAKE_TIME,
      );
    scaleBackgrounds(1);
    this.talkAction();
  }

  // ---- buttons

  private onAutoClick(): void {
    this.setAuto(!this.talk.autoPlay);
    ignoreDoubleTap();
  }

  private setAuto(isOn: boolean): void {
    this.talk.autoPlay = isOn;
    this.view.imgAuto.visible = isOn;
  }

  /** Pauses the story, and asks whether to leave it. */
  protected askToLeave(question: string): void {
    this.talk.pause();
    alert.showSmall(question, {
      callBack: { funArr: [() => this.movieOver(), () => this.cancleClose()] },
    });
  }

  private cancleClose(): void {
    if (!this.ended) this.talk.resume();
  }
}

/** Returns the x position of the stage's edge. The story's view lies in the middle of the stage, which may be wider. */
function edgeX(side: Side): number {
  return side === 'left' ? -LayerManager.OFFSET : stage.width - LayerManager.OFFSET;
}

/** Any position other than "left" counts as "right". */
function sideOf(pos: Side): Side {
  return pos === 'left' ? 'left' : 'right';
}
