/*
 * Connects three prayer slots of a screen to the shared lineup. A press on a filled slot follows
 * the pointer, and once it has moved far enough a floating icon appears; releasing that near a
 * slot sends the swapped skills to the lineup. The slots' own icons are redrawn by the update
 * event, not by the drop. A press that never became a drag goes to `onTap`.
 */
import { FormationControl } from '#clientCore/formation/FormationControl';
import type { BaseModule } from '#core/base/BaseModule';
import { followPointer } from '#core/component/followPointer';
import { BC } from '#core/event/BC';
import { globalEvent } from '#core/event/globalEvent';
import * as pathConfig from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import type { SpriteEvent } from '#engine/PointerInput';
import { EMPTY, swapped } from '#rules/formation';
import type { PraySkillItemUI } from '#ui/formation/render/PraySkillItemUI';
import { firstWithin } from './firstWithin';

type Slot = ViewOf<typeof PraySkillItemUI>;
type Screen = BaseModule & Record<'item0' | 'item1' | 'item2', Slot>;

/** How far a press has to move to become a drag: the horizontal and the vertical distance together. */
const DRAG_START = 30;
const DROP_REACH = 50;
const ICON_SIZE = 94;

const lineup = FormationControl.instance;
const iconOf = (skill: number) => (skill === EMPTY ? '' : pathConfig.getPraySkillIcon(skill));

/** A screen's three prayer slots: shows them, and swaps them by dragging. It ends when the screen closes. */
export class PraySkillDragControl {
  private readonly slots: Slot[];
  /** Whether the last press became a drag. Its release is then not a tap. */
  private dragged = false;

  constructor(
    private readonly screen: Screen,
    private readonly onTap?: (slot: number, skill: number) => void,
  ) {
    this.slots = [screen.item0, screen.item1, screen.item2];
    for (const [index, slot] of this.slots.entries()) {
      BC.addEvent(screen, slot, Events.MOUSE_DOWN, this, this.onMouseDown, [index]);
      screen.onClick(slot, () => this.onSkillClick(index));
    }
    screen.onEvent(globalEvent.EV_SKILL_INFO_UPDATE, () => this.setSkillIcon());
    this.setSkillIcon();
  }

  private setSkillIcon(): void {
    for (const [index, slot] of this.slots.entries()) slot.icon.skin = iconOf(lineup.praySkillArr[index]);
  }

  private onSkillClick(slot: number): void {
    // Taps and drags read `wantedSkills`, while the icons show `praySkillArr`.
    if (!this.dragged) this.onTap?.(slot, lineup.wantedSkills[slot]);
  }

  private onMouseDown(slot: number, press: SpriteEvent): void {
    // This is reset before the check for an empty slot; otherwise a tap on an empty slot after a
    // drag would be ignored.
    this.dragged = false;
    const skill = lineup.wantedSkills[slot];
    if (skill === EMPTY) return;
    let icon: Image | undefined;
    followPointer(this.screen, press, () => ({
      move: ({ stageX, stageY }) => {
        // Moving 20 across and 10 down makes 30, which is not yet a drag; 31 is. Once the icon
        // exists, the distance no longer matters, so the icon can be carried back to its start.
        if (!icon && Math.abs(stageX - press.stageX) + Math.abs(stageY - press.stageY) <= DRAG_START) return;
        icon ??= this.onStartDrag(skill);
        const { x, y } = this.screen.globalToLocal(stageX, stageY);
        // Half the size is taken off to keep the icon's centre under the pointer.
        icon.pos(x - ICON_SIZE / 2, y - ICON_SIZE / 2);
      },
      // Without an icon the press was no drag, so nothing is swapped.
      drop: (release) => icon && this.onStopDrag(slot, release),
      end: () => icon?.dispose(),
    }));
  }

  private onStartDrag(skill: number): Image {
    this.dragged = true;
    // The icon is a child of the screen, which is why its position is converted to the screen's
    // coordinates.
    return this.screen.addChild(new Image(iconOf(skill)).size(ICON_SIZE, ICON_SIZE));
  }

  private onStopDrag(from: number, release: SpriteEvent): void {
    const to = firstWithin(this.slots, DROP_REACH, release);
    // A negative index means that no slot was in reach, and the skills stay as they are.
    if (to >= 0) lineup.setSkillArray(swapped(lineup.wantedSkills, from, to));
  }
}
