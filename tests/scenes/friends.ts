/*
 * Walks through the friend window's tabs with two requests waiting. Players 71 and 72 send them
 * through the real server handler.
 */
import { pb } from '#pb';
import type { Player, World } from '#server/core/World';
import friend from '#server/friends';
import { scenes } from '../Scene';

function twoApply(world: World, { uid }: Player): void {
  const request = new pb.cs_apply_add_friend({ friendUid: [uid] });
  // Both applicants can share one request, because it names only the receiver; the sender is the
  // player passed to the handler.
  for (const other of [71, 72]) friend.handlers!.apply_add_friend!(world, world.playerOrNew(other), request);
}

export default scenes(
  { open: 'friends.FriendMainModule', given: twoApply },
  {
    list: {},
    deleting: { taps: ['.btnList', '.list[0].boxDelete.btnDelete'] },
    search: {
      taps: ['.tab2'],
      async play(player) {
        // The typed name ends in 71, the number of one applicant.
        await player.write('.inputName', '园丁71');
        await player.tap('.btnFind');
      },
    },
    requests: { taps: ['.tab3'] },
    blacklist: { taps: ['.tab4'] },
    visiting: { taps: ['.list[0].boxList.btnVisit'], once: true },
  },
);
