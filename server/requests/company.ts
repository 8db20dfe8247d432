/*
 * Prepares a player for social requests: friends and gifts, family matters, chat components, mail
 * and logging in. Each entry of the exported table returns only the fields of its request, after
 * bringing saved data into a state in which that request can succeed. Friend entries build on a
 * friendship made through the ordinary requests. Most family entries found a new family first,
 * which ends the former memberships of both player and friend, so nothing of an earlier family may
 * be relied on afterwards.
 */
import { pb } from '#pb';
import { update } from '#proto/fields';
import { APPLY, BaseBuild, FamlyPost, MemberOpt } from '#rules/family';
import { HOME_MAP, ITEM_OPT, MAP_TYPE } from '#rules/map';
import { ENTRANCES } from '#rules/serverStatus';
import { row, tableRows } from '../core/tables';
import type { Player, World } from '../core/World';
import familyFeature from '../family';
import {
  addMember,
  deleteFamily,
  experienceForLevel,
  families,
  familyOf,
  leaderOf,
  membersOf,
  removeMember,
} from '../family/register';
import { givePetCard } from '../flowerPet';
import { areFriends, friendsOf } from '../friends';
import { enterMap, homeKey } from '../map';
import { growingIn, readyIn } from './garden';
import type { Preparations, Situation } from './Situation';

function befriend({ world, player, friend, savedData, runRequest }: Situation): void {
  if (areFriends(world, player, friend.uid)) return;
  for (const who of [player, friend]) update(savedData('friends', who), { refuses: false, blocked: [] });
  runRequest('apply_add_friend', { friendUid: [friend.uid] });
  // The friend answers in their own name, which the last argument selects. This has to follow the
  // application, since before it there is nothing to accept.
  runRequest('response_apply_friend', { operate: 1, friendUid: [player.uid] }, friend);
}

/** Puts the player into the friend's garden. None of the daily actions there is used up. */
function visitFriend(given: Situation): void {
  befriend(given);
  enterMap(given.world, given.player, homeKey(given.friend), null);
  given.savedData('visits').done = [];
}

/** Removes the player from the family. If the player is its chief, the family is disbanded. */
function leaveFamily(world: World, player: Player): void {
  const left = familyOf(world, player);
  if (!left) return;
  // Read while the family still has its members, because both the choice of whom to remove and the
  // deletion after the loop depend on it.
  const isChief = leaderOf(left) === player.uid;
  for (const member of isChief ? membersOf(world, left) : [player]) removeMember(world, member, left);
  if (isChief) deleteFamily(world, left);
}

/** Makes the player the chief of a new family with an open shop and tailor. The friend has no family. */
function ownFamily({ world, player, friend }: Situation) {
  // Each one leaves separately, as they may be in different families. If the player is chief of
  // the friend's family, the first pass removes both and the second finds nothing to leave.
  for (const each of [player, friend]) leaveFamily(world, each);
  familyFeature.advanced!(world, player);
  const own = familyOf(world, player)!;
  for (const id of [BaseBuild.TREE, BaseBuild.SHOP, BaseBuild.TAILOR])
    own.buildings[id].donate = experienceForLevel(id, 1);
  return own;
}

/**
 * Functions that prepare a player for requests between players, and for entering a map or the game. Each returns fields
 * that the server will accept.
 */
