/*
 * Shows the player's mails and letters under two tabs, and lets the player open, claim, lock and
 * delete them. The records stay in the store: a tap sends a command, and redrawAfter then rebuilds
 * the lists from the store. Since the lists hold only keys, each row looks up its record when it
 * is drawn. The dialogs are made on first use; showMail waits for the answer of the mail dialog,
 * and onTotalGet repeats showMail for one mail after another.
 */
import * as alert from '#clientCore/alert/alert';
import { MailManager } from '#clientCore/mail/MailManager';
import { MailSCommand } from '#clientCore/mail/MailSCommand';
import { globalEvent } from '#core/event/globalEvent';
import { serverTime } from '#core/net/serverClock';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { MAIL_TYPE } from '#rules/mail';
import type { LetterItemUI } from '#ui/mail/item/LetterItemUI';
import type { MainItemUI } from '#ui/mail/item/MainItemUI';
import { MailModuleUI } from '#ui/mail/MailModuleUI';
import { LetterPanel } from './panel/LetterPanel';
import { MailValuePanel } from './panel/MailValuePanel';
import { calculateLetterTime, calculateMailTime } from './times';

const { MAIL, LETTER } = MAIL_TYPE;
/**
 * A type's index here is the index of its tab, so the order must match that of tab1 and tab2.
 */
const TAB_TYPES = [MAIL, LETTER];
const ROOM = 100;
const PULL_LIMIT = 200;
/**
 * The x of the delete button: `beside` while btnTotalGet is visible, `alone` on the letters' tab,
 * where it is hidden.
 */
const DELETE_X = { beside: 742, alone: 611 };

const store = MailManager.ins;
const command = MailSCommand.ins;

/** The keys of the mails or letters, the newest first. */
const newestFirst = (type: number) =>
  store
    .getMails(type)
    .toSorted((a, b) => b.getTime - a.getTime || b.seq - a.seq)
    .map(({ seq }) => seq);

/** The mailbox. Its lists contain the keys of the store's records, not the records. */
export class MailModule extends viewOf(MailModuleUI) {
  private currentView: number = MAIL;
  /**
   * The key of the mail opened last, whose row gets a different background.
   */
  private lastOpened?: number;
  private mailValue?: MailValuePanel;
  private letterPanel?: LetterPanel;
  private readonly tabs = this.bindTabs([this.tab1, this.tab2], this.onTab, {
    look: (tab, chosen) => (tab.skin = chosen ? 'mail/yeqian5.png' : 'mail/yeqian6.png'),
  });
  private readonly mails = this.bindList(this.mailList, {
    render: this.mailRender,
    onTap: (seq) => void this.showMail(seq),
  });
  private readonly letters = this.bindList(this.letterList, {
    render: this.letterRender,
    taps: { lock: (seq) => this.changeLock(seq) },
  });

