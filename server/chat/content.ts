/*
 * Turns the content of a chat message into what others will see, and manages the phrases, faces
 * and bubbles that a player may use. Texts are checked here directly, while other components are
 * looked up in the `chatType` table and must be unlocked. The right to use one comes from an
 * unexpired entry in `chatData(player).unlocked`, or from a free component whose level the player
 * has reached. `isUnlocked` decides this for messages, purchases and the choice of a bubble alike.
 */
import { pb } from '#pb';
import { ComponentType, FOR_EVER } from '#rules/chat';
import type { Row } from '#rules/tables';
import { levelOf } from '../account';
import { handlers } from '../core/feature';
import { GameError, REFUSED } from '../core/GameError';
import { row } from '../core/tables';
import { visible } from '../core/visible';
import type { Player, World } from '../core/World';
import { petCard } from '../flowerPet';
import { take, toItems } from '../item';
import { chatData } from './chatData';

export const BROKEN_MESSAGE = 1210002;
const LEVEL_TOO_LOW = 1210008;
const FREE_ANYWAY = 1210010;
const NOT_UNLOCKED = 1210012;

export const KIND = {
  TEXT: 0,
  PHRASE: ComponentType.QUICK_CHAT,
  FACE: ComponentType.FACE,
  BUBBLE: ComponentType.BUBBLE,
} as const;

const LONGEST_TEXT = 50;
const RECENT = 20;

type ComponentRow = Row<'chatType'>;

/**
 * Returns the content that others see: a text without invisible characters and line breaks, a phrase's text, or a
 * face's id. Throws if nothing is visible, the text is too long, or the phrase or face is not unlocked.
 */
export function contentOf(world: World, player: Player, { content, special }: pb.chat_msg_t): string {
  if (special === KIND.TEXT) {
    const seen = visible(content);
    if (seen === '') throw new GameError(REFUSED.AS_TOLD, '聊天内容无意义~');
    // Spreading the string counts code points, so an emoji such as 🌸 counts once here, although
    // its `length` is 2.
    if ([...seen].length > LONGEST_TEXT) throw new GameError(BROKEN_MESSAGE);
    return seen;
  }
  const component = row('chatType', content);
  const isSpoken = special === KIND.PHRASE || special === KIND.FACE;
  // This must come before `isUnlocked`, which assumes that the row exists. It also refuses a
  // bubble sent as a message, and a face's id sent as a phrase.
  if (!isSpoken || component?.chatType !== special) throw new GameError(BROKEN_MESSAGE);
  if (!isUnlocked(world, player, Number(content))) throw new GameError(NOT_UNLOCKED);
  return special === KIND.PHRASE ? component.chatContent : content;
}

export function noteUse(player: Player, { content, special }: pb.chat_msg_t): void {
  if (special === KIND.TEXT) return;
  const { recent } = chatData(player);
  // Ids stay distinct, and a new one goes to the end: with 20 stored, the next new id pushes out
  // the first.
  recent[special] = [...new Set([...(recent[special] ?? []), Number(content)])].slice(-RECENT);
}

const isFree = ({ chatPrice, chatTime }: ComponentRow) => chatPrice.v1 === 0 && chatTime === FOR_EVER;

function isUnlocked(world: World, player: Player, id: number): boolean {
  const component = row('chatType', id)!;
  const until = chatData(player).unlocked[id];
  // An entry still counts at exactly its expiry time. After that, only the rule for free
  // components can allow the use.
  if (until !== undefined && (until === 0 || until >= world.clock.now)) return true;
  return isFree(component) && levelOf(player) >= component.chatLevel;
}

function unlock(world: World, player: Player, id: number): void {
  const component = row('chatType', id)!;
  if (isUnlocked(world, player, id)) throw new GameError(REFUSED.OWNED_ALREADY);
  if (levelOf(player) < component.chatLevel || petCard(world, player) < component.babyLimit)
    throw new GameError(LEVEL_TOO_LOW);
  if (isFree(component)) throw new GameError(FREE_ANYWAY);
  // Payment comes before the entry is written, so a refused payment unlocks nothing. A component
  // bought at time 1000 with a `chatTime` of 600 runs until 1600, and can be bought again after
  // that.
  take(world, player, toItems([component.chatPrice]));
  chatData(player).unlocked[id] = component.chatTime === FOR_EVER ? 0 : world.clock.now + component.chatTime;
}

/** Requests about phrases, faces and chat bubbles: list them, unlock them, or choose a bubble. */
export const contentHandlers = handlers({
  get_chat_base: (_world, player) => ({ bubbleId: chatData(player).bubble }),
  get_chat_components_info(_world, player, { compId }) {
    const { recent, unlocked } = chatData(player);
    const ofKind = Object.entries(unlocked).filter(([id]) => row('chatType', id)?.chatType === compId);
    return {
      recentUse: recent[compId] ?? [],
      unlockItem: ofKind.map(([id, endTime]) => new pb.unlockChatItem({ objectId: Number(id), endTime })),
    };
  },
  chat_component_opt(world, player, { compId, optId, objectId }) {
    // An unknown id has no row and fails here too, so the `!` lookups in `unlock` and `isUnlocked`
    // hold.
    if (row('chatType', objectId)?.chatType !== compId) throw new GameError(NOT_UNLOCKED);
    if (optId === 1) unlock(world, player, objectId);
    else if (compId !== KIND.BUBBLE || !isUnlocked(world, player, objectId))
      throw new GameError(NOT_UNLOCKED);
    else chatData(player).bubble = objectId;
    // A free component may have no entry; it is reported with 0, like one that never expires.
    const endTime = chatData(player).unlocked[objectId] ?? 0;
    return { unlockItem: new pb.unlockChatItem({ objectId, endTime }) };
  },
});
