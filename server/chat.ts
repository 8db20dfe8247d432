import { pb } from '#pb';
import { update } from '#proto/fields';
import { CHAT_FLOWER, ChatType, PRIVATE_UNREAD } from '#rules/chat';
import { MINUTE } from '#rules/day';
import { describePlayer, levelOf, profile, userBase, vipLevelOf } from './account';
import { chatData, conversationsOf, type Line } from './chat/chatData';
import { BROKEN_MESSAGE, contentHandlers, contentOf, KIND, noteUse } from './chat/content';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { FAMILY_NEWS, GAME } from './core/names';
import type { Records } from './core/Records';
import { row } from './core/tables';
import { dailyData, moveToRecords, type Player, playerData, type World, worldRecords } from './core/World';
import { type Family, familyOf, familyRecords, membersOf } from './family/register';
import { isSimulated } from './family/simulatedFamilies';
import { areFriends, bothWays, hasBlocked } from './friends';
import { count, take } from './item';
import { pushRedPoint, redPoint } from './redPoint';

const NO_SUCH_CHANNEL = 1210001;
const NOT_OPEN_YET = 1210004;
const TOO_SOON = 1210005;
const ONLY_THE_GAME_SPEAKS = 1210011;
const NO_CHAT_FLOWER = 1210013;

/**
 * Limit on a player's messages a minute, by the server's clock. Each channel also has its own wait between messages,
 * which a player could avoid by switching channels or with a changed client.
 */
const MOST_A_MINUTE = 60;
/** Number of a player's messages that are recognized if the client sends them again after a lost connection. */
const RECOGNIZED = 10;
const KEPT_LINES = 50;
const KEPT_PRIVATE_LINES = 200;
/** Limit on a player's private conversations. It is higher than the usual limit on friends. */
const KEPT_CONVERSATIONS = 100;
const PAGE = 20;
const SHOWN_NEWS = 20;

const WELCOME = '欢迎来到花园！哪位花园主人有了喜事，都会在这里告诉大家~';
/** Levels that are a multiple of this number are announced to all players. */
const ROUND_LEVEL = 10;
const FIRST_MESSAGE_PAUSE = 90;
/** Messages from simulated players, which fill the channels of a new world. The oldest comes first. */
const FIRST_MESSAGES: Record<number, [uid: number, content: string][]> = {
  [ChatType.WORLD]: [
    [990001, '今天的露水把百合洗得亮晶晶的，快来看！'],
    [990004, '有没有花园主人想一起建家族？我来负责泡茶~'],
    [990002, '刚从冒险回来，多亏了精灵们一路帮忙，不然我又要在森林里迷路到天黑了。'],
    [990003, '欢迎新来的花园主人，有空来我家坐坐呀！'],
  ],
  [ChatType.LOCAL]: [
    [990002, '谁家的花茶这么香？隔着篱笆都闻到了。'],
    [990001, '是我家的！记得先给花浇水，才有花瓣做茶哦。'],
    [990005, '今天的好友礼物已经送出去啦，别忘了领~'],
  ],
};

type Said = Pick<Line, 'content' | 'special' | 'chatType'>;

/** Messages in the channels for all players, by channel. The oldest comes first. */
const channelLines = worldRecords<Line[]>('chatLines');
/**
 * Messages in each family's channel. Notices are stored separately, so that many of them do not push out members'
 * messages.
 */
const familyLines = familyRecords<Line[]>('familyLines');
const familyNotices = familyRecords<Line[]>('familyNotices');

const privateChat = playerData('privateChat', () => ({
  /** 1 if players who are not friends may send private messages. */
  fromStrangers: 1,
}));

/**
 * Whether a family that the player founded was announced today. With more than one announcement a day, a player could
 * push all other news out of the chat.
 */
const foundings = dailyData('foundings', () => ({ areTold: false }));

/**
 * Builds a message with its sender's data. The client sends only the content, so that nobody can pretend to be another
 * player.
 */
function lineOf(world: World, player: Player, said: Said): Line {
  const { userid, nick, sex, headImage, headFrame } = userBase(world, player);
  return {
    ...said,
    sendUid: userid,
    recvUid: 0,
    sendNick: nick,
    sex,
    headimage: headImage,
    headFrameId: headFrame,
    bubbleId: chatData(player).bubble,
    isVip: vipLevelOf(player) > 0 ? 1 : 0,
    sendTime: world.clock.now,
  };
}

