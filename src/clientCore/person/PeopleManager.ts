import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { holds } from '#clientCore/frame/holds';
import { landmark } from '#clientCore/frame/landmarks';
import { FriendManager } from '#clientCore/friends/FriendManager';
import { NextMapNews } from '#clientCore/map/NextMapNews';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { Point } from '#engine/Point';
import { storage } from '#engine/storage';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { PersonLayer } from './PersonLayer';
import { BASE_SCALE, PersonUnit } from './PersonUnit';

/** More would crowd the map. */
const MOST_OTHERS = 30;
const MAKE_EVERY = 200;
const DRESS_EVERY = 500;
/** Others fly as fast as the own figure, in map pixels a frame. */
const SPEED = 14;

const showFlagKey = () => `showPlayerFlag${LocalInfo.uid}`;

/** The people on the current map. */
export class PeopleManager {
  static readonly BASE_SCALE = BASE_SCALE;
  private static readonly instance = new PeopleManager();
  private static areOthersShown = true;

  private own?: PersonUnit;
  /** Everybody else on the map, with the place and the clothes that the server told last. */
  private readonly users = new Map<number, pb.UserBase>();
  /** Those of them who have a figure. */
  private readonly people = new Map<number, PersonUnit>();
  /** Who has to change clothes. */
  private readonly changed = new Set<number>();
  private news!: NextMapNews;
  private isListening = false;

  static getInstance(): PeopleManager {
    return PeopleManager.instance;
  }

  /** Whether other players are to be seen on maps. The device remembers it. */
  static get showPlayerFlag(): boolean {
    return PeopleManager.areOthersShown;
  }
  static set showPlayerFlag(isShown: boolean) {
    if (PeopleManager.areOthersShown === isShown) return;
    PeopleManager.areOthersShown = isShown;
    storage.setItem(showFlagKey(), isShown ? 1 : 0);
    for (const person of PeopleManager.getInstance().people.values()) person.isShown = isShown;
  }

  // ---- the own figure

  get player(): PersonUnit {
    return this.createPlayer();
  }

  /** It is made once, before anybody knows whose it will be. */
  createPlayer(): PersonUnit {
    this.own ??= new PersonUnit();
    return this.own;
  }

  setUp(): void {
    const { player } = this;
    PeopleManager.areOthersShown = (storage.getItem(showFlagKey()) ?? '1') === '1';
    player.init(LocalInfo.srvUserInfo!);
    player.isShown = true;
    this.dressPlayer();
    EventManager.on(globalEvent.USER_CHANGE_CLOTH, this, this.dressPlayer);
    EventManager.on(globalEvent.FLOWER_PET_VIP_CHANGE_NOTICE, this, this.showPetForm);
    EventManager.on(globalEvent.ENTER_MAP_SUCC, this, this.startMaking);
    this.news = new NextMapNews();
    this.news.hear(pb.sc_notify_user_enter_map, this, this.onEnter);
    this.news.hear(pb.sc_notify_user_quit_map, this, ({ uid }) => this.forget(uid));
    this.news.hear(pb.sc_notify_user_move_in_map, this, this.onMove);
    this.news.hear(pb.sc_notify_user_change_cloth_in_map, this, this.onChangeCloth);
    this.startListen();
    holds.peopleNews.connect((held) => (held ? this.stopListen() : this.startListen()));
    timer.frameLoop(1, this, this.update);
    landmark('player', () => player.figure);
    landmark('people', (uid) => (uid ? this.people.get(Number(uid))?.figure : PersonLayer.ins.body));
  }

  /** The player's own pet takes the form that its card or level gives it now. */
  showPetForm(): void {
    const { petType, freeExp, followStatus } = FlowerPetInfo;
    this.player.changeFlowerPet(petType, FlowerPetInfo.getLv(freeExp));
    this.player.showFlowerPet(followStatus === 1);
  }

  getMyPosition(): Point {
    return new Point(this.player.x, this.player.y);
  }

  /** The server is not told of it. */
  flyTo({ x, y }: { x: number; y: number }): void {
    this.player.glideTo(x, y, Number.POSITIVE_INFINITY, () =>
      EventManager.event(globalEvent.PLAYER_FLY_COMPLETE),
    );
  }

  private dressPlayer(): void {
    this.player.dress(LocalInfo.wearingClothIdArr);
  }

  // ---- the others

  /** They get their figures one after another once the map is to be seen, friends first. */
  addMapPeople(users: readonly pb.UserBase[]): void {
    for (const user of users) if (user.userid !== LocalInfo.uid) this.users.set(user.userid, user);
    this.news.release();
  }

  /** Gives somebody a figure at once, ahead of those who wait for theirs. */
  addPersonNow(user: pb.UserBase): void {
    this.forget(user.userid);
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

  /** The stranger who came last loses the figure, but stays known. */
  private makeRoom(): void {
    const stranger = [...this.people.keys()].findLast((uid) => !isFriend(uid));
    if (stranger !== undefined) this.removeFigure(stranger);
  }

  // ---- news of them

  /** After a pause in which screens covered the map, everybody is where and as they are now. */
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

  /** Who is here already comes again with another name or pet. */
  private onEnter({ user }: pb.sc_notify_user_enter_map): void {
    if (this.people.has(user!.userid)) this.addPersonNow(user!);
    else this.users.set(user!.userid, user!);
  }

  private forget(uid: number): void {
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
    this.changed.add(uid);
  }

  private dressChanged(): void {
    for (const uid of this.changed) this.people.get(uid)?.dress(this.users.get(uid)!.curClothes);
    this.changed.clear();
  }

  // ---- every frame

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

/** Who stands further down stands before the others. Neighbours swap, so that a still crowd costs nothing. */
function sortByDepth(): void {
  const { body } = PersonLayer.ins;
  for (let index = 1; index < body.children.length; index++) {
    const person = body.children[index];
    if (person.y < body.children[index - 1].y) body.addChildAt(person, index - 1);
  }
}
