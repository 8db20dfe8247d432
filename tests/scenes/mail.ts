/*
 * Shows the mailbox with two extra mails, with one claimed, and empty.
 */
import type { Player, World } from '#server/core/World';
import { sendMail } from '#server/mail';
import { scenes } from '../Scene';

function twoMore(world: World, player: Player): void {
  const rewards = [9900001, 9900002, 1500001, 1550001, 2000003].map((id) => ({ id, cnt: 12 }));
  // Sent first, so it sits below the gift mail: the scenes find the gifts at index 0, these words
  // at 1, and a mail the player already had at 2.
  sendMail(world, player, {
    title: '今晚有彩虹',
    content: '八点整，记得抬头看看。\n——花园管理处',
    rewards: [],
  });
  sendMail(world, player, { title: '丰收节的篮子', content: '每位花园主人都有一份。', rewards });
}

function noMail(_world: World, player: Player): void {
  // Replaces the whole mails object, so the welcome mail goes too.
  Object.assign(player.data, { mails: { list: [] } });
}

export default scenes(
  { open: 'mail.MailModule', given: twoMore },
  {
    list: {},
    manyGifts: { taps: ['.mailList[0]'] },
    wordsOnly: { taps: ['.mailList[1]'] },
    welcome: { taps: ['.mailList[2]'] },
    claimed: { taps: ['.mailList[2]', 'dialog.btnGet'], once: true },
    empty: { given: noMail },
  },
);
