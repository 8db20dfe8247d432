/*
 * Keeps friends, friend requests, recommended players and blocked players in four maps keyed by
 * user id. The maps are filled by full loads and then kept up to date by push messages and by the
 * player's own actions, which change them only after the server has replied. Changes of friends,
 * requests and blocked players fire FRIEND_INFO_CHANGE without data, so listeners read the getters
 * again. Loading recommendations and sending or claiming gifts fire no event; those methods return
 * their result instead.
 */
import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { askWithRetry } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { HashMap } from '#core/util/HashMap';
import { RedPoint } from '#core/util/RedPoint';
import { pb } from '#pb';
import { AGREE, APPLICATIONS, APPLIES } from '#rules/friends';

/**
 * `responseFriend` chooses between these two messages when some requests could not be accepted.
 */
const OWN_LIST_FULL = '你的好友已经满啦~';
const CANNOT_ACCEPT = '对方的好友已经满了，或者撤回了申请~';

/** The player's friends, friend requests, recommended players and blocked players. */
export class FriendManager {
  private static _instance?: FriendManager;
  private readonly friends = new HashMap<pb.friend_t>();
  private readonly applications = new HashMap<pb.friend_t>();
  private readonly recommendations = new HashMap<pb.UserBase>();
  private readonly blocked = new HashMap<pb.UserBase>();
  /** The latest request of each type. Replies to older requests are ignored. */
  private readonly latestRequests = new Map<unknown, object>();
  /** Highest number of friends. Undefined until the friend list has loaded. */
  friendLimit?: number;
  /** Highest number of blocked players. Undefined until their list has loaded. */
  blackLimit?: number;

  /**
   * The first access also registers the listeners for push messages, so none are handled before
   * it.
   */
  static get instance(): FriendManager {
    FriendManager._instance ??= new FriendManager();
    return FriendManager._instance;
  }

  private constructor() {
    // The entry moves from the requests to the friends. Its key is `userBaseInfo.userid`, while
    // `refreshFriendList` uses `friendUid`; both must be the same id, or later lookups would miss
    // the entry.
    net.listen(pb.sc_add_friend_notify, this, ({ friendInfo }) => {
      this.friends.add(friendInfo!.userBaseInfo!.userid, friendInfo!);
      this.applications.remove(friendInfo!.userBaseInfo!.userid);
      this.announceChange();
    });
    net.listen(pb.sc_apply_add_friend_notify, this, ({ friendInfo }) => {
      this.applications.add(friendInfo!.userBaseInfo!.userid, friendInfo!);
      this.announceChange();
    });
    // The server also sends this message when another player has blocked this player. So remove the other player's
    // friend request too.
    net.listen(pb.sc_del_friend_notify, this, ({ friendUid }) => {
      this.friends.remove(friendUid);
      this.applications.remove(friendUid);
      this.announceChange();
    });
    net.listen(pb.sc_notify_give_friend_gift, this, ({ friendUid }) => {
      this.changeFriend(friendUid, (friend) => {
        friend.isGift = 1;
      });
    });
    net.listen(pb.sc_add_friendship_notify, this, ({ friendId, addNum }) => {
      this.changeFriend(friendId, (friend) => {
        friend.friendShip += addNum;
      });
    });
    const { FLOWER_PET_VIP_CHANGE_NOTICE } = globalEvent;
    BC.addEvent(this, EventManager, FLOWER_PET_VIP_CHANGE_NOTICE, this, this.refreshFriendList);
    // Push messages may have been missed while the connection was down, so these lists are loaded
    // again as a whole.
    BC.addEvent(this, EventManager, 'reconnected', this, this.refreshFriendList);
    BC.addEvent(this, EventManager, 'reconnected', this, this.refreshBalckList);
  }

  /** Loads all lists. Each list keeps its old entries until its reply arrives. */
  setup(): void {
    // The three loads run side by side. They use different request types, so none makes another's
    // reply outdated.
    void this.refreshFriendList();
    void this.refreshRecommendList();
    void this.refreshBalckList();
  }

  // ---- queries

  checkIsFriend(uid: number | string): boolean {
    return this.friends.has(uid);
  }

  checkInBlackList(uid: number | string): boolean {
    return this.blocked.has(uid);
  }

  get isBlackListFull(): boolean {
    // Before the list has loaded, the limit is unknown and the list counts as not full, which
    // leaves the decision to the server.
    return this.blackLimit !== undefined && this.blocked.length >= this.blackLimit;
  }

  getFriendInfoById(uid: number | string): pb.friend_t | null {
    return this.friends.get(uid);
  }

  get friendNum(): number {
    return this.friends.length;
  }

  /**
   * An unknown limit counts as not full, as for the block list.
   */
  private get isFull(): boolean {
    return this.friendLimit !== undefined && this.friendNum >= this.friendLimit;
  }

