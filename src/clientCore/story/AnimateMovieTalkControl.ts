import { ignoreDoubleTap } from '#core/component/busy';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import type { ViewOf } from '#core/view/viewOf';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { hasTimeToReact } from '#engine/reactionTime';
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

/** Shows the texts of a story letter by letter, in pages. A tap completes the page or turns to the next one. */
export class AnimateMovieTalkControl extends EventDispatcher {
  private pages: string[] = [];
  private page = 0;
  /** The letters of the current page. */
  private letters: string[] = [];
  /** Number of letters that are already visible. */
  private typed = 0;
  private label = this.dialog.txtTalk;
  /** True from the start of a text until its last page has been read. */
  private isPlaying = false;
  private onRead?: () => void;
  private voice?: SoundChannel;
  private isAuto = false;
  private isPaused = false;
  private lastTapAt = Number.NEGATIVE_INFINITY;

  constructor(protected readonly dialog: ViewOf<typeof TalkDialogUI>) {
    super();
    this.hideFloatByPos('all');
    for (const name of BUBBLES) {
      const { imgLeftName, txtLeftName, imgRightName, txtRightName } = dialog[name];
      const isRight = name.startsWith('right');
      imgLeftName.visible = txtLeftName.visible = !isRight;
      imgRightName.visible = txtRightName.visible = isRight;
    }
    // Accept taps on the whole stage. On wide screens, the stage is larger than the dialog.
    dialog.hitArea = { contains: () => true };
    dialog.on(Events.CLICK, this, this.playerTouch);
  }

  /** Whether the pages turn by themselves. */
  get autoPlay(): boolean {
    return this.isAuto;
  }
  set autoPlay(value: boolean) {
    if (value && !this.isAuto) this.startTyping();
    this.isAuto = value;
  }

  /** Shows a text in the large box. The callback runs when the player has read it. */
  showTalk(info: Talk, callBackFun: () => void, thisArg: unknown): void {
    const { dialog } = this;
    const isAside = info.mode === 'aside';
    const { color, arrow } = isAside ? LOOKS.told : LOOKS.said;
    dialog.boxBaseTalk.visible = true;
    // A figure can speak before it has appeared. Its name is still unknown then, and the name plate stays hidden.
    const isNamed = (side: Side, { text }: { text: string }) => !isAside && info.pos === side && text !== '';
    dialog.imgLeftName.visible = dialog.txtLeftName.visible = isNamed('left', dialog.txtLeftName);
    dialog.imgRightName.visible = dialog.txtRightName.visible = isNamed('right', dialog.txtRightName);
    dialog.imgTalkFrame.skin = pathConfig.getAnimateTalkFrame(info.mode ?? 'normal');
    dialog.txtTalk.color = color;
    dialog.btnGoNext.skin = arrow;
    this.label = dialog.txtTalk;
    this.startText(info, callBackFun, thisArg);
  }

  /** Shows a text in a speech bubble, which stays afterwards. The callback runs when the player has read the text. */
  showFloat(info: Float, callBackFun: () => void, thisArg: unknown): void {
    this.showArrow(info.pos);
    const bubble = this.dialog[info.pos];
    const plate = info.pos.startsWith('right') ? bubble.txtRightName : bubble.txtLeftName;
    plate.text = nameOfFigure(figureOf(info.npcID));
    bubble.visible = true;
    this.label = bubble.txtTalk;
    this.startText(info, callBackFun, thisArg);
  }

  hideFloat({ pos }: HideFloat): void {
    for (const name of [pos].flat()) this.hideFloatByPos(name);
  }

  /** Shows a figure's name on all name plates on its side. */
  showNpcName(id: string, dir: Side): void {
    const name = nameOfFigure(id);
    const field = dir === 'left' ? 'txtLeftName' : 'txtRightName';
    this.dialog[field].text = this.nameOnPlate(name);
    for (const row of ROWS) this.dialog[`${dir}_${row}`][field].text = this.nameOnPlate(name);
  }

  clearTalk(): void {
    this.label.text = '';
  }

  /** Stops the typing until `resume`, even if a new text starts meanwhile. A voice continues. */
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

  // ---- methods that other kinds of dialogs override

  protected nameOnPlate(name: string): string {
    return name;
  }

  protected playVoice(name: string): SoundChannel | undefined {
    return SoundManager.instance.playSound(pathConfig.getAnimateTalkSound(name));
  }

  /** Shows the arrow for the next page only on the newest bubble. */
  protected showArrow(bubble: BubbleName): void {
    for (const name of BUBBLES) this.dialog[name].btnGoNext.visible = name === bubble;
  }

  // ---- typing

  private startText({ talkContent, sound }: Talk | Float, callBackFun: () => void, thisArg: unknown): void {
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
    // Break the page into lines before the typing. Otherwise, words would jump to the next line while they are typed.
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

  /** Runs the callback when the voice has ended as well, unless another text has started meanwhile. */
  private async finish(): Promise<void> {
    const { onRead, voice } = this;
    if (voice && !voice.stopped) await voice.end;
    if (onRead === this.onRead) onRead?.();
  }

  private playerTouch(): void {
    const keepsTapping = !hasTimeToReact(this.lastTapAt, performance.now(), 2);
    this.lastTapAt = performance.now();
    // The player has read the whole text, but the voice is still playing.
    const isVoicePlaying = !this.isPlaying && this.voice?.stopped === false;
    if (!this.isPlaying && !isVoicePlaying) return;
    this.event('stop_auto_run');
    if (isVoicePlaying) this.voice!.stop();
    else if (this.typed < this.letters.length) {
      this.stopTyping();
      this.show(this.letters.length);
      // The second tap of a double tap must not turn a page that has not been read. Players who keep tapping want to
      // skip, so then every tap counts.
      if (!keepsTapping) ignoreDoubleTap();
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
