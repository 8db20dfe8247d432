import { ClothData } from '#clientCore/data/ClothData';
import type { ClothInfo } from '#clientCore/data/ClothInfo';
import type { ClothPartInfo } from '#clientCore/data/ClothPartInfo';
import { Events } from '#engine/Events';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { FEMALE } from '#rules/sex';
import { CLOTH_TYPE } from './CLOTH_TYPE';

const STANDING = 'static';

/** A dressed figure. It wears at most one piece of clothing of each kind. */
export class Person extends SkeletonPlayer {
  private readonly worn = new Map<number, ClothInfo>();
  /** Default clothes, one piece for each kind. The figure wears them if it has no other piece of that kind. */
  private readonly defaults = new Map<number, ClothInfo>();
  /** The piece of clothing that each slot of the skeleton shows. */
  private readonly shown = new Map<string, ClothInfo>();

  constructor(
    readonly sex: number,
    defaultClothes: readonly number[] = [],
  ) {
    super();
    this.loadBody(sex === FEMALE ? 'woman' : 'man');
    this.on(Events.STOPPED, this, this.play, [STANDING]);
    this.play(STANDING);
    this.resetDefaultCloth(defaultClothes);
    this.upByIdArr(defaultClothes);
  }

  // ---- clothes

  /** Returns the ids of the worn clothes, one piece of each kind. */
  getWearginIds(): number[] {
    return [...this.worn.values()].map(({ id }) => id);
  }

  isIdWearing(id: number): boolean {
    const piece = ClothData.getCloth(id);
    return piece !== null && this.worn.get(piece.clothType) === piece;
  }

  /** Puts a piece of clothing on. It replaces the worn piece of the same kind. */
  upById(id: number): void {
    const piece = ClothData.getCloth(id);
    if (!piece || this.isIdWearing(id)) return;
    const before = this.worn.get(piece.clothType);
    this.worn.set(piece.clothType, piece);
    for (const part of piece.partArr) this.showPart(part, piece);
    if (before) this.hidePiece(before);
  }

  upByIdArr(ids: readonly number[]): void {
    for (const id of ids) this.upById(id);
  }

  /** Takes a piece of clothing off. If there is a default piece of this kind, the figure wears that one instead. */
  downById(id: number): void {
    const piece = ClothData.getCloth(id);
    if (!piece) return;
    const other = this.defaults.get(piece.clothType);
    if (other) {
      this.upById(other.id);
    } else if (this.isIdWearing(id)) {
      this.worn.delete(piece.clothType);
      this.hidePiece(piece);
    }
  }

  /** Replaces all clothes with the default ones. */
  downAllCloth(): void {
    this.replaceByIdArr([...this.defaults.values()].map(({ id }) => id));
  }

  /** Puts these clothes on. Takes all others off, except the default clothes of other kinds. */
  replaceByIdArr(ids: readonly number[]): void {
    this.upByIdArr(ids);
    for (const id of this.getWearginIds()) if (!ids.includes(id)) this.downById(id);
  }

  /** Makes each of these pieces of clothing the default of its kind. Other kinds keep their defaults. */
  resetDefaultCloth(ids: readonly number[]): void {
    for (const piece of ids.map((id) => ClothData.getCloth(id)))
      if (piece) this.defaults.set(piece.clothType, piece);
  }

  // ---- animation

  /** Plays an animation. If it does not loop, the figure stands still afterwards. */
  playAnimate(name: string, loop = true): void {
    this.play(name, loop);
  }

  destroy(): void {
    this.dispose();
  }

  destory(): void {
    this.dispose();
  }

  // ---- drawing

  protected loadBody(body: string): void {
    this.url = `res/dragonBone/${body}.sk`;
  }

  protected drawPart({ slotName, path, px, py }: ClothPartInfo, _piece: ClothInfo): void {
    this.setPicture(slotName, { path, x: px, y: py });
  }

  private showPart(part: ClothPartInfo, piece: ClothInfo): void {
    // A hat covers hair, even if the hair was put on later.
    const hat = this.worn.get(CLOTH_TYPE.Head);
    if (hat && piece.clothType === CLOTH_TYPE.Hair && this.shown.get(part.slotName) === hat) return;
    this.shown.set(part.slotName, piece);
    this.drawPart(part, piece);
  }

  /**
   * Removes a piece of clothing that is no longer worn from its slots. Each slot then shows another worn piece that
   * fills it, or the body.
   */
  private hidePiece(piece: ClothInfo): void {
    for (const { slotName } of piece.partArr) {
      if (this.shown.get(slotName) !== piece) continue;
      const beneath = [...this.worn.values()].flatMap((other) =>
        other.partArr.filter((part) => part.slotName === slotName).map((part) => ({ part, other })),
      );
      const next = beneath.at(-1);
      if (next) {
        this.showPart(next.part, next.other);
      } else {
        this.shown.delete(slotName);
        this.resetPicture(slotName);
      }
    }
  }
}
