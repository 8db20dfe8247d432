import { OFF_SCREEN_PRIORITY } from '#engine/download';
import { stage } from '#engine/stage';
import { MapInfo } from './MapInfo';

/**
 * Returns the download priority of a picture on the map. Pictures that the player does not see on arrival load later.
 */
export function downloadPriority(x: number, y: number, width: number, height: number): number {
  const { arrival } = MapInfo;
  const isNear = (start: number, size: number, middle: number, seen: number) =>
    start < middle + seen / 2 && start + size > middle - seen / 2;
  const isSeen = isNear(x, width, arrival.x, stage.width) && isNear(y, height, arrival.y, stage.height);
  return isSeen ? 1 : OFF_SCREEN_PRIORITY;
}
