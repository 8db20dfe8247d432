import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import type { pb } from '#pb';
import { FEET } from '#rules/mapGround';
import { Person2 } from './Person2';
import { PersonLayer } from './PersonLayer';
import { Pet } from './Pet';

/** Scale of all figures on maps. */
export const BASE_SCALE = 0.25;

const LEFT = 0;
const RIGHT = 1;
/** Size of the area that takes taps on a figure, in pixels. */
const WIDTH = 76;
const HEIGHT = 180;
const NAME_OFFSET = 92;
const PROGRESS_HEIGHT = 140;
const PUFF = 'res/animate/people/puff.sk';
/** Number of frames between two puffs of dust behind a flying figure. */
const PUFF_EVERY = 24;

interface Flight {
  x: number;
  y: number;
  /** Highest speed, in map pixels per frame. */
  speed: number;
  arrived?: () => void;
}

/** A person on a map, with name, pet and progress bar. The position is the middle of the body. */
export class PersonUnit {
  uid = 0;
  direction: typeof LEFT | typeof RIGHT = RIGHT;
  readonly figure = new Sprite().size(WIDTH, HEIGHT);
  private readonly txtName = new Label();
  private readonly progress = new Sprite().size(0, 0);
  private person?: Person2;
  private pet?: Pet;
  private flight?: Flight;
  private isFlying = false;

  constructor() {
    this.figure.anchorX = 0.5;
    this.figure.anchorY = 0.5;
    this.progress.mouseEnabled = false;
    Object.assign(this.txtName, {
      fontSize: 20,
      bold: true,
      color: '#ffffff',
      stroke: 4,
      strokeColor: '#6b4432',
    });
    this.txtName.anchorX = 0.5;
  }

  init({ userid, nick, sex, curClothes }: pb.UserBase): void {
    this.uid = userid;
    this.updateName(nick);
    if (this.person?.sex === sex) {
      this.person.replaceByIdArr(curClothes);
      return;
    }
    this.person?.dispose();
    this.person = this.figure.addChild(new Person2({ sex, curClothes }, 'static'));
    this.person.pos(WIDTH / 2, HEIGHT / 2);
    this.turn();
  }

  dress(ids: readonly number[]): void {
    this.person?.replaceByIdArr(ids);
  }

  updateName(name: string): void {
    this.txtName.text = name;
  }

  /**
   * Whether the person shows on the map. New figures go to the bottom of their layers: many players arrive at the same
   * point, and all should see their own figure on top.
   */
  get isShown(): boolean {
    return this.figure.parent !== null;
  }
  set isShown(isShown: boolean) {
    const { pet, body, name, progress } = PersonLayer.ins;
    const put = (node: Sprite, layer: Sprite) => (isShown ? layer.addChildAt(node, 0) : node.removeSelf());
    put(this.figure, body);
    put(this.txtName, name);
    put(this.progress, progress);
    if (this.pet) put(this.pet, pet);
  }

  /** Shows a progress bar above the head, for example while the player picks an item. */
  showProgress(bar: Sprite): void {
    this.progress.addChild(bar).pos(0, 0);
  }

  // ---- place and movement

  get x(): number {
    return this.figure.x;
  }
  get y(): number {
    return this.figure.y;
  }

  pos(x: number, y: number): void {
    this.figure.pos(x, y);
    this.txtName.pos(Math.round(x), Math.round(y + NAME_OFFSET));
    this.progress.pos(x, y - PROGRESS_HEIGHT);
  }

  reversal(facesRight: boolean): void {
    this.direction = facesRight ? RIGHT : LEFT;
    this.turn();
  }

  /** Flies to a position. Covers a sixth of the remaining distance per frame, but never more than `speed`. */
  glideTo(x: number, y: number, speed: number, arrived?: () => void): void {
    if (!this.isFlying) this.flyAcceleration();
    this.flight = { x, y, speed, arrived };
  }

  /** Ends a flight that `glideTo` has started. The person stays where they are. */
  stopGlide(): void {
    if (!this.flight) return;
    this.flight = undefined;
    this.flySlowDown();
  }

  /** Moves the figure by one frame if it is flying to a position. */
  update(): void {
    const { flight } = this;
    if (!flight) return;
    const [dx, dy] = [flight.x - this.x, flight.y - this.y];
    const distance = Math.hypot(dx, dy);
    if (distance < 1) {
      this.stopGlide();
      flight.arrived?.();
      return;
    }
    const share = Math.min(1 / 6, flight.speed / distance);
    this.pos(this.x + dx * share, this.y + dy * share);
    this.reversal(dx > 0);
  }

  /** Shows the figure flying. The caller moves it. */
  flyAcceleration(): void {
    this.flight = undefined;
    this.isFlying = true;
    this.person?.playAnimate('fly');
    this.puff();
    timer.frameLoop(PUFF_EVERY, this, this.puff);
  }

  flySlowDown(): void {
    this.isFlying = false;
    this.person?.playAnimate('static');
    timer.clear(this, this.puff);
  }

  // ---- flower pet

  /** Creates the pet if there is none yet, and places it next to a person at this position. */
  creFlowerPet(type: number, level: number, x: number, y: number): void {
    this.pet ??= this.makePet(type, level, 0);
    const place = Pet.placeBeside({ x, y, direction: this.direction });
    this.pet.pos(place.x, place.y);
  }

  /** Changes the form of the pet, if there is one. The position and the order in the layer stay the same. */
  changeFlowerPet(type: number, level: number): void {
    if (!this.pet) return;
    const { x, y } = this.pet;
    const index = PersonLayer.ins.pet.children.indexOf(this.pet);
    this.pet.dispose();
    this.pet = this.makePet(type, level, index);
    this.pet.pos(x, y);
  }

  showFlowerPet(isShown: boolean): void {
    if (this.pet) this.pet.visible = isShown;
  }

  dispose(): void {
    timer.clear(this, this.puff);
    for (const node of [this.figure, this.txtName, this.progress, this.pet]) node?.dispose();
  }

  private makePet(type: number, level: number, index: number): Pet {
    const pet = new Pet(this, type, level);
    if (this.isShown) PersonLayer.ins.pet.addChildAt(pet, index);
    return pet;
  }

  private turn(): void {
    if (this.person) this.person.scale(this.direction === RIGHT ? BASE_SCALE : -BASE_SCALE, BASE_SCALE);
  }

  private puff(): void {
    if (this.isShown) BoneMgr.ins.play(PUFF, 0, false, PersonLayer.ins.pet).pos(this.x, this.y + FEET);
  }
}
