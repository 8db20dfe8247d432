import { ignoreDoubleTap } from '#core/component/busy';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import type { ViewOf } from '#core/view/viewOf';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { haveReacted } from '#engine/sight';
import type { SoundChannel } from '#engine/sound';
import { timer } from '#engine/timer';
import type { TalkDialogUI } from '#ui/animateMovie/panel/TalkDialogUI';
import { figureOf, nameOfFigure, pagesOf } from './figures';
import type { BubbleName, Float, HideFloat, Side, Talk } from './StoryScript';

const TICK = 100;
const ROWS = [0, 1, 2] as const;
const BUBBLES = (['left', 'middle', 'right'] as const).flatMap((column) =>
  ROWS.map((row): BubbleName => `${column}_${row}`),
);
const LOOKS = {
  told: { color: '#ffffff', arrow: 'animateMovie/btn_continue2.png' },
  said: { color: '#805329', arrow: 'animateMovie/btn_continue.png' },
};

/** Types the lines of a story into its boxes, page by page, as the player reads on. */
export class AnimateMovieTalkControl extends EventDispatcher {
  private pages: string[] = [];
  private page = 0;
  /** The letters of the page, and how many of them show. */
  private letters: string[] = [];
  private typed = 0;
  private label = this.dialog.txtTalk;
  /** From the start of a line until its last page has been turned. */
  private isPlaying = false;
  private onRead?: () => void;
  private voice?: SoundChannel;
  private isAuto = false;
  private isPaused = false;
  private touchedAt = Number.NEGATIVE_INFINITY;

  constructor(protected readonly dialog: ViewOf<typeof TalkDialogUI>) {
    super();
    this.hideFloatByPos('all');
    for (const name of BUBBLES) {
      const { imgLeftName, txtLeftName, imgRightName, txtRightName } = dialog[name];
      const isRight = name.startsWith('right');
      imgLeftName.visible = txtLeftName.visible = !isRight;
      imgRightName.visible = txtRightName.visible = isRight;
    }
    // Wide screens have room beside the dialog, where a tap counts too.
    dialog.hitArea = { contains: () => true };
    dialog.on(Events.CLICK, this, this.playerTouch);
  }

  /** Pages turn by themselves. */
  get autoPlay(): boolean {
    return this.isAuto;
  }
  set autoPlay(value: boolean) {
    if (value && !this.isAuto) this.startTyping();
    this.isAuto = value;
  }

  /** Runs the callback once the player has read the line in the large box. */
  showTalk(info: Talk, callBackFun: () => void, thisArg: unknown): void {
    const { dialog } = this;
    const isAside = info.mode === 'aside';
    const { color, arrow } = isAside ? LOOKS.told : LOOKS.said;
    dialog.boxBaseTalk.visible = true;
    // Somebody may be heard before he is seen.
    const isNamed = (side: Side, { text }: { text: string }) => !isAside && info.pos === side && text !== '';
    dialog.imgLeftName.visible = dialog.txtLeftName.visible = isNamed('left', dialog.txtLeftName);
    dialog.imgRightName.visible = dialog.txtRightName.visible = isNamed('right', dialog.txtRightName);
    dialog.imgTalkFrame.skin = pathConfig.getAnimateTalkFrame(info.mode ?? 'normal');
    dialog.txtTalk.color = color;
    dialog.btnGoNext.skin = arrow;
    this.label = dialog.txtTalk;
    this.read(info, callBackFun, thisArg);
  }

  /** The same for a line in a bubble, which stays when it has been read. */
  showFloat(info: Float, callBackFun: () => void, thisArg: unknown): void {
    this.pointAt(info.pos);
    const bubble = this.dialog[info.pos];
    const plate = info.pos.startsWith('right') ? bubble.txtRightName : bubble.txtLeftName;
    plate.text = nameOfFigure(figureOf(info.npcID));
    bubble.visible = true;
    this.label = bubble.txtTalk;
    this.read(info, callBackFun, thisArg);
  }

  hideFloat({ pos }: HideFloat): void {
    for (const name of [pos].flat()) this.hideFloatByPos(name);
  }

