import type { Bone } from '#clientCore/bone/Bone';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import { mapExpandBtnUI } from '#ui/mapExpand/mapExpandBtnUI';

const HAND_BELOW = 40;

/** Plays a light in the middle of a node to attract the player. It stays until its owner disposes of it. */
export function playLight(node: Sprite, parent = node): Bone {
  const light = BoneMgr.ins.play('res/animate/guide/guideLight.sk', 0, true, parent);
  light.pos(node.width / 2, node.height / 2);
  return light;
}

/** The button on the overgrown science tree. A tap on it offers to clean the tree. */
export class ScienceOpenButton extends viewOf(mapExpandBtnUI) {
  /** The light of the button. It lies behind the caption, which would otherwise be hard to read. */
  private readonly light = playLight(this, this.addChildAt(new Sprite(), 0));

  constructor() {
    super();
    Object.assign(this, { anchorX: 0.5, anchorY: 0.5, mouseEnabled: true, mouseThrough: false });
    this.imgExpand.skin = 'expandUI/clear.png';
    const hand = this.addChild(new Image('res/animate/guide/hand.png'));
    Object.assign(hand, { anchorX: 0.5, anchorY: 0.5 }).pos(this.width / 1.5, this.height + HAND_BELOW);
    if (isAwaited()) timer.frameOnce(1, this, this.showToGuide);
    else BC.addOnceEvent(this, EventManager, 'NEW_PLAYER_START_GUIDE', this, this.showToGuide);
  }

  override dispose(): void {
    this.light.dispose();
    super.dispose();
  }

  private showToGuide(): void {
    if (isAwaited()) guide.highlight(this);
  }
}

const isAwaited = () => guide.currentStep().objectName === 'showScienceExpandBtn';
