/*
 * Shows animated skeletons: a woman, a man and a crowd of thirty, which buttons make change clip,
 * speed and clothes together. The crowd appears once the clothes file has loaded. Clothes are
 * pictures put into named slots of a skeleton, chosen at random for each figure.
 */
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import * as res from '#core/res/res';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { SkeletonsUI } from '#ui/gallery/SkeletonsUI';
import type { Section } from '../main';

/**
 * The parts of the clothes file that are used here: each piece of clothing lists the slots it
 * fills, with a picture and an offset for each.
 */
type Clothes = Record<string, { partArr: { slotName: string; path: string; px: number; py: number }[] }>;

const CLOTHES = 'res/json/clothItemInfo.json';
/** Slots with pictures that are much larger than a person. */
const LARGE_SLOTS = ['backdrop', 'stage', 'mount'];
/**
 * Pressing the button goes through 3, 0.2 and 0 and then back to 1, since the index starts at 0.
 */
const RATES = [1, 3, 0.2, 0];

class Skeletons extends viewOf(SkeletonsUI) {
  private clipIndex = 0;
  private rate = 0;

  constructor() {
    super();
    this.btnClip.on(Events.CLICK, this, this.playNext);
    this.btnRate.on(Events.CLICK, this, this.changeRate);
    this.btnDress.on(Events.CLICK, this, this.dress);
    this.btnEffect.on(Events.CLICK, this, this.playEffect);
    this.woman.on(Events.LABEL, this, (name) => (this.txtClip.text = `标签 ${name}`));
    void this.makeCrowd();
  }

  /**
   * Built anew on each use, so figures that join the crowd later are included. Before the crowd is
   * made, it holds just the woman and the man.
   */
  private get figures(): SkeletonPlayer[] {
    return [this.woman, this.man, ...(this.crowd.children as SkeletonPlayer[])];
  }

  private playNext(): void {
    const { clips } = this.woman;
    this.clipIndex = (this.clipIndex + 1) % clips.length;
    this.txtClip.text = clips[this.clipIndex];
    // The name comes from the woman's clips, but the others get the index. The label fits them as
    // long as their clips stand in the same order.
    for (const figure of this.figures) figure.play(this.clipIndex);
  }

  private changeRate(): void {
    this.rate = (this.rate + 1) % RATES.length;
    for (const figure of this.figures) figure.playbackRate = RATES[this.rate];
  }

  private async dress(): Promise<void> {
    // A click can come before makeCrowd has finished loading, so this waits for the file as well.
    await res.load(CLOTHES);
    for (const figure of this.figures) wear(figure);
  }

  private async makeCrowd(): Promise<void> {
    await res.load(CLOTHES);
    for (let index = 0; index < 30; index++) {
      const figure = this.crowd.addChild(new SkeletonPlayer());
      figure.url = `res/dragonBone/${index % 2 ? 'man' : 'woman'}.sk`;
      // Ten to a row, 60 apart: index 17 stands in column 7 of row 1, at 468, 170.
      figure.pos(48 + (index % 10) * 60, 82 + Math.floor(index / 10) * 88);
      figure.scale(0.12);
      wear(figure);
    }
  }

  private playEffect(): void {
    BoneMgr.ins.play('res/animate/product/watering.sk', 0, false, this.effect);
  }
}

function wear(figure: SkeletonPlayer): void {
  // One part in a large slot rules out the whole piece, so nobody wears half of it. If the file
  // isn't there, the list is empty and the figure stays as it is.
  const clothes = Object.values((res.get(CLOTHES) ?? {}) as Clothes).filter(({ partArr }) =>
    partArr.every(({ slotName }) => !LARGE_SLOTS.includes(slotName)),
  );
  // Makes six random picks, and the same piece can come up twice. Slots that no pick names keep
  // the picture they had, so pressing the button again can mix old and new clothes.
  for (let pieces = 0; pieces < 6; pieces++) {
    const piece = clothes[Math.floor(Math.random() * clothes.length)];
    for (const { slotName, path, px, py } of piece?.partArr ?? []) {
      figure.setPicture(slotName, { path, x: px, y: py });
    }
  }
}

export default { title: '骨骼', make: () => new Skeletons() } satisfies Section;