/**
 * Adds a message and removes the oldest ones above the limit. Times in the future, from a wrong machine clock, are set
 * to now to keep the order.
 */
function addLine(world: World, lines: Line[], line: Line, most: number): void {
  for (const each of lines) each.sendTime = Math.min(each.sendTime, world.clock.now);
  lines.push(line);
  lines.splice(0, lines.length - most);
}

function storeLine(world: World, records: Records<Line[]>, place: string, line: Line): pb.sc_notify_chat_msg {
  const lines = records.get(place) ?? [];
  addLine(world, lines, line, KEPT_LINES);
  records.set(place, lines);
  return new pb.sc_notify_chat_msg({ msg: line });
}

/** Stores a message in a channel for all players, and sends it to those online. */
const sendToAll = (world: World, line: Line) =>
  world.pushAll(storeLine(world, channelLines(world), String(line.chatType), line));

/** Fills empty channels with messages from simulated players, so that the chat of a new world is not empty. */
export function seedChannels(world: World): void {
  for (const [place, said] of Object.entries(FIRST_MESSAGES)) {
    if (channelLines(world).has(place)) continue;
    const lines = said.map(([uid, content], index) => ({
      ...lineOf(world, world.player(uid), { content, special: KIND.TEXT, chatType: Number(place) }),
      sendTime: world.clock.now - (said.length - index) * FIRST_MESSAGE_PAUSE,
    }));
    channelLines(world).set(place, lines);
  }
  if (!channelLines(world).has(String(ChatType.SYSTEM))) announce(world, WELCOME);
}

/** Builds a message from the game itself, without a player as its sender. */
function noticeOf(chatType: number, sendNick: string, content: string, sendTime: number): Line {
  const nobody = { sendUid: 0, recvUid: 0, sex: 0, headimage: 0, headFrameId: 0, bubbleId: 0, isVip: 0 };
  return { ...nobody, chatType, special: KIND.TEXT, sendNick, content, sendTime };
}

/** Sends a system message to all players. */
function announce(world: World, content: string): void {
  sendToAll(world, noticeOf(ChatType.SYSTEM, GAME, content, world.clock.now));
}

/** Posts a notice in a family's channel about what a member did. Members who are offline see it later. */
export function postFamilyNotice(world: World, family: Family, content: string, at: number): void {
  const notice = noticeOf(ChatType.FAMILY, FAMILY_NEWS, content, at);
  world.pushTo(membersOf(world, family), storeLine(world, familyNotices(world), family.id, notice));
}

/** Returns the messages of a shared channel that the player can read, oldest first. */
function linesFor(world: World, player: Player, chatType: number): Line[] {
  if (chatType !== ChatType.FAMILY) return channelLines(world).get(chatType) ?? [];
  const family = familyOf(world, player);
  if (!family) return [];
  const news = familyNotices(world).get(family.id) ?? [];
  const said = familyLines(world).get(family.id) ?? [];
  return [...news.slice(-SHOWN_NEWS), ...said].sort((a, b) => a.sendTime - b.sendTime);
}

/** Returns the player's private conversations with the other players' ids, latest first. */
const latestConversations = (world: World, player: Player) =>
  conversationsOf(world, player)
    .entries()
    .sort(([, a], [, b]) => (b.lines.at(-1)?.sendTime ?? 0) - (a.lines.at(-1)?.sendTime ?? 0));

/**
 * Returns the conversation with another player. If the limit is reached, a new conversation replaces the oldest one.
 * Conversations with friends are replaced last.
 */
export function conversationWith(world: World, player: Player, uid: number) {
  const own = conversationsOf(world, player);
  if (!own.has(uid)) {
    const isFriends = ([other]: [string, unknown]) => Number(areFriends(world, player, Number(other)));
    const ranked = latestConversations(world, player).sort((a, b) => isFriends(b) - isFriends(a));
    for (const [silent] of ranked.slice(KEPT_CONVERSATIONS - 1)) own.delete(silent);
    own.set(uid, { lines: [], unread: 0 });
  }
  return own.get(uid)!;
}