  /** Friends who are online come first. Then the order is by friendship, popularity and level. */
  get friendList(): pb.friend_t[] {
    // The rank of each friend is worked out once before sorting, so the level lookups are not
    // repeated in each comparison.
    const ranked = this.friends.getValues().map((friend) => {
      const { love, exp } = friend.userBaseInfo!;
      const loveLevel = GlobalConfig.lovePointInfo(love).lv;
      const level = LocalInfo.parseLvInfoByExp(exp).lv;
      // `Math.sign` turns any positive `isOnline` into 1, so friends who are online tie here and
      // friendship decides.
      return { friend, rank: [Math.sign(friend.isOnline), friend.friendShip, loveLevel, level] };
    });
    // The first position that differs decides, and the higher value comes first. For [1, 3, 2, 5]
    // and [1, 9, 1, 1] that is index 1: 9 - 3 = 6 is positive, so the second friend goes first.
    // Equal ranks give 0 and keep their order in the map.
    const compare = (a: number[], b: number[]) => {
      const decisive = a.findIndex((value, index) => value !== b[index]);
      return decisive < 0 ? 0 : b[decisive] - a[decisive];
    };
    return ranked.sort((a, b) => compare(a.rank, b.rank)).map(({ friend }) => friend);
  }

  get applyList(): pb.friend_t[] {
    return this.applications.getValues();
  }

  /** Recommended players, without those who have become friends since they were loaded. */
  get recommandList(): pb.UserBase[] {
    // The filter does not change the stored list, so a player whose friendship ends can appear
    // here again.
    return this.recommendations.getValues().filter(({ userid }) => !this.friends.has(userid));
  }

  get blackList(): pb.UserBase[] {
    return this.blocked.getValues();
  }

  // ---- loading the lists

  async refreshFriendList(silent?: boolean): Promise<void> {
    // If the request fails, it throws here, before anything is cleared, and the old lists stay.
    const reply = await this.requestLatest(new pb.cs_get_friend_list(), silent);
    if (!reply) return;
    this.friends.clear();
    this.applications.clear();
    this.friendLimit = reply.friendsLimit;
    for (const friend of reply.friendList) {
      // One reply carries both friends and players who have applied; `isFriend` tells them apart.
      const list = friend.isFriend === APPLIES ? this.applications : this.friends;
      list.add(friend.friendUid, friend);
    }
    this.announceChange();
  }

  async refreshRecommendList(): Promise<pb.UserBase[]> {
    const reply = await this.requestLatest(new pb.cs_get_recommend_friend());
    // An outdated reply neither clears nor adds anything, and the caller gets the list as it is
    // now.
    if (reply) this.recommendations.clear();
    for (const user of reply?.users ?? []) this.recommendations.add(user.userid, user);
    return this.recommandList;
  }

  async refreshBalckList(): Promise<void> {
    const reply = await this.requestLatest(new pb.cs_get_black_list());
    if (!reply) return;
    this.blocked.clear();
    this.blackLimit = reply.blackLimit;
    for (const user of reply.blackList) this.blocked.add(user.userid, user);
    this.announceChange();
  }

  /** Sends a request. Returns its reply, or null if a newer request of the same type has been sent meanwhile. */
  private async requestLatest<Reply extends object>(
    request: { readonly $reply?: Reply },
    silent?: boolean,
  ): Promise<Reply | null> {
    // The class of the request is the key, and the object itself marks the latest one. If A and
    // then B ask for the friend list, A's reply finds B stored and gives null, whichever reply
    // comes first. A request that fails still rejects, even if it is outdated.
    this.latestRequests.set(request.constructor, request);
    const reply = await net.sendAndWait(request, silent);
    return this.latestRequests.get(request.constructor) === request ? reply : null;
  }

  // ---- friends

  async searchFirend(name: string): Promise<pb.UserBase | null> {
    const { user } = await net.sendAndWait(new pb.cs_search_friend({ friendNick: name }));
    return user ?? null;
  }

  async applyAddFriends(ids: readonly number[]): Promise<readonly number[]> {
    // The message is already shown here, so the rejection carries null instead of an error.
    if (ids.length === 1 && ids[0] === LocalInfo.uid) {
      alert.showFWords('不能添加自己为好友');
      return Promise.reject(null);
    }
    await net.sendAndWait(new pb.cs_apply_add_friend({ friendUid: [...ids] }));
    // Players who have been asked are no longer recommended, although they are not friends yet.
    for (const id of ids) this.recommendations.remove(id);
    return ids;
  }

