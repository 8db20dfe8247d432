/*
 * Shows dressed people: two large dolls, a row of small ones, and a map with a walking crowd.
 * Everything waits for the clothes tables, since the outfits are drawn at random from them. The
 * dolls and the crowd are kept in two lists: the buttons act on the dolls, while the frame timer
 * moves the crowd until the view leaves the stage.
 */
import { ClothData } from '#clientCore/data/ClothData';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { Person } from '#clientCore/person/Person';
import { Person2 } from '#clientCore/person/Person2';
import { PersonLayer } from '#clientCore/person/PersonLayer';
import { PersonUnit } from '#clientCore/person/PersonUnit';
import { PetManager } from '#clientCore/person/PetManager';
import { UserInfoTip } from '#clientCore/person/UserInfoTip';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Rectangle } from '#engine/Rectangle';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { FEMALE, isForSex, MALE } from '#rules/sex';
import { PeopleUI } from '#ui/gallery/PeopleUI';
import type { Section } from '../main';

const CROWD = 30;
const NAMES = ['小雨点', '阿栗', '糖糖', '白舟', '米粒', '星野', '桃桃', '云朵'];
const CLIPS = ['static', 'walk', 'fly', 'wave', 'happy', 'zhiyi', 'touchHead'];
const SMALL_DOLLS = 5;
const SPEED = 8;
/**
 * Kinds of clothes that are left out when a suit is put on.
 */
const BACKDROPS = [18, 19, 20];

/**
 * Picks one item with equal chances. An empty list gives undefined, so callers need at least one
 * item.
 */
const pick = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)];

class People extends viewOf(PeopleUI) {
  private readonly dolls: Person[] = [];
  private readonly people: PersonUnit[] = [];
  private clipIndex = 0;

  constructor() {
    super();
    this.btnDress.on(Events.CLICK, this, this.dress);
    this.btnMove.on(Events.CLICK, this, this.moveOn);
    this.on(Events.UNDISPLAY, this, this.leave);
    void this.fill();
  }

  private async fill(): Promise<void> {
    const clothes = pathConfig.getJsonPath('clothItemInfo');
    await Promise.all([xls.load('itemCloth'), xls.load('characterLevel'), res.load(clothes)]);
    // The visitor may have opened another section during the download. Going on would create
    // people and a timer after leave has already run.
    if (!this.displayed) return;
    // The clothes data is filled in before the first doll is made and dressed.
    ClothData.initData(res.get(clothes));
    for (const sex of [FEMALE, MALE]) {
      const doll = this.boxDolls.addChild(new Person(sex));
      this.dolls.push(doll);
      doll.scale(0.46).pos(sex * 230 - 100, 236);
    }
    for (let index = 0; index < SMALL_DOLLS; index++) {
      // Even places are female and odd ones male, so five dolls make three women and two men.
      const sex = index % 2 ? MALE : FEMALE;
      const doll = this.boxDolls.addChild(new Person2({ sex, curClothes: outfit(sex) }, 'static'));
      doll.scale(0.2).pos(60 + index * 95, 466);
    }
    this.dress();
    // The section can be opened more than once, so the layers are set up only while there is no
    // alert layer.
    if (!LayerManager.alertLayer) LayerManager.setup();
    UserInfoTip.setup();
    this.makeMap();
  }

  private dress(): void {
    // Every doll gets a fresh random outfit for its own sex, on each call.
    for (const doll of this.dolls) doll.replaceByIdArr(outfit(doll.sex));
  }

  private moveOn(): void {
    // The index moves on before playing, so the first press plays 'walk', and after 'touchHead' it
    // returns to 'static'.
    this.clipIndex = (this.clipIndex + 1) % CLIPS.length;
    this.txtClip.text = CLIPS[this.clipIndex];
    for (const doll of this.dolls) doll.playAnimate(CLIPS[this.clipIndex]);
  }

  /** Creates a map on which thirty people walk around, some of them with a pet. */
  private makeMap(): void {
    const { width, height } = this.boxMap;
    this.boxMap.addChild(new Image('res/map/map_1/1_2.png').size(width, height));
    this.boxMap.clipArea = new Rectangle(0, 0, width, height);
    // The layer gets its container before the loop creates the people.
    PersonLayer.ins.setup(this.boxMap);
    for (let index = 0; index < CROWD; index++) {
      const sex = index % 2 ? MALE : FEMALE;
      const user = new pb.UserBase({ userid: index + 1, nick: pick(NAMES), sex, curClothes: outfit(sex) });
      const person = new PersonUnit();
      person.init(user);
      // Keeps 100 free at the top and the bottom: on a map 600 high, y lies between 100 and 500.
      // New goals in step use the same range.
      person.pos(Math.random() * width, 100 + Math.random() * (height - 200));
      person.isShown = true;
      // Every third person gets a pet, ten in all. For these indexes index % 6 is 0 or 3, so the
      // second argument is 1 or 4.
      if (index % 3 === 0) person.creFlowerPet(0, 1 + (index % 6), person.x, person.y);
      person.figure.on(Events.CLICK, UserInfoTip, UserInfoTip.showTips, [person.figure, user]);
      this.people.push(person);
    }
    timer.frameLoop(1, this, this.step);
  }

  private step(): void {
    const { width, height } = this.boxMap;
    for (const person of this.people) {
      // A chance of 0.004 per frame sends a person to a new place about once in 250 frames.
      if (Math.random() < 0.004)
        person.glideTo(Math.random() * width, 100 + Math.random() * (height - 200), SPEED);
      // Runs on every frame for everyone, whether or not a new goal was just chosen.
      person.update();
    }
    PetManager.ins.update();
  }

  /**
   * Runs when the view leaves the stage, also before loading has finished; the list is then empty
   * and nothing happens.
   */
  private leave(): void {
    for (const person of this.people) person.dispose();
  }
}

/** Returns a random face and a random suit. */
function outfit(sex: number): number[] {
  // Keeps the pieces this sex can wear. Both the face and the suit are chosen from them.
  const pieces = xls
    .get('itemCloth')
    .getValues()
    .filter((row) => isForSex(row, sex));
  // Pieces without a suit have an empty suitId and are dropped, or they would count as one big
  // suit. The Set gives every suit the same chance, however many pieces it has.
  const suit = pick([...new Set(pieces.map(({ suitId }) => suitId).filter(Boolean))]);
  // Takes one piece of each of these three kinds. The table must have at least one of each for the
  // sex, or reading clothesId below would throw on undefined.
  const face = [102, 103, 104].map((kind) => pick(pieces.filter((row) => row.kind === kind)));
  return [...face, ...pieces.filter((row) => row.suitId === suit && !BACKDROPS.includes(row.kind))].map(
    ({ clothesId }) => clothesId,
  );
}

export default { title: '人物', make: () => new People() } satisfies Section;
