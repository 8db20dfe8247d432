import { bindList } from '#core/component/bindList';
import type { Clip } from '#engine/Clip';
import type { List } from '#engine/List';

const SLOTS = [0, 1, 2, 3, 4];
/** Number of stars that one picture in the row stands for. The picture is empty, half full or full. */
const PER_SLOT = 2;

/** Shows 0 to 10 stars in a row that was made with `starRow`. */
export function showStars(row: List<Clip>, star: number): void {
  const render = (slot: Clip, filled: number) => {
    slot.index = filled;
  };
  bindList(row, { render }).array = SLOTS.map((slot) =>
    Math.min(Math.max(star - slot * PER_SLOT, 0), PER_SLOT),
  );
}
