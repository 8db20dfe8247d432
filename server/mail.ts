import { pb } from '#pb';
import { CHAT_FLOWER } from '#rules/chat';
import { DAY } from '#rules/day';
import { COOKIE } from '#rules/flowerPet';
import { FAIRY_BEANS, LEAVES, STAR_DUST } from '#rules/item';
import { ATTACHMENT_WAITS, MAIL_TYPE, MAIL_UNREAD } from '#rules/mail';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { give, type Item } from './item';
import { pushRedPoint, redPoint } from './redPoint';

interface Mail {
  seq: number;
  /** 1 for a mail, 2 for a party invitation. */
  type: number;
  title: string;
  content: string;
  rewards: Item[];
  readState: number;
  /** 1 once the attachment is claimed. */
  getReward: number;
  lockState: number;
  getTime: number;
  partyStartTime: number;
}

const mailbox = playerData('mails', () => ({
  /** Oldest first. */
  list: [] as Mail[],
  lastSeq: 0,
}));

/** Mails that each new player gets. The mailbox shows the last one on top. */
const WELCOME: { title: string; content: string; rewards: Item[] }[] = [
  {
    title: '晚上的花园也很好看',
    content:
      '我住在云朵那一头，晚上睡不着的时候会数你花园里的花。如果哪天多了一朵，我会高兴一整晚。\n这几朵传声花送给你，想和全世界说话的时候就用它。\n——云朵糖糖',
    rewards: [{ id: CHAT_FLOWER, cnt: 2 }],
  },
  {
    title: '渡口来信',
    content:
      '新来的邻居：\n船每天都会经过你家门口。要是缺木板或者种子，就站在岸边挥挥手。第一船货算我请客。\n——渡口的白舟',
    rewards: [
      { id: FAIRY_BEANS, cnt: 800 },
      { id: STAR_DUST, cnt: 10 },
    ],
  },
  {
    title: '篱笆那边的小鹿',
    content:
      '你好呀！我在篱笆那边看见灯亮了，就知道有人搬来了。\n百合很好养，记得浇水，也记得和它说说话。种子放在信封里了，拆的时候小心别撒出来。\n——小鹿阿栗',
    rewards: [
      { id: 2000001, cnt: 5 },
      { id: COOKIE, cnt: 3 },
    ],
  },
  {
    title: '欢迎来到花园',
    content:
      '从今天起，这座花园就是你的家了。\n不用着急，花会按自己的时间开。先四处走走，和邻居打个招呼，累了就坐在神树下面歇一歇。\n随信附上一点心意，愿你在这里的每一天都闻得到花香。\n——花园管理处',
    rewards: [
      { id: LEAVES, cnt: 50 },
      { id: FAIRY_BEANS, cnt: 1000 },
    ],
  },
];

const toMessage = ({ rewards, ...mail }: Mail) =>
  new pb.MailInfo({
    ...mail,
    rewardInfo: rewards.map(({ id, cnt }) => new pb.ItemInfo({ itemId: id, itemCnt: cnt })),
  });

const isUnclaimed = ({ rewards, getReward }: Mail) => rewards.length > 0 && getReward === 0;

/** Returns the mails that have not expired. Expired ones stay stored, so that a wrong system clock loses no mail. */
function mailsOf(world: World, player: Player): Mail[] {
  const oldest = world.clock.now - row('global', 1)!.mailSaveDay * DAY;
  return mailbox(player).list.filter(({ getTime }) => getTime >= oldest);
}

function mailOf(world: World, player: Player, seq: number): Mail {
  const mail = mailsOf(world, player).find((each) => each.seq === seq);
  if (!mail) throw new GameError(REFUSED.AS_TOLD, '这封邮件已经不在了');
  return mail;
}

/** Adds a mail to the player's mailbox. If the mailbox is full, the oldest mail is deleted. */
export function sendMail(
  world: World,
  player: Player,
  letter: Pick<Mail, 'title' | 'content' | 'rewards'> & Partial<Mail>,
): void {
  const box = mailbox(player);
  const state = { type: MAIL_TYPE.MAIL, readState: 0, getReward: 0, lockState: 0, partyStartTime: 0 };
  const mail: Mail = { ...state, ...letter, seq: ++box.lastSeq, getTime: world.clock.now };
  box.list = [...box.list, mail].slice(-row('global', 1)!.mailMaxNum);
  world.push(player, new pb.sc_new_mail_notify({ mail: toMessage(mail) }));
  for (const id of [ATTACHMENT_WAITS, MAIL_UNREAD]) pushRedPoint(world, player, id);
}

/**
 * Returns the condition for a red point: the player has a mail that `isWaiting` accepts. Party invitations do not
 * count, because their tab is hidden, so the player could never clear the red point.
 */
const hasMail = (isWaiting: (mail: Mail) => boolean) => (world: World, player: Player) =>
  mailsOf(world, player).some((mail) => mail.type === MAIL_TYPE.MAIL && isWaiting(mail));
const isUnread = ({ readState }: Mail) => readState === 0;
redPoint(ATTACHMENT_WAITS, hasMail(isUnclaimed));
redPoint(MAIL_UNREAD, hasMail(isUnread));

export default feature({
  handlers: {
    get_mail_info: (world, player) => ({ mailInfo: mailsOf(world, player).map(toMessage) }),
    read_mail(world, player, { seq }) {
      mailOf(world, player, seq).readState = 1;
      return {};
    },
    get_mail_reward(world, player, { seq }) {
      const mail = mailOf(world, player, seq);
      if (!isUnclaimed(mail)) throw new GameError(REFUSED.AS_TOLD, '附件已经领取过了');
      mail.getReward = 1;
      mail.rewards = give(world, player, mail.rewards);
      return { item: mail.rewards };
    },
    lock_invitation(world, player, { flag, seq }) {
      mailOf(world, player, seq).lockState = flag === 1 ? 1 : 0;
      return {};
    },
    del_mail_info(world, player, { type, seq }) {
      const isDone = (mail: Mail) => {
        if (type === 0) return mail.seq === seq;
        if (mail.type !== type) return false;
        if (type === MAIL_TYPE.MAIL) return !isUnread(mail) && !isUnclaimed(mail);
        return mail.lockState === 0 && mail.partyStartTime <= world.clock.now;
      };
      const deleted = mailsOf(world, player).filter(isDone);
      const box = mailbox(player);
      box.list = box.list.filter((mail) => !deleted.includes(mail));
      return { seq: deleted.map((mail) => mail.seq) };
    },
  },
  newPlayer(world, player) {
    for (const letter of WELCOME) sendMail(world, player, letter);
  },
});
