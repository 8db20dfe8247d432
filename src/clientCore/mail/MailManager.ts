import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { DAY } from '#rules/day';
import { MAIL_TYPE } from '#rules/mail';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.NEW_MAIN_NOTIFY]: [mail: pb.MailInfo];
  }
}

/** Table row with the mailbox's limits: how many mails the server keeps, and for how many days. */
const limits = () => xls.get('global').get(1)!;

/** The player's mailbox, with mails and party invitations (letters). Screens use its records directly, not copies. */
export class MailManager {
  static readonly ins = new MailManager();
  /** True when the whole mailbox has been loaded. */
  hasInit = false;
  private readonly _mailMap = new HashMap<pb.MailInfo>();
  private readonly _letterMap = new HashMap<pb.MailInfo>();

  setup(): void {
    this.hasInit = false;
    this._mailMap.clear();
    this._letterMap.clear();
    net.listen(pb.sc_new_mail_notify, this, this.mailNotify);
    EventManager.on('reconnected', this, this.markUnloaded);
  }

  initMail({ mailInfo }: pb.sc_get_mail_info): void {
    this.hasInit = true;
    this._mailMap.clear();
    this._letterMap.clear();
    for (const mail of mailInfo) this.addMail(mail);
  }

  addMail(mail: pb.MailInfo): void {
    this.mapOf(mail.type).add(mail.seq, mail);
  }

  removeMail(type: number, seq: number): void {
    this.mapOf(type).remove(seq);
  }

  removeAll(type: number): void {
    this.mapOf(type).clear();
  }

  /** Returns mails (`type` 1) or party invitations (any other type), without expired ones. */
  getMails(type: number): pb.MailInfo[] {
    const oldest = serverTime() - limits().mailSaveDay * DAY;
    return this.mapOf(type)
      .getValues()
      .filter(({ getTime }) => getTime >= oldest);
  }

  getMail(seq: number): pb.MailInfo | null {
    return this._mailMap.get(seq);
  }

  getLetter(seq: number): pb.MailInfo | null {
    return this._letterMap.get(seq);
  }

  private markUnloaded(): void {
    this.hasInit = false;
  }

  /**
   * Adds a new mail. Does nothing before the mailbox is loaded, because the new mail will be loaded with the others.
   */
  private mailNotify({ mail }: pb.sc_new_mail_notify): void {
    if (!this.hasInit) return;
    this.addMail(mail!);
    this.removeSurplus();
    EventManager.event(globalEvent.NEW_MAIN_NOTIFY, mail!);
  }

  /** Removes the oldest mails if there are too many. The server has deleted them too. */
  private removeSurplus(): void {
    const all = [this._mailMap, this._letterMap].flatMap((map) => map.getValues());
    const tooMany = Math.max(0, all.length - limits().mailMaxNum);
    for (const { type, seq } of all.sort((a, b) => a.seq - b.seq).slice(0, tooMany))
      this.removeMail(type, seq);
  }

  private mapOf(type: number): HashMap<pb.MailInfo> {
    return type === MAIL_TYPE.MAIL ? this._mailMap : this._letterMap;
  }
}
