import { Container, Matrix, Sprite as Picture, Texture, Ticker } from 'pixi.js';
import { Events } from '../Events';
import { getTexture, loadTexture } from '../loader';
import { Sprite } from '../Sprite';
import { timer } from '../timer';
import { alphaAt, changesAt, pathAt, poseBones } from './pose';
import type { PictureData } from './SkeletonData';
import { type Animation, type FullPose, SkeletonTemplate } from './SkeletonTemplate';

interface Slot {
  readonly view: Picture;
  /** The picture that the slot should show. */
  wanted: PictureData | null;
  /** The picture that the slot shows now. It stays until `wanted` has loaded. */
  shown: PictureData | null;
  /** The picture that the animation shows instead of the skin's, if there is one. */
  path?: string;
}

const placed = new Matrix();

/**
 * Plays the animations of a skeleton file. All settings can be made before the file has loaded. Sends LOADED, LABEL
 * with the name of each label, COMPLETE after each round, and STOPPED at the end. If the file or the animation is
 * missing, `play` without a loop ends at once.
 */
export class SkeletonPlayer extends Sprite {
  /** Speed; 1 is normal. It can be changed during an animation. */
  playbackRate = 1;
  /** Functions that load the pictures that are not in the skeleton file. */
  protected pictures = { getTexture, loadTexture };

  /**
   * The visible figure. It is hidden until all its first pictures have loaded, so that it never appears with parts
   * missing.
   */
  private readonly body = this.addOwnView(new Container({ visible: false }));
  private path = '';
  private failed = false;
  private template: SkeletonTemplate | null = null;
  private skinName = 'default';
  /** Pictures that were set with `setPicture`, by slot. With null, the slot is empty. */
  private readonly ownPictures = new Map<string, PictureData | null>();
  private slots: Slot[] = [];

  /** The current animation, or the one that starts when the file has loaded. */
  private playing?: { clip: string | number; loop: boolean } = { clip: 0, loop: true };
  private animation?: Animation;
  private frame = 0;
  private before?: FullPose[];
  private nextLabel = 0;
  private paused = false;
  private ticking = false;

  /** `template` is null if the file could not be loaded. Then `play` without a loop ends at once. */
  constructor(template?: SkeletonTemplate | null) {
    super();
    if (template !== undefined) this.show(template);
  }

  get url(): string {
    return this.path;
  }
  set url(path: string) {
    if (path !== this.path) void this.load(path);
  }

  /**
   * Loads a skeleton file. Resolves when the figure is ready, or when loading has failed. Unless `play` was called, it
   * then repeats the first animation.
   */
  async load(path: string): Promise<void> {
    this.path = path;
    this.failed = false;
    const template = path ? await SkeletonTemplate.load(path) : null;
    if (this.path !== path || this.container.destroyed) return;
    this.show(template);
    if (template) this.event(Events.LOADED);
  }

  /** The names of the animations, in the order of the file. */
  get clips(): string[] {
    return this.template?.animations.map(({ name }) => name) ?? [];
  }

  /** Plays an animation from its start. `clip` is its name or its index. */
  play(clip: string | number = 0, loop = true): void {
    this.playing = { clip, loop };
    this.paused = false;
    if (this.template || this.failed) this.begin();
  }

  stop(): void {
    if (!this.playing) return;
    this.playing = undefined;
    this.updateTicking();
    this.event(Events.STOPPED);
  }

  /** Pauses the animation until `resume`. In a handler of LABEL, it pauses exactly at that label. */
  pause(): void {
    this.paused = true;
    this.updateTicking();
  }

  resume(): void {
    this.paused = false;
    this.updateTicking();
  }

  showSkin(name: string): void {
    this.skinName = name;
    this.updatePictures();
  }

  /**
   * Sets the picture of a slot, instead of that of the skin. With null, the slot is empty. The old picture stays until
   * the new one has loaded.
   */
  setPicture(slot: string, picture: PictureData | null): void {
    this.ownPictures.set(slot, picture);
    this.updatePictures();
  }

  /** Shows the picture of the skin in a slot again. */
  resetPicture(slot: string): void {
    if (this.ownPictures.delete(slot)) this.updatePictures();
  }

  override dispose(): void {
    this.playing = undefined;
    this.template = null;
    this.path = '';
    this.updateTicking();
    super.dispose();
  }

  protected override setDisplayed(displayed: boolean): void {
    super.setDisplayed(displayed);
    this.updateTicking();
  }

