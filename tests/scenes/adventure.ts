/*
 * Shows the adventure module at several points of the main story, from a newcomer's first look to
 * the stage before a boss. Progress is made by passing stages on the server before the module
 * opens.
 */
import { passStage } from '#server/adventure';
import type { Player as Saved, World } from '#server/core/World';
import type { Player } from '../Player';
import { scenes } from '../Scene';

/** Passes the main story's stages up to that one, without claiming chests. */
const upTo = (last: number) => (world: World, player: Saved) => {
  // Stage ids jump between chapters, as from 10108 to 10201, so each chapter has its own range.
  for (const [first, boss] of [
    [10101, 10108],
    [10201, 10210],
    [10301, 10310],
  ]) {
    // For 10107 this passes 10101 to 10107, and the later ranges start above the limit and add
    // nothing.
    for (let id = first; id <= Math.min(boss, last); id++) passStage(world, player, id);
  }
};
const underway = { as: 'newcomer', given: upTo(10305) } as const;

async function hearBear(player: Player): Promise<void> {
  // The closing $ holds back the tap until the line has been written to its end.
  await player.waitForText('.mcTalkDialog.txtTalk', /雪人。$/);
  await player.tap('.mcTalkDialog');
  await player.waitForText('.mcTalkDialog.txtTalk', /睡着了/);
}

export default scenes(
  { open: 'adventure.AdventureModule' },
  {
    told: {},
    chronicles: { datum: 2, taps: ['.mainMwl.btnRight'] },
    stages: { datum: 2, taps: ['.mainMwl.list[0]'] },
    buying: { datum: 2, taps: ['.mainMwl.btnAdd'] },
    story: { open: 'animateMovie.AnimateMovieModule', datum: 106101, play: hearBear },
    underway,
    chest: { ...underway, taps: ['.mainPanel.btnLeft'] },
    locked: { ...underway, taps: ['.mainPanel.btnRight'] },
    chronicleLocked: { ...underway, taps: ['.clip_act'] },
    first: { as: 'newcomer' },
    boss: { as: 'newcomer', given: upTo(10107) },
  },
);
