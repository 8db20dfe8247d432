import { guardOf, OPENS_BY } from '#rules/opening';
import type { Row } from '#rules/tables';
import { levelOf } from '../account';
import { hasPassed } from '../adventure';
import { row, table } from '../core/tables';
import type { Player } from '../core/World';

type Feature = Row<'systemTable'>;

const features = [...table('systemTable').values()];
const STARS = row('systemTable', 23)!;
/** Features that a task needs besides its screen, by the kind of its condition. They unlock later than the screen. */
const FEATURE_OF_KIND: Record<number, Feature> = { 1005: STARS, 1009: STARS };

function isOpen(player: Player, { unlockRequire: { v1: kind, v2: needed } }: Feature): boolean {
  if (kind === OPENS_BY.LEVEL) return levelOf(player) >= needed;
  return kind !== OPENS_BY.STAGE || hasPassed(player, needed);
}

/** Whether the player can already open the screen where the task is done. Most screens are open from the start. */
export function canBeDone(player: Player, task: Row<'taskData'>): boolean {
  const screen = row('moduleOpen', task.system_interface);
  return [screen && guardOf(screen, features), FEATURE_OF_KIND[task.task_condition.v1]].every(
    (feature) => !feature || isOpen(player, feature),
  );
}