  private show(template: SkeletonTemplate | null): void {
    this.template = template;
    this.animation = undefined;
    this.failed = !template;
    for (const { view } of this.slots) view.destroy();
    this.slots = (template?.slots ?? []).map(() => ({
      view: this.body.addChild(new Picture({ texture: Texture.EMPTY, visible: false })),
      wanted: null,
      shown: null,
    }));
    this.updatePictures();
    if (this.playing) this.begin();
  }

  private begin(): void {
    const { clip, loop } = this.playing!;
    const { template, animation, frame, before } = this;
    const next = template?.find(clip);
    this.before = animation && next?.blend ? changesAt(template!, { animation, frame, before }) : undefined;
    this.animation = next;
    this.frame = 0;
    this.nextLabel = 0;
    this.draw();
    this.updateTicking();
    if (!this.animation && !loop) timer.once(0, this, this.finish);
    else timer.clear(this, this.finish);
  }

  private finish(): void {
    this.playing = undefined;
    this.updateTicking();
    this.event(Events.COMPLETE);
    if (!this.playing) this.event(Events.STOPPED);
  }

  /**
   * Starts or stops the updates in each frame. To save time, a loop pauses while the figure is not on the stage. An
   * animation that plays once always reaches its end.
   */
  private updateTicking(): void {
    const { playing, animation } = this;
    const moves = playing?.loop
      ? this.displayed && animation && animation.duration > 0
      : playing && animation;
    const ticking = Boolean(moves) && !this.paused;
    if (ticking === this.ticking) return;
    this.ticking = ticking;
    if (ticking) Ticker.shared.add(this.advance, this);
    else Ticker.shared.remove(this.advance, this);
  }

  private advance({ deltaMS }: Ticker): void {
    const { playing, animation } = this;
    if (!playing || !animation) return;
    const { labels, duration, frameRate } = animation;
    let target = this.frame + (deltaMS / 1000) * frameRate * this.playbackRate;
    if (target >= animation.blend) this.before = undefined;
    while (this.playing === playing && !this.paused) {
      const label = labels[this.nextLabel];
      if (label && label.frame <= Math.min(target, duration)) {
        this.nextLabel++;
        this.frame = label.frame;
        this.event(Events.LABEL, label.name);
      } else if (target < duration) {
        this.frame = target;
        break;
      } else if (playing.loop) {
        target -= duration;
        this.frame = 0;
        this.nextLabel = 0;
        this.event(Events.COMPLETE);
      } else {
        this.frame = duration;
        this.finish();
      }
    }
    this.draw();
  }

  private updatePictures(): void {
    const { template, slots } = this;
    if (!template) return;
    for (const [place, slot] of slots.entries()) {
      const { name } = template.slots[place];
      const given = this.ownPictures.get(name);
      const picture = given === undefined ? (template.pictureOf(this.skinName, name) ?? null) : given;
      if (picture === slot.wanted) continue;
      slot.wanted = picture;
      const texture = picture ? this.textureOf(picture.path) : Texture.EMPTY;
      if (texture) this.showTexture(slot, texture);
      else
        void this.pictures.loadTexture(picture!.path).then((loaded) => {
          if (slot.wanted !== picture || slot.view.destroyed) return;
          this.showTexture(slot, loaded ?? Texture.EMPTY);
          this.reveal();
        });
    }
    this.reveal();
  }

  private reveal(): void {
    this.body.visible ||= this.slots.every(({ wanted, shown }) => wanted === shown);
    this.draw();
  }

  private textureOf(path: string): Texture | null {
    return this.template?.textureOf(path) ?? this.pictures.getTexture(path);
  }

  private showTexture(slot: Slot, texture: Texture): void {
    slot.shown = slot.wanted;
    slot.path = undefined;
    slot.view.texture = texture;
    slot.view.visible = texture !== Texture.EMPTY;
  }

  private draw(): void {
    const { template, animation, frame, before } = this;
    if (!template) return;
    const bones = poseBones(template, { animation, frame, before });
    for (const [place, slot] of this.slots.entries()) {
      const { view, shown } = slot;
      if (!shown || !view.visible) continue;
      const { name, bone, alpha } = template.slots[place];
      const keys = animation?.slots[place];
      view.alpha = keys ? alphaAt(keys, frame) : alpha;
      const path = keys && !this.ownPictures.has(name) ? pathAt(keys, frame) : undefined;
      if (path !== slot.path) {
        slot.path = path;
        view.texture = this.textureOf(path ?? shown.path) ?? Texture.EMPTY;
      }
      const { x, y, width, height } = shown;
      const { texture } = view;
      placed.set(width ? width / texture.width : 1, 0, 0, height ? height / texture.height : 1, x, y);
      if (bone >= 0) placed.prepend(bones[bone]);
      view.setFromMatrix(placed);
    }
  }
}
