import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { holds } from '#clientCore/frame/holds';
import { FriendManager } from '#clientCore/friends/FriendManager';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import { NextMapMessages } from '#clientCore/map/NextMapMessages';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { Point } from '#engine/Point';
import { storage } from '#engine/storage';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { Person2 } from './Person2';
import { PersonLayer } from './PersonLayer';
import { BASE_SCALE, PersonUnit } from './PersonUnit';

/** Limit on other players that show on the map. More would crowd it. */
const MOST_OTHERS = 30;
const MAKE_EVERY = 200;
const DRESS_EVERY = 500;
/** Speed of other players, in map pixels per frame. They fly as fast as the player's own figure. */
const SPEED = 14;

const showFlagKey = () => `showPlayerFlag${LocalInfo.uid}`;

/** Shows the people on the current map. */
export class PeopleManager {
  static readonly BASE_SCALE = BASE_SCALE;
  private static readonly instance = new PeopleManager();
  private static areOthersShown = true;

  private own?: PersonUnit;
  /** All other players on the map, with their latest position and clothes from the server. */
  private readonly users = new Map<number, pb.UserBase>();
  /** The figures of those players that show on the map, by player id. */
  private readonly people = new Map<number, PersonUnit>();
  /** Ids of players whose figures have to change clothes. */
  private readonly withNewClothes = new Set<number>();
  private messages!: NextMapMessages;
  private isListening = false;

  static getInstance(): PeopleManager {
    return PeopleManager.instance;
  }

  /** Whether other players show on maps. The device remembers this setting. */
  static get showPlayerFlag(): boolean {
    return PeopleManager.areOthersShown;
  }
  static set showPlayerFlag(isShown: boolean) {
    if (PeopleManager.areOthersShown === isShown) return;
    PeopleManager.areOthersShown = isShown;
    storage.setItem(showFlagKey(), isShown ? 1 : 0);
    for (const person of PeopleManager.getInstance().people.values()) person.isShown = isShown;
  }

  // ---- the player's own figure

  get player(): PersonUnit {
    return this.createPlayer();
  }

  /** Returns the player's figure. It is created on first use, before the player's data has loaded. */
  createPlayer(): PersonUnit {
    this.own ??= new PersonUnit();
    return this.own;
  }

  setUp(): void {
    const { player } = this;
    PeopleManager.areOthersShown = (storage.getItem(showFlagKey()) ?? '1') === '1';
    // Otherwise the player would see the whole garden before their own figure.
    Person2.loadEarly(LocalInfo.wearingClothIdArr);
    player.init(LocalInfo.srvUserInfo!);
    player.isShown = true;
    this.dressPlayer();
    EventManager.on(globalEvent.USER_CHANGE_CLOTH, this, this.dressPlayer);
    EventManager.on(globalEvent.FLOWER_PET_VIP_CHANGE_NOTICE, this, this.updatePetForm);
    EventManager.on(globalEvent.ENTER_MAP_SUCC, this, this.startMaking);
    this.messages = new NextMapMessages();
    this.messages.listen(pb.sc_notify_user_enter_map, this, this.onEnter);
    this.messages.listen(pb.sc_notify_user_quit_map, this, ({ uid }) => this.removePlayer(uid));
    this.messages.listen(pb.sc_notify_user_move_in_map, this, this.onMove);
    this.messages.listen(pb.sc_notify_user_change_cloth_in_map, this, this.onChangeCloth);
    this.startListen();
    holds.peopleUpdates.connect((held) => (held ? this.stopListen() : this.startListen()));
    timer.frameLoop(1, this, this.update);
    registerNodeFinder('player', () => player.figure);
    registerNodeFinder('people', (uid) =>
      uid ? this.people.get(Number(uid))?.figure : PersonLayer.ins.body,
    );
  }

  /**
   * Updates the form of the player's pet. It depends on the pet's level and on the player's pet card (a subscription).
   */
  updatePetForm(): void {
    const { petType, freeExp, followStatus } = FlowerPetInfo;
    this.player.changeFlowerPet(petType, FlowerPetInfo.getLv(freeExp));
    this.player.showFlowerPet(followStatus === 1);
  }

  getMyPosition(): Point {
    return new Point(this.player.x, this.player.y);
  }

  /** Moves the player's figure on this device only. The server is not informed. */
  flyTo({ x, y }: { x: number; y: number }): void {
    this.player.glideTo(x, y, Number.POSITIVE_INFINITY, () =>
      EventManager.event(globalEvent.PLAYER_FLY_COMPLETE),
    );
  }

  private dressPlayer(): void {
    this.player.dress(LocalInfo.wearingClothIdArr);
  }

