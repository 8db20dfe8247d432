import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { ATTACHMENT_WAITS, MAIL_TYPE, MAIL_UNREAD } from '#rules/mail';
import { MailManager } from './MailManager';

const store = MailManager.ins;

/** Requests of the mail screen. They update `MailManager`, and call their callbacks only on success. */
export class MailSCommand {
  static readonly ins = new MailSCommand();
  /** Mails whose attachment is being claimed. */
  private readonly claiming = new Set<number>();

  /** Loads the mailbox, once. Refreshes the red dots every time, because the mail of a red dot may have expired. */
  async getMailInfo(): Promise<void> {
    void RedPoint.reqRedPointRefreshArr([ATTACHMENT_WAITS, MAIL_UNREAD]);
    if (!store.hasInit) store.initMail(await net.sendAndWait(new pb.cs_get_mail_info()));
  }

  /** Returns whether a mail has an attachment that is neither claimed nor being claimed. */
  canClaim(seq: number): boolean {
    const mail = store.getMail(seq);
    return !!mail && mail.rewardInfo.length > 0 && mail.getReward === 0 && !this.claiming.has(seq);
  }

  async getReward(seq: number, onDone?: () => void): Promise<void> {
    if (this.claiming.has(seq)) return;
    this.claiming.add(seq);
    const reply = net.sendAndWait(new pb.cs_get_mail_reward({ flag: 0, seq }));
    const { item } = await unlessScreensClose(reply).finally(() => this.claiming.delete(seq));
    const rewardInfo = item.map(({ id, cnt }) => new pb.ItemInfo({ itemId: id, itemCnt: cnt }));
    change(store.getMail(seq), { getReward: 1, rewardInfo });
    alert.showReward(GoodsInfo.createArray(item), '领取成功');
    onDone?.();
    void RedPoint.reqRedPointRefresh(ATTACHMENT_WAITS);
  }

  /** Locks (`flag` 1) or unlocks (`flag` 0) an invitation. */
  async handlerLetter(flag: number, seq: number, onDone?: () => void): Promise<void> {
    await net.sendAndWait(new pb.cs_lock_invitation({ flag, seq }));
    change(store.getLetter(seq), { lockState: flag });
    onDone?.();
  }

  /** Marks a mail as read at once, and as unread again if the request fails. */
  async readMail(seq: number): Promise<void> {
    const mail = store.getMail(seq);
    change(mail, { readState: 1 });
    try {
      await net.sendAndWait(new pb.cs_read_mail({ seq }));
    } catch (reason) {
      change(mail, { readState: 0 });
      throw reason;
    }
    void RedPoint.reqRedPointRefresh(MAIL_UNREAD);
  }

  /**
   * Deletes the mail `seq` (`type` 0), all mails that are read and claimed (1), or all invitations to past parties (2).
   */
  async deleteMail(type: number, onDone?: (deleted: number[]) => void, seq?: number): Promise<void> {
    const { seq: deleted } = await net.sendAndWait(new pb.cs_del_mail_info({ type, seq }));
    for (const each of deleted)
      store.removeMail(store.getMail(each) ? MAIL_TYPE.MAIL : MAIL_TYPE.LETTER, each);
    onDone?.(deleted);
    void RedPoint.reqRedPointRefresh(MAIL_UNREAD);
  }
}

/** Changes a mail, unless it was removed before the reply arrived. */
function change(mail: pb.MailInfo | null, fields: Partial<pb.MailInfo>): void {
  if (mail) update(mail, fields);
}
