import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import { pb } from '#pb';
import { MailManager } from './MailManager';

const ATTACHMENT_WAITS = 4501;
const MAIL_UNREAD = 4502;

/** What the mail screen asks of the server. A callback runs only when the server has agreed. */
export class MailSCommand {
  static readonly ins = new MailSCommand();

  /** Loads the mailbox, once. */
  async getMailInfo(): Promise<void> {
    if (MailManager.ins.hasInit) return;
    MailManager.ins.initMail(await net.sendAndWait(new pb.cs_get_mail_info()));
  }

  async getReward(seq: number, onDone?: () => void): Promise<void> {
    const { item } = await net.sendAndWait(new pb.cs_get_mail_reward({ flag: 0, seq }));
    alert.showReward(GoodsInfo.createArray(item), '领取成功');
    onDone?.();
    void RedPoint.reqRedPointRefresh(ATTACHMENT_WAITS);
  }

  /** Flag 1 locks an invitation, 0 unlocks it. */
  async handlerLetter(flag: number, seq: number, onDone?: () => void): Promise<void> {
    await net.sendAndWait(new pb.cs_lock_invitation({ flag, seq }));
    onDone?.();
  }

  async readMail(seq: number): Promise<void> {
    await net.sendAndWait(new pb.cs_read_mail({ seq }));
    void RedPoint.reqRedPointRefresh(MAIL_UNREAD);
  }

  /** Type 1 clears the mails that are done with, 2 the past invitations, 0 the one named. */
  async deleteMail(type: number, onDone?: (deleted: number[]) => void, seq?: number): Promise<void> {
    const { seq: deleted } = await net.sendAndWait(new pb.cs_del_mail_info({ type, seq }));
    onDone?.(deleted);
    void RedPoint.reqRedPointRefresh(MAIL_UNREAD);
  }
}