  // ---- other players

  /** Adds the players on a new map. Their figures appear one by one after the map has opened, friends first. */
  addMapPeople(users: readonly pb.UserBase[]): void {
    for (const user of users) if (user.userid !== LocalInfo.uid) this.users.set(user.userid, user);
    this.messages.deliver();
  }

  /** Shows a player at once, before others who still wait for their figure. */
  addPersonNow(user: pb.UserBase): void {
    this.removePlayer(user.userid);
    this.users.set(user.userid, user);
    this.people.set(user.userid, makePerson(user));
  }

  removeAllPeople(): void {
    timer.clear(this, this.makeNext);
    for (const person of this.people.values()) person.dispose();
    this.people.clear();
    this.users.clear();
    this.player.stopGlide();
  }

  private startMaking(): void {
    timer.loop(MAKE_EVERY, this, this.makeNext);
  }

  private makeNext(): void {
    const waiting = [...this.users.values()].filter(({ userid }) => !this.people.has(userid));
    const friend = waiting.find(({ userid }) => isFriend(userid));
    if (friend && this.people.size >= MOST_OTHERS) this.makeRoom();
    const next = friend ?? waiting[0];
    if (next && this.people.size < MOST_OTHERS) this.people.set(next.userid, makePerson(next));
  }

  /** Removes the figure of the stranger who came last. It can return when there is room again. */
  private makeRoom(): void {
    const stranger = [...this.people.keys()].findLast((uid) => !isFriend(uid));
    if (stranger !== undefined) this.removeFigure(stranger);
  }

  // ---- messages about other players

  /**
   * Shows the movements of other players again when no screen covers the map any more. First puts each figure at its
   * latest position.
   */
  startListen(): void {
    if (!LocalInfo.srvUserInfo || this.isListening) return;
    this.isListening = true;
    for (const [uid, person] of this.people) {
      const { x, y } = this.users.get(uid)!;
      person.stopGlide();
      person.pos(x, y);
    }
    timer.loop(DRESS_EVERY, this, this.dressChanged);
  }

  stopListen(): void {
    if (!LocalInfo.srvUserInfo) return;
    this.isListening = false;
    timer.clear(this, this.dressChanged);
  }

  /**
   * Adds a player who enters the map. If the player is already on the map, the name or the pet has changed, so the
   * figure is created again.
   */
  private onEnter({ user }: pb.sc_notify_user_enter_map): void {
    if (this.people.has(user!.userid)) this.addPersonNow(user!);
    else this.users.set(user!.userid, user!);
  }

  private removePlayer(uid: number): void {
    this.users.delete(uid);
    this.removeFigure(uid);
  }

  private removeFigure(uid: number): void {
    this.people.get(uid)?.dispose();
    this.people.delete(uid);
  }

  private onMove({ uid, pos }: pb.sc_notify_user_move_in_map): void {
    const user = this.users.get(uid);
    if (!user) return;
    const { x, y } = Object.assign(user, { x: pos!.x, y: pos!.y });
    if (this.isListening) this.people.get(uid)?.glideTo(x, y, SPEED);
  }

  private onChangeCloth({ uid, clothes }: pb.sc_notify_user_change_cloth_in_map): void {
    const user = this.users.get(uid);
    if (!user) return;
    user.curClothes = clothes;
    this.withNewClothes.add(uid);
  }

  private dressChanged(): void {
    for (const uid of this.withNewClothes) this.people.get(uid)?.dress(this.users.get(uid)!.curClothes);
    this.withNewClothes.clear();
  }

  // ---- each frame

  private update(): void {
    this.player.update();
    for (const person of this.people.values()) person.update();
    sortByDepth();
  }
}

const isFriend = (uid: number) => FriendManager.instance.checkIsFriend(uid);

function makePerson(user: pb.UserBase): PersonUnit {
  const { x, y, babyFollow, babyVipType, babyFreeExp } = user;
  const person = new PersonUnit();
  person.init(user);
  person.pos(x, y);
  if (babyFollow === 1) person.creFlowerPet(babyVipType, FlowerPetInfo.getLv(babyFreeExp), x, y);
  person.isShown = PeopleManager.showPlayerFlag;
  return person;
}

/**
 * Draws people further down in front of the others. Each frame only swaps neighbours, so a crowd that stands still
 * costs almost nothing.
 */
function sortByDepth(): void {
  const { body } = PersonLayer.ins;
  for (let index = 1; index < body.children.length; index++) {
    const person = body.children[index];
    if (person.y < body.children[index - 1].y) body.addChildAt(person, index - 1);
  }
}