  override init(): void {
    this.addPreLoad(command.getMailInfo());
    for (const { scrollBar } of [this.mails, this.letters]) scrollBar!.elasticDistance = PULL_LIMIT;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnTotalGet, this.onTotalGet);
    this.onDeliberateClick(this.btnTotalDelete, this.onTotalDelete);
    this.onEvent(globalEvent.NEW_MAIN_NOTIFY, this.showLists);
    this.onEvent('reconnected', () => this.redrawAfter(command.getMailInfo()));
    // Update the ages of the mails, and remove those that have expired.
    this.everySecond(this.showLists);
  }

  override initOver(): void {
    this.tabs.select(TAB_TYPES.indexOf(MAIL));
  }

  protected override closeOver(): void {
    // Both panels are made anew by `??=` when they are next needed.
    this.mailValue = this.letterPanel = undefined;
  }

  // ---- drawing

  private onTab(index: number): void {
    this.currentView = TAB_TYPES[index];
    const isMail = this.currentView === MAIL;
    this.mails.visible = this.btnTotalGet.visible = isMail;
    this.letters.visible = !isMail;
    this.btnTotalDelete.x = isMail ? DELETE_X.beside : DELETE_X.alone;
    this.showLists();
  }

  /**
   * Rebuilds both lists whichever tab is open; only the count and the picture for an empty list
   * follow the tab. Three mails read as 3/100.
   */
  private showLists(): void {
    this.mails.array = newestFirst(MAIL);
    this.letters.array = newestFirst(LETTER);
    const { length } = this.currentView === MAIL ? this.mails : this.letters;
    this.txCount.text = `${length}/${ROOM}`;
    this.imgNoMail.visible = length === 0;
  }

  private mailRender(cell: ViewOf<typeof MainItemUI>, seq: number): void {
    const { title, getTime, rewardInfo, getReward, readState } = store.getMail(seq)!;
    cell.txTitle.text = title;
    cell.txTime.text = calculateMailTime(getTime, serverTime());
    cell.imgBox.visible = rewardInfo.length > 0;
    cell.imgBox.skin = getReward === 0 ? 'mail/box1.png' : 'mail/box1-1.png';
    cell.imgState.skin = readState === 0 ? 'mail/weidu.png' : 'mail/yidu.png';
    cell.imgBG.skin = seq === this.lastOpened ? 'mail/di2.png' : 'mail/di1.png';
  }

  private letterRender(cell: ViewOf<typeof LetterItemUI>, seq: number): void {
    const { title, partyStartTime, lockState } = store.getLetter(seq)!;
    cell.txTitle.text = title;
    cell.txTime.text = calculateLetterTime(partyStartTime, serverTime());
    cell.lock.skin = lockState === 1 ? 'mail/lock2.png' : 'mail/lock3.png';
  }

  /** Waits for a change to the store and redraws the lists, even if the server refused. */
  private async redrawAfter(change: Promise<unknown>): Promise<void> {
    // As a refusal is swallowed here, callers get no error and must look in the store to learn the
    // outcome.
    await this.wait(change.catch(() => {}));
    this.showLists();
  }

  // ---- taps

  /** Opens a mail. Returns whether the player has claimed its attachment. */
  private async showMail(seq: number): Promise<boolean> {
    const mail = store.getMails(MAIL).find((each) => each.seq === seq);
    if (!mail) {
      // The mail has expired since the list was drawn.
      alert.showFWords('这封邮件已经不在了');
      this.showLists();
      return false;
    }
    this.lastOpened = seq;
    // The mail opens without waiting for this reply. The lists are drawn now for the new
    // background, and again after the reply for the read state.
    if (mail.readState === 0) void this.redrawAfter(command.readMail(seq));
    this.showLists();
    this.mailValue ??= new MailValuePanel();
    // This waits until the player closes the dialog. The result is also false when another mail
    // takes this one's place in it.
    if (!(await this.mailValue.show(this, mail, command.canClaim(seq)))) return false;
    await this.redrawAfter(command.getReward(seq));
    // The store decides, because redrawAfter hides a refusal. A mail that is gone by now counts as
    // not claimed.
    return store.getMail(seq)?.getReward === 1;
  }

  /**
   * Opens all mails with attachments, one after the other. Stops when the player closes one without a claim, or opens
   * another mail during a claim.
   */
  private async onTotalGet(): Promise<void> {
    // The keys are collected before the first mail opens, so a mail that arrives during the run is
    // not included.
    const waiting = this.mails.array.filter((seq) => command.canClaim(seq));
    if (waiting.length === 0) alert.showFWords('没有可以领取的附件~');
    for (const seq of waiting) {
      // The dialog had closed before the claim was sent. If it is open now, the player has opened
      // another mail, which the next round of the loop would replace.
      if (!(await this.showMail(seq)) || !this.mailValue!.closed) return;
    }
  }

  private async onTotalDelete(): Promise<void> {
    // Letters are deleted only after the player confirms in the panel, mails at once.
    if (this.currentView === LETTER) {
      this.letterPanel ??= new LetterPanel();
      this.letterPanel.show(this, () => this.redrawAfter(command.deleteMail(LETTER)));
    } else if (this.mails.length > 0) {
      const tell = (deleted: number[]) => {
        if (deleted.length === 0) alert.showFWords('读过并领完附件的邮件才能一键删除哦~');
      };
      await this.redrawAfter(command.deleteMail(MAIL, tell));
    }
  }

  private changeLock(seq: number): Promise<void> {
    // A lock state of 1 asks for 0, and any other state asks for 1.
    return this.redrawAfter(command.handlerLetter(store.getLetter(seq)!.lockState === 1 ? 0 : 1, seq));
  }
}