  /** Writes the figure's name on all plates of its side. */
  showNpcName(id: string, dir: Side): void {
    const name = nameOfFigure(id);
    const field = dir === 'left' ? 'txtLeftName' : 'txtRightName';
    this.dialog[field].text = this.asPlate(name);
    for (const row of ROWS) this.dialog[`${dir}_${row}`][field].text = this.asPlate(name);
  }

  clearTalk(): void {
    this.label.text = '';
  }

  /** Stops the typing, also of a line that begins meanwhile; a voice goes on. */
  pause(): void {
    this.isPaused = true;
    this.stopTyping();
  }

  resume(): void {
    this.isPaused = false;
    if (this.typed < this.letters.length) this.startTyping();
    else this.reflashTalkWord();
  }

  destroy(): void {
    this.onRead = undefined;
    this.isPlaying = false;
    this.voice?.stop();
    this.stopTyping();
  }

  // ---- for those who tell otherwise

  protected asPlate(name: string): string {
    return name;
  }

  protected playVoice(name: string): SoundChannel | undefined {
    return SoundManager.instance.playSound(pathConfig.getAnimateTalkSound(name));
  }

  /** Only the newest bubble invites to go on. */
  protected pointAt(bubble: BubbleName): void {
    for (const name of BUBBLES) this.dialog[name].btnGoNext.visible = name === bubble;
  }

  // ---- typing

  private read({ talkContent, sound }: Talk | Float, callBackFun: () => void, thisArg: unknown): void {
    this.onRead = () => callBackFun.call(thisArg);
    this.voice?.stop();
    this.voice = sound ? this.playVoice(sound) : undefined;
    this.pages = pagesOf(talkContent);
    this.page = 0;
    this.isPlaying = true;
    this.talkPlay();
  }

  private talkPlay(): void {
    this.label.text = this.pages[this.page];
    // Its lines are known beforehand, or else words would move to the next one while it is typed.
    this.letters = [...this.label.lines.join('\n')];
    this.typed = 0;
    this.clearTalk();
    this.startTyping();
  }

  private startTyping(): void {
    if (!this.isPaused) timer.loop(TICK, this, this.reflashTalkWord);
  }

  private stopTyping(): void {
    timer.clear(this, this.reflashTalkWord);
  }

  private reflashTalkWord(): void {
    if (this.typed < this.letters.length) this.show(this.typed + 1);
    else if (this.isAuto) this.playNextTalk();
    else this.stopTyping();
  }

  private show(count: number): void {
    this.typed = count;
    this.label.text = this.letters.slice(0, count).join('');
  }

  private playNextTalk(): void {
    if (this.page < this.pages.length - 1) {
      this.page++;
      this.talkPlay();
    } else if (this.isPlaying) {
      this.isPlaying = false;
      this.stopTyping();
      void this.finish();
    }
  }

  /** A line has been read when its voice has ended too. */
  private async finish(): Promise<void> {
    const { onRead, voice } = this;
    if (voice && !voice.stopped) await voice.end;
    if (onRead === this.onRead) onRead?.();
  }

  private playerTouch(): void {
    const isTappingOn = !haveReacted(this.touchedAt, performance.now(), 2);
    this.touchedAt = performance.now();
    // The line has been read, and the story waits for its voice.
    const isListening = !this.isPlaying && this.voice?.stopped === false;
    if (!this.isPlaying && !isListening) return;
    this.event('stop_auto_run');
    if (isListening) this.voice!.stop();
    else if (this.typed < this.letters.length) {
      this.stopTyping();
      this.show(this.letters.length);
      // No double tap turns the page unread. Whoever taps on and on means to.
      if (!isTappingOn) ignoreDoubleTap();
    } else {
      this.voice?.stop();
      this.playNextTalk();
    }
  }

  private hideFloatByPos(name: BubbleName | 'base' | 'all'): void {
    const { dialog } = this;
    if (name === 'base' || name === 'all') dialog.boxBaseTalk.visible = false;
    if (name === 'all') for (const each of BUBBLES) dialog[each].visible = false;
    else if (name !== 'base') dialog[name].visible = false;
  }
}