  /** Accepts (`type` 1) or refuses (2) friend requests. Those that could not be accepted stay in the list. */
  async responseFriend(type: number, ids: readonly number[]): Promise<readonly number[]> {
    if (ids.length === 0) return ids;
    const request = new pb.cs_response_apply_friend({ operate: type, friendUid: [...ids] });
    // The reply names the players whose requests could not be accepted.
    const { friendUid: failed } = await net.sendAndWait(request);
    for (const id of ids) {
      if (type === AGREE && failed.includes(id)) continue;
      // The push message about a new friend may arrive before this reply. It has then already
      // moved the entry, so nothing is found here and the entry in `friends` stays untouched.
      const application = this.applications.remove(id);
      if (type === AGREE && application) this.friends.add(id, application);
    }
    this.announceChange();
    // This must follow the loop, because `isFull` has to count the friends just added. With a
    // limit of 50, 49 friends and two requests, the first makes 50, and the message for the second
    // says that the player's own list is full.
    if (type === AGREE && failed.length > 0) alert.showFWords(this.isFull ? OWN_LIST_FULL : CANNOT_ACCEPT);
    void RedPoint.reqRedPointRefresh(APPLICATIONS);
    return ids;
  }

  async deleteFriend(id: number): Promise<void> {
    await net.sendAndWait(new pb.cs_del_friend({ friendUid: id }));
    this.friends.remove(id);
    this.announceChange();
  }

  /** Refuses all friend requests from now on, or allows them again. */
  async setRejectApply(refuses: boolean): Promise<void> {
    const request = new pb.cs_set_refuse_to_be_added({ flag: refuses ? 1 : 0 });
    // The local flag changes only after the server has answered, so a failure leaves the old
    // setting.
    await askWithRetry(request);
    LocalInfo.friendRefuse = refuses;
  }

  // ---- blocked players

  async addToBlackList(uid: number): Promise<boolean> {
    // A full list and a failed request both give false, so the caller does not have to handle a
    // rejection.
    if (this.isBlackListFull) return false;
    const reply = await net.sendAndWait(new pb.cs_add_black_list({ uid })).catch(() => null);
    if (!reply) return false;
    this.blocked.add(uid, reply.blackList!);
    this.applications.remove(uid);
    this.announceChange();
    return true;
  }

  async removeFromBlackList(uid: number): Promise<void> {
    await net.sendAndWait(new pb.cs_del_black_list({ uid }));
    // A friend request that was removed when the player was blocked does not come back.
    this.blocked.remove(uid);
    this.announceChange();
  }

  // ---- daily gifts

  async giveFriendGift(ids: readonly number[]): Promise<readonly number[]> {
    if (this.friendNum === 0) return [];
    await net.sendAndWait(new pb.cs_give_friend_gifts({ friendIds: [...ids] }));
    // Leave out players who have ended the friendship meanwhile.
    const friends = this.findFriends(ids);
    // The time comes from `serverTime` and not directly from the device's clock.
    for (const friend of friends) friend.giveTime = serverTime();
    const [first] = friends;
    const { maxFriendPower } = GlobalConfig;
    // No message appears if none of the players is a friend any more. The returned ids are still
    // all those requested.
    if (friends.length === 1)
      alert.showFWords(`已赠送给好友${first.userBaseInfo!.nick}${maxFriendPower}个四叶草^_^`);
    if (friends.length > 1) alert.showFWords(`给${friends.length}位好友赠送了四叶草^_^`);
    return ids;
  }

  /**
   * Claims the gifts of friends. Returns the friends whose gifts were claimed. The daily limit may have left out some.
   */
  async getFriendGift(givers: readonly number[]): Promise<readonly number[]> {
    if (this.friendNum === 0) return [];
    const { friendIds: ids } = await net.sendAndWait(new pb.cs_get_friend_gifts({ friendIds: [...givers] }));
    // Only gifts named in the reply lose their mark, so those left out can still be claimed later.
    for (const friend of this.findFriends(ids)) friend.isGift = 0;
    // Each gift is worth `maxFriendPower` clovers: with a value of 1, three claimed gifts give 3.
    const clovers = ids.length * GlobalConfig.maxFriendPower;
    if (ids.length === 1) alert.showFWords(`获得${this.nickOf(ids[0])}赠送的${clovers}个四叶草^_^`);
    if (ids.length > 1) alert.showFWords(`获得好友赠送的${clovers}个四叶草^_^`);
    return ids;
  }

  /**
   * Ids without a friend become an empty array, which `flatMap` drops. The order of the ids is
   * kept.
   */
  private findFriends(ids: readonly number[]): pb.friend_t[] {
    return ids.flatMap((id) => this.friends.get(id) ?? []);
  }

  /**
   * The name is empty if the friend was removed while the reply was on its way.
   */
  private nickOf(id: number): string {
    return this.friends.get(id)?.userBaseInfo?.nick ?? '';
  }

  /**
   * A push message may name someone who is not in the list. Then nothing changes and no event is
   * fired.
   */
  private changeFriend(id: number, change: (friend: pb.friend_t) => void): void {
    const friend = this.friends.get(id);
    if (!friend) return;
    change(friend);
    this.announceChange();
  }

  private announceChange(): void {
    EventManager.event(globalEvent.FRIEND_INFO_CHANGE);
  }
}
