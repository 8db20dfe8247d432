import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import type { BaseModule } from '#core/base/BaseModule';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { MEMBER_NEWS } from '#rules/family';
import { JOIN_WINDOW, QUIZ_RESULT, QUIZ_SEAT, SIDE } from '#rules/familyActivity';
import { FamilyQAModuleUI } from '#ui/familyQA/FamilyQAModuleUI';
import { QAHead } from './QAHead';

const STATE = { WAIT_START: 0, COUNTING: 1, WAIT_NEXT: 2, ALL_OVER: 3 } as const;
const QUESTIONS = 10;
/** How long the losers stay on the field after a result, in milliseconds. */
const RESULT_PAUSE = 2000;

const waiting = (content: string) => ({ content, answer_1: '点点我', answer_2: '选选我' });

/** The family's quiz, to play or to watch. It is opened with the start time in seconds. */
export class FamilyQAModule extends viewOf(FamilyQAModuleUI) {
  private startTime = 0;
  private state: number = STATE.WAIT_START;
  private readonly heads = new Map<number, QAHead>();
  private isPlaying = false;
  private isJoining = false;
  private questionId = 0;
  private questionCnt = 1;
  private deadline = 0;
  /** The side that the server last accepted. */
  private choice?: number;
  /**
   * The last question or message that this screen has opened. `closeOver` closes it, as it is not part of the screen.
   */
  private box?: BaseModule;
  /** The player's last reward, which `closeOver` closes too. */
  private rewardPanel?: BaseModule;

