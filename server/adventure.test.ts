/*
 * Plays the whole main story through the same handlers that serve the client, as one long test. It
 * walks the chapters in the order in which the server lists them. For each stage it checks that
 * the following one is still refused, plays the stage and claims its chest if there is one. The
 * list of played stages is compared at the end with the stages that unlock features.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { EXPERIENCE, STAMINA } from '#rules/item';
import { GAME_SOURCE } from '#rules/miniGame';
import { BATTLE_KIND, FinishResult } from '#rules/scene';
import { newcomer, refusal } from '../tests/inServer';
import adventure from './adventure';
import { row, table } from './core/tables';
import { lineup } from './formation';
import { give } from './item';
import miniGame from './miniGame';
import { allRoles } from './role';
import scene, { battles } from './scene';

const [PLOT, GAME] = [2, 4];
const [CHEST_WAITS, REWARDED] = [1, 2];
const OVER = 1;
const BY_STAGE = 2;
const SEATS = [1410001, 1400001, 1410008, 1410003, 1410002, 1410007];

test('the main story can be played to its end in order, gives the rewards shown for each chapter, and unlocks features', () => {
  const { world, player } = newcomer();
  const on = { ...adventure.handlers, ...scene.handlers, ...miniGame.handlers };
  give(world, player, [
    ...SEATS.map((id) => ({ id, cnt: 1 })),
    { id: EXPERIENCE, cnt: 10 ** 8 },
    { id: STAMINA, cnt: 1000 },
  ]);
  // High experience and stars let the team win its battles, so that the test is about order and
  // rewards, not about balance.
  for (const role of allRoles(player)) update(role, { exp: 10 ** 8, star: 6 });
  update(lineup(player), { seats: SEATS, prayers: [0, 0, 0] });
  update(battles(player), { seed: 7 });
  const chapters = () =>
    on.get_adventure_open_chapter!(world, player, new pb.cs_get_adventure_open_chapter())!.chapterInfo!;

  function play(stageId: number): void {
    const { type: kind, miniGameId } = row('stageBase', stageId)!;
    if (kind === PLOT) {
      on.adventure_pass_story_stage!(world, player, new pb.cs_adventure_pass_story_stage({ stageId }));
    } else if (kind === GAME) {
      const round = { stageId, type: GAME_SOURCE.ADVENTURE };
      on.mini_game_begin!(world, player, new pb.cs_mini_game_begin(round));
      // A score of 0 means that the player left the game early.
      const score = Math.max(1, row('miniGameBase', miniGameId)!.miniGameFaile);
      on.mini_game_over!(world, player, new pb.cs_mini_game_over({ ...round, score }));
    } else {
      on.battle_role_pos!(
        world,
        player,
        new pb.cs_battle_role_pos({ pattern: BATTLE_KIND.STORY, sceneId: stageId }),
      );
      // Each wave needs its own request for the enemies and its own finish. The loop ends with the
      // first result other than NEXT_WAVE.
      do on.get_enemy_role_info!(world, player, new pb.cs_get_enemy_role_info());
      while (
        on.battle_finish!(world, player, new pb.cs_battle_finish({ type: OVER }))!.result ===
        FinishResult.NEXT_WAVE
      );
    }
  }

  const played: number[] = [];
  // The list is requested anew at each step, because it ends with the first locked chapter and
  // grows while the story advances.
  for (let index = 0; index < chapters().length; index++) {
    const { chapterId, stageInfo } = chapters()[index];
    const paid: number[] = [];
    for (const [place, { stageId }] of stageInfo.entries()) {
      // After a chapter's last stage comes the first stage of the next chapter, which is listed
      // even while locked. The very last stage has no successor.
      const next = stageInfo[place + 1] ?? chapters()[index + 1]?.stageInfo[0];
      if (next)
        expect(
          refusal(() => play(next.stageId)),
          `${next.stageId} too early`,
        ).toBe(1209002);
      play(stageId);
      played.push(stageId);
      // A stage without a chest counts as rewarded as soon as it is passed, and claiming it would
      // be refused.
      if (chapters()[index].stageInfo[place].isPass !== CHEST_WAITS) continue;
      const { awardInfo } = on.get_adventure_award!(
        world,
        player,
        new pb.cs_get_adventure_award({ stageId }),
      )!;
      paid.push(...awardInfo!.map(({ id }) => id));
    }
    expect(chapters()[index].stageInfo.filter(({ isPass }) => isPass !== REWARDED)).toEqual([]);
    // The item displayed for the chapter has to be among those that its chests really paid.
    expect(paid).toContain(row('chapterBase', chapterId)!.disRwd);
  }
  expect(played.at(-1)).toBe(10910);
  const gates = [...table('systemTable').values()].filter(
    ({ unlockRequire }) => unlockRequire.v1 === BY_STAGE,
  );
  expect(played).toEqual(expect.arrayContaining(gates.map(({ unlockRequire }) => unlockRequire.v2)));
});