/** Sends a player's message to a channel for all players, or to the player's family. */
export function sendToChannel(world: World, player: Player, said: Said): void {
  const { chatType } = said;
  const line = lineOf(world, player, said);
  if (chatType !== ChatType.FAMILY) {
    sendToAll(world, line);
    return;
  }
  const family = familyOf(world, player);
  if (!family) throw new GameError(REFUSED.AS_TOLD, '未加入任何家族^_^');
  world.pushTo(membersOf(world, family), storeLine(world, familyLines(world), family.id, line));
}

type ChannelListener = (world: World, speaker: Player, said: Said) => void;
const channelListeners: ChannelListener[] = [];

/** Registers a listener for players' messages in shared channels. Call this while the module loads. */
export function onChannelMessage(hear: ChannelListener): void {
  channelListeners.push(hear);
}

type PrivateListener = (world: World, speaker: Player, other: Player, line: Line) => void;
const privateListeners: PrivateListener[] = [];

/** Registers a listener for private messages. Call this while the module loads. */
export function onPrivateMessage(hear: PrivateListener): void {
  privateListeners.push(hear);
}

export const maySendPrivateMessage = (world: World, player: Player, other: Player): boolean =>
  !hasBlocked(other, player.uid) &&
  (areFriends(world, other, player.uid) || privateChat(other).fromStrangers !== 0);

export function sendPrivateMessage(world: World, player: Player, other: Player, said: Said): void {
  if (other === player) throw new GameError(BROKEN_MESSAGE);
  if (!maySendPrivateMessage(world, player, other))
    throw new GameError(REFUSED.AS_TOLD, '对方暂时不想收到你的私聊');
  const line = { ...lineOf(world, player, said), recvUid: other.uid };
  for (const [one, partner] of bothWays(player, other)) {
    const talk = conversationWith(world, one, partner.uid);
    addLine(world, talk.lines, line, KEPT_PRIVATE_LINES);
    world.push(one, new pb.sc_notify_chat_msg({ msg: line }));
  }
  conversationWith(world, other, player.uid).unread++;
  pushRedPoint(world, other, PRIVATE_UNREAD);
  for (const hear of privateListeners) hear(world, player, other, line);
}

/** Returns a page of a private conversation, newest message first. Page 1 is the newest. */
function pageOf(world: World, player: Player, uid: number, page: number): Line[] {
  const skipped = Math.max(0, page - 1) * PAGE;
  const { lines = [] } = conversationsOf(world, player).get(uid) ?? {};
  return lines.toReversed().slice(skipped, skipped + PAGE);
}

function readAll(world: World, player: Player, uid: number): void {
  const known = conversationsOf(world, player).get(uid);
  if (known) known.unread = 0;
  pushRedPoint(world, player, PRIVATE_UNREAD);
}

/** Returns the counter of the player's messages in the current minute. */
function minuteCounter(world: World, player: Player) {
  const { pace } = chatData(player);
  const minute = Math.floor(world.clock.now / MINUTE);
  return pace.minute === minute ? pace : update(pace, { minute, lines: 0 });
}

/**
 * Throws if the channel is not open to the player, or if the player has to wait before the next message. `sentAt` is
 * the time when the client sent this one: when a slow connection recovers, messages that were sent apart arrive at
 * once.
 */
function checkChannel(world: World, player: Player, chatType: number, sentAt: number): void {
  if (chatType === ChatType.SYSTEM) throw new GameError(ONLY_THE_GAME_SPEAKS);
  const channel = row('chatChannel', chatType);
  if (!channel) throw new GameError(NO_SUCH_CHANNEL);
  const { v1: level, v2: vipLevel } = channel.open_condition;
  if (levelOf(player) < level && vipLevelOf(player) < vipLevel)
    throw new GameError(NOT_OPEN_YET, `${level}级`);
  const wait = (chatData(player).spoke[chatType] ?? 0) + channel.cd - sentAt;
  // A longer wait comes from a clock that was ahead.
  if (wait > 0 && wait <= channel.cd) throw new GameError(TOO_SOON, String(wait));
  if (minuteCounter(world, player).lines >= MOST_A_MINUTE)
    throw new GameError(TOO_SOON, String(MINUTE - (world.clock.now % MINUTE)));
}