export const company: Preparations = {
  enter_map: ({ friend }) => ({ type: MAP_TYPE.HOME, mapId: HOME_MAP, mapData: String(friend.uid) }),
  del_friend(given) {
    befriend(given);
    return { friendUid: given.friend.uid };
  },
  give_friend_gifts(given) {
    befriend(given);
    friendsOf(given.world, given.player).get(given.friend.uid)!.giveTime = 0;
    return { friendIds: [given.friend.uid] };
  },
  get_friend_gifts(given) {
    befriend(given);
    friendsOf(given.world, given.player).get(given.friend.uid)!.isGift = 1;
    given.savedData('friendGifts').count = 0;
    return { friendIds: [given.friend.uid] };
  },
  get_home_friend_info: ({ friend }) => ({ homeId: friend.uid }),
  friend_home_like(given) {
    visitFriend(given);
    return { homeId: given.friend.uid };
  },
  reduce_friend_product_time(given) {
    visitFriend(given);
    return { homeId: given.friend.uid, getTime: growingIn(given.world, given.friend).getTime };
  },
  visit_friend_home_get_star(given) {
    visitFriend(given);
    return { homeId: given.friend.uid, getTime: readyIn(given.world, given.friend).getTime };
  },
  chat_component_opt({ world, player, ensureItems, savedData }) {
    // A component with a price is chosen and the unlocked ones are cleared, so the request is a
    // real purchase, paid with the items granted below.
    const { chatType, chatId, ...terms } = tableRows('chatType').find(({ chatPrice }) => chatPrice.v1 > 0)!;
    givePetCard(world, player, terms.babyLimit);
    savedData('chat').unlocked = {};
    ensureItems(terms.chatPrice);
    return { compId: chatType, optId: 1, objectId: chatId };
  },

  create_family({ world, player, ensureItems }) {
    leaveFamily(world, player);
    const { badgeType, badgeBase, createCost } = row('family', 1)!;
    ensureItems(createCost);
    const badge = { badgeType: badgeType.v1, badgeBase: badgeBase.v1 };
    // The uid in the name keeps the names of different players' families apart.
    return { familyName: `花语${player.uid}`, declaration: '一起浇花吧', ...badge };
  },
  delete_family_info(given) {
    ownFamily(given);
    return {};
  },
  change_family_info(given) {
    ownFamily(given);
    return { type: 0, content: '一起浇花吧' };
  },
  change_family_badge(given) {
    const { badgeType, badgeBase } = ownFamily(given);
    return { badgeType, badgeBase };
  },
  member_position_change(given) {
    // Arguments are evaluated first, so the friend has left any former family before being added
    // to the new one.
    addMember(given.world, given.friend, ownFamily(given));
    return { memberId: given.friend.uid, position: FamlyPost.VICE_SHAIKH };
  },
  member_acception_opt(given) {
    ownFamily(given).applicants = [given.friend.uid];
    return { memberId: given.friend.uid, opt: MemberOpt.ACCEPT };
  },
  family_apply_operation({ world, player }) {
    leaveFamily(world, player);
    // Looked up after leaving, so that a family just disbanded by its chief's departure is not the
    // one applied to.
    return { fmlId: families(world).keys()[0], opt: APPLY };
  },
  invite_user_to_family(given) {
    ownFamily(given);
    return { uid: given.friend.uid };
  },
  unlock_family_build(given) {
    // The tree goes to level 2 while the shop stays at level 1, so the tree is ahead of the
    // building that the request names.
    ownFamily(given).buildings[BaseBuild.TREE].donate = experienceForLevel(BaseBuild.TREE, 2);
    return { buildId: BaseBuild.SHOP };
  },
  family_donate(given) {
    ownFamily(given);
    given.savedData('familyDonations').count = 0;
    return { buildId: BaseBuild.TREE, level: 1 };
  },
  family_map_build_opt(given) {
    const own = ownFamily(given);
    own.arranger = given.player.uid;
    // A deep copy, since otherwise moving an item here would also move it in the family it was
    // taken from.
    own.items = structuredClone(families(given.world).values()[0].items);
    const [{ getTime, row: x, col: y }] = own.items;
    // Moves the item to the place where it already is, so the target cannot be taken by another
    // item. The saved row becomes x and the column y.
    return { items: [new pb.mapItem({ getTime, opt: ITEM_OPT.MOVE, pos: new pb.Point({ x, y }) })] };
  },
  family_shop_buy_item(given) {
    ownFamily(given);
    given.savedData('familyShop').counts = {};
    given.savedData('commonShop').counts = {};
    return { itemId: tableRows('familyShop')[0].itemId, num: 1 };
  },
  create_family_suit_clothes(given) {
    ownFamily(given);
    const [{ clothId, materials, pay }] = tableRows('familyClothStore');
    delete given.savedData('clothes').owned[clothId];
    given.ensureItems(...materials, pay);
    return { clothesid: clothId };
  },

  gateway_enter_server: ({ world, player }) => ({
    token: world.sessions.open(player.uid),
    onlineId: ENTRANCES[0],
  }),
  gateway_player_reconnect: ({ world, player }) => ({ token: world.sessions.open(player.uid) }),
  send_mail: ({ friend }) => ({ recvid: friend.uid, type: 1, title: '你好', content: '花开了' }),
};
