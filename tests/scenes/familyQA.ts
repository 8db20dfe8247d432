import { pb } from '#pb';
import type { Player as Saved, World } from '#server/core/World';
import { quizRound } from '#server/familyActivity/timetable';
import { quizzes } from '#server/familyQA';
import { moveInto, walkToFamily } from '../inFamily';
import type { Player } from '../Player';
import { scenes } from '../Scene';

const QUIZ = 'familyQA.FamilyQAModule';

/** Opens the quiz at once, not at its usual time, since all scenes share one clock. */
function awaitsQuiz(world: World, player: Saved): void {
  quizzes.open(world, moveInto(world, player, '星星收集所'), quizRound(world.clock.now + 450));
}

async function enterQuiz(player: Player): Promise<void> {
  await walkToFamily(player);
  await player.tap('familyActivity.quizBanner.btnWatch');
  await player.waitFor(`${QUIZ}.txtQues`);
}

export default scenes(
  { given: awaitsQuiz },
  {
    banner: {
      play: (player) => walkToFamily(player).then(() => player.waitFor('familyActivity.quizBanner')),
    },
    question: {
      async play(player, world, saved) {
        await enterQuiz(player);
        world.push(
          saved,
          new pb.sc_notify_family_answer_begin({ questionId: 37, endTime: world.clock.now + 15 }),
        );
        await player.tap(`${QUIZ}.btnLeft`);
        await player.settle(20);
      },
    },
    watching: {
      async play(player, world, saved) {
        await enterQuiz(player);
        world.push(saved, new pb.sc_notify_family_answer_result({ result: 1 }));
        await player.waitFor(`${QUIZ}.imgWatch`);
      },
    },
  },
);