/** Migrates worlds of earlier versions, which stored the messages of families with those of the other channels. */
function moveFamilyLines(world: World): void {
  for (const [place, lines] of channelLines(world).entries()) {
    const [, id, notices] = place.split(' ');
    if (!id) continue;
    (notices ? familyNotices : familyLines)(world).set(id, [...lines]);
    channelLines(world).delete(place);
  }
}

describePlayer((_world, player) => ({ strangerChat: privateChat(player).fromStrangers }));
redPoint(PRIVATE_UNREAD, (world, player) =>
  conversationsOf(world, player)
    .readOnlyValues()
    .some(({ unread }) => unread > 0),
);

export default feature({
  handlers: {
    send_chat_msg(world, player, { msg }) {
      if (!msg) throw new GameError(BROKEN_MESSAGE);
      const { chatType, special, recvUid, sendTime } = msg;
      const said = { content: contentOf(world, player, msg), special, chatType };
      const key = [sendTime, chatType, recvUid, said.content].join(' ');
      const { latest } = chatData(player);
      if (sendTime > 0 && latest.includes(key)) return {};
      const sentAt = sendTime || world.clock.now;
      checkChannel(world, player, chatType, sentAt);
      if (chatType === ChatType.PRIVATE) sendPrivateMessage(world, player, world.player(recvUid), said);
      else {
        if (chatType === ChatType.WORLD) {
          if (count(player, CHAT_FLOWER) === 0) throw new GameError(NO_CHAT_FLOWER);
          take(world, player, [{ id: CHAT_FLOWER, cnt: 1 }]);
        }
        sendToChannel(world, player, said);
        for (const hear of channelListeners) hear(world, player, said);
      }
      noteUse(player, msg);
      // The player has to wait only before the next message in the same channel. Other channels can be used at once.
      chatData(player).spoke = { [chatType]: sentAt };
      minuteCounter(world, player).lines++;
      chatData(player).latest = [...latest, key].slice(-RECOGNIZED);
      return {};
    },
    get_chat_info(world, player, { chatType, chatUid, page }) {
      if (chatType === ChatType.PRIVATE) {
        readAll(world, player, chatUid);
        return { lastMsgs: pageOf(world, player, chatUid, page) };
      }
      return { lastMsgs: linesFor(world, player, chatType).toReversed() };
    },
    get_private_user: (world, player) => ({
      privateUser: latestConversations(world, player).map(([uid, { unread: counts }]) => {
        const { nick: sendNick, headImage, headFrame } = userBase(world, world.player(Number(uid)));
        return new pb.private_msg_t({ chatUid: Number(uid), sendNick, counts, headImage, headFrame });
      }),
    }),
    delete_private_chat_msg(world, player, { chatUid }) {
      conversationsOf(world, player).delete(chatUid);
      pushRedPoint(world, player, PRIVATE_UNREAD);
      return {};
    },
    clear_chat_unread_cnt(world, player, { uid }) {
      readAll(world, player, uid);
      return {};
    },
    query_stranger_chat_flag: (world, player, { userid }) => ({
      isFriend: areFriends(world, player, userid) ? 1 : 0,
      flag: privateChat(world.player(userid)).fromStrangers,
    }),
    receive_private_chat_info(_world, player, { flag }) {
      privateChat(player).fromStrangers = flag === 1 ? 1 : 0;
      return {};
    },

    ...contentHandlers,
  },
  start(world) {
    moveToRecords(world, 'chat', 'talks', conversationsOf);
    moveFamilyLines(world);
    world.onPlayerAction(({ player, kind, target: level, count: gained }) => {
      if (isSimulated(player)) return;
      const { nick } = profile(player);
      if (kind === 'found family' && !foundings(world, player).areTold) {
        foundings(world, player).areTold = true;
        announce(world, `${nick}创建了家族「${familyOf(world, player)!.name}」，快去看看吧~`);
      }
      if (kind === 'level' && level % ROUND_LEVEL < gained) announce(world, `恭喜${nick}升到了${level}级！`);
    });
  },
});
