import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { StringUtils } from '#core/util/StringUtils';
import type { ViewOf } from '#core/view/viewOf';
import type { ProduceItemUI } from '#ui/produce/item/ProduceItemUI';

export type Slot = ViewOf<typeof ProduceItemUI>;

/** The state of a product. While it is being made, the state is its times in seconds. */
export type SlotState = 'waiting' | 'ready' | { restTime: number; totalTime: number };

const TWELVE_O_CLOCK = -90;

/** Shows a product in its slot. A shade covers it until it is ready, and shrinks clockwise as time passes. */
export function showSlot(slot: Slot, itemId: number, state: SlotState): void {
  const running = typeof state === 'object' ? state : undefined;
  slot.ico.skin = ItemsInfo.getItemIconUrl(itemId);
  slot.wait.visible = state === 'waiting';
  slot.mcGetState.visible = state === 'ready';
  slot.imgMask.visible = state !== 'ready';
  slot.boxTime.visible = running !== undefined;
  slot.pie.startAngle = TWELVE_O_CLOCK + (running ? 360 * (1 - running.restTime / running.totalTime) : 0);
  if (running) slot.txTime.text = StringUtils.getDateStr(running.restTime);
}