  override init(startTime = 0): void {
    this.startTime = startTime;
    this.addPreLoad(this.enter());
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.onClose);
    this.onClick(this.btnLeft, () => this.onChooseClick(SIDE.LEFT));
    this.onClick(this.btnRight, () => this.onChooseClick(SIDE.RIGHT));
    this.everySecond(this.tick);
  }

  override popupOver(): void {
    if (this.state === STATE.ALL_OVER) this.showEnd('答题已结束');
  }

  protected override closeOver(): void {
    this.rewardPanel?.destroy();
    this.box?.destroy();
    for (const uid of this.heads.keys()) this.removeHead(uid);
  }

  /**
   * Joins the quiz, then adds the listeners. The server sends changes only after its reply. The listeners need the
   * table of questions, so that loads first.
   */
  private async enter(): Promise<void> {
    await this.wait(xls.load('familyAnswer'));
    await this.join();
    net.listen(pb.sc_notify_choose_answer, this, this.onPlayerInOrChangeChoose);
    net.listen(pb.sc_notify_quit_family_answer, this, ({ uid }) => this.onPlayerOut(uid));
    net.listen(pb.sc_notify_family_answer_begin, this, this.onAnswerBegin);
    net.listen(pb.sc_notify_family_answer_result, this, this.onAnswerResult);
    net.listen(pb.sc_family_member_notify, this, ({ type }) => {
      if (type === MEMBER_NEWS.EXPELLED) this.destroy();
    });
  }

  private async join(): Promise<void> {
    const reply = await this.wait(net.sendAndWait(new pb.cs_join_family_answer_activity()));
    const now = serverTime();
    this.isPlaying = reply.flag === QUIZ_SEAT.PLAYING;
    this.questionId = reply.questionId;
    this.questionCnt = Math.max(1, reply.questionCnt);
    const isToCome = this.isPlaying || now < this.startTime;
    this.deadline = isToCome ? this.startTime : reply.endTime;
    // At the end of a round, the server already enters the player for the next one, which starts much later.
    const hasEnded = !isToCome && reply.questionCnt === 1 && reply.endTime === 0;
    if (reply.flag === QUIZ_SEAT.OVER || hasEnded) this.state = STATE.ALL_OVER;
    else if (!isToCome) this.state = now > reply.endTime ? STATE.WAIT_NEXT : STATE.COUNTING;
    for (const each of reply.uAnswer) this.addPlayerToMap(each);
  }

  /** Updates the view. Also lets a player who came too early join the quiz as soon as that is possible. */
  private tick(now: number): void {
    const wait = this.startTime - now;
    if (!this.isPlaying && !this.isJoining && wait > 0 && wait <= JOIN_WINDOW) void this.joinLate();
    this.updateView();
  }

  private async joinLate(): Promise<void> {
    this.isJoining = true;
    try {
      await this.join();
      this.updateView();
    } finally {
      this.isJoining = false;
    }
  }

  private get question(): xls.Row<'familyAnswer'> | undefined {
    return xls.get('familyAnswer').get(this.questionId) ?? undefined;
  }

  private updateView(): void {
    this.imgWatch.visible = !this.isPlaying;
    this.btnLeft.disabled = this.btnRight.disabled = !this.isPlaying;
    this.txtNum.text = this.heads.size;
    this.txtRound.text = `${Math.min(this.questionCnt, QUESTIONS)}/${QUESTIONS}`;
    if (this.state === STATE.ALL_OVER) return;
    this.txtTime.text = this.state === STATE.WAIT_NEXT ? '' : Math.max(0, this.deadline - serverTime());
    const texts =
      this.state === STATE.COUNTING
        ? this.question
        : waiting(this.state === STATE.WAIT_START ? '答题即将开始,请做好准备' : '下一题即将开始,请做好准备');
    if (!texts) return;
    this.txtQues.text = texts.content;
    this.txtAns_0.text = texts.answer_1;
    this.txtAns_1.text = texts.answer_2;
  }

  // ---- the field

  private addPlayerToMap(player: pb.UserAnswer): void {
    const uid = player.user!.userid;
    if (this.heads.has(uid)) return;
    this.heads.set(uid, new QAHead(player, this.boxContain));
    this.heads.get(LocalInfo.uid)?.resetToTop();
  }

  private removeHead(uid: number): void {
    this.heads.get(uid)?.dispose();
    this.heads.delete(uid);
  }

  private onPlayerInOrChangeChoose({ uAnswer }: pb.sc_notify_choose_answer): void {
    this.addPlayerToMap(uAnswer!);
    this.heads.get(uAnswer!.user!.userid)!.moveTo(uAnswer!.answer);
    this.updateView();
  }

  private onPlayerOut(uid: number): void {
    this.removeHead(uid);
    this.updateView();
  }

  private async onChooseClick(answer: number): Promise<void> {
    if (!this.isPlaying || answer === this.choice) return;
    const { fail } = await this.wait(net.sendAndWait(new pb.cs_choose_family_answer({ answer })));
    if (fail) return;
    this.choice = answer;
    this.heads.get(LocalInfo.uid)?.moveTo(answer);
  }

  // ---- questions

  private onAnswerBegin({ questionId, endTime }: pb.sc_notify_family_answer_begin): void {
    this.questionId = questionId;
    this.deadline = endTime;
    this.state = STATE.COUNTING;
    if (this.isPlaying) alert.showFWords(`第${this.questionCnt}题，请选择`);
    this.updateView();
  }

  private onAnswerResult({ isNext, result, rewardInfo }: pb.sc_notify_family_answer_result): void {
    const winningSide = this.question?.rightAnswer;
    // Find the losers now: during the pause the next question may open, and winners may change sides.
    const losers = [...this.heads.values()].filter(({ side }) => winningSide && side !== winningSide);
    this.questionCnt++;
    this.state = isNext === 1 ? STATE.ALL_OVER : STATE.WAIT_NEXT;
    if (result === QUIZ_RESULT.WATCHED || result === QUIZ_RESULT.OUT) this.isPlaying = false;
    this.updateView();
    alert.showFWords(`${winningSide === SIDE.LEFT ? '左' : '右'}边赢了`);
    // Not a timer of this screen: the reward must show even if the player closes the screen during the pause.
    timer.once(RESULT_PAUSE, {}, () => {
      this.showReward(rewardInfo);
      if (this.closed) return;
      for (const { uid } of losers) this.onPlayerOut(uid);
      this.endIfOver();
    });
  }

  private showReward(items: readonly pb.Item[]): void {
    if (items.length === 0) return;
    this.rewardPanel = alert.showReward(GoodsInfo.createArray(items));
    this.rewardPanel?.once(Events.CLOSE, this, this.endIfOver);
  }

  // ---- leaving

  private endIfOver(): void {
    const isRewardShown = this.rewardPanel?.closed === false;
    if (!this.closed && !isRewardShown && this.state === STATE.ALL_OVER) this.showEnd('本轮已结束');
  }

  private showEnd(text: string): void {
    const callBack = { caller: this, funArr: [this.destroy, this.destroy] };
    this.box?.destroy();
    this.box = alert.showSmall(text, { btnType: alert.Btn_Type.ONLY_SURE, callBack });
  }

  private onClose(): void {
    if (this.isPlaying && this.state !== STATE.ALL_OVER)
      this.box = alert.showSmall('还在答题中，确认退出吗？', {
        callBack: { caller: this, funArr: [this.onExit] },
      });
    else this.destroy();
  }

  private onExit(): void {
    net.send(new pb.cs_quit_family_answer_activity());
    this.destroy();
  }
}
