/*
 * Sends a new player's request for area 105 to the handler and checks that `isDebug` skips the
 * tasks only if the world is internal too.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import { openedAreas } from './gardens/areas';
import expansion from './mapExpand';

test.each([
  { isInternal: false, isDebug: 1, opened: [] },
  { isInternal: true, isDebug: 0, opened: [] },
  { isInternal: true, isDebug: 1, opened: [105] },
])(
  'the tasks of an expansion are waived only on a developer server, and only on request: %o',
  ({ isInternal, isDebug, opened }) => {
    const world = update(worldOf([account]), { isInternal });
    const player = world.playerOrNew(1);
    const request = new pb.cs_map_open_area({ areaId: 105, isDebug });
    // In the first two cases the handler throws, and `refusal` catches that so that the list can
    // still be checked.
    refusal(() => expansion.handlers!.map_open_area!(world, player, request));
    expect(openedAreas(player)).toEqual(opened);
  },
);
