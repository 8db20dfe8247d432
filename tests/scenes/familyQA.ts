/*
 * Shows a family quiz from its banner to a question. The setup moves the player into a family and
 * opens a round there, and the scenes then walk to the family and enter through the banner.
 */
import { pb } from '#pb';
import type { Player as Saved, World } from '#server/core/World';
import { quizRound } from '#server/familyActivity/timetable';
import { quizzes } from '#server/familyQA';
import { moveInto, walkToFamily } from '../inFamily';
import type { Player } from '../Player';
import { scenes } from '../Scene';

const QUIZ = 'familyQA.FamilyQAModule';

/** Opens a quiz that begins in `wait` seconds, not at its usual time, since all scenes share one clock. */
const quizIn = (wait: number) => (world: World, player: Saved) => {
  // The round is worked out from its start: 450 puts that seven and a half minutes ahead, 1200
  // twenty minutes.
  quizzes.open(world, moveInto(world, player, '星星收集所'), quizRound(world.clock.now + wait));
};

async function enterQuiz(player: Player, button: string): Promise<void> {
  await walkToFamily(player);
  await player.tap(`familyActivity.quizBanner.${button}`);
  await player.waitFor(`${QUIZ}.txtQues`);
}

export default scenes(
  { given: quizIn(450) },
  {
    banner: {
      play: (player) => walkToFamily(player).then(() => player.waitFor('familyActivity.quizBanner')),
    },
    question: {
      async play(player, world, saved) {
        await enterQuiz(player, 'btnWatch');
        // The question is pushed by hand, as the round itself is still minutes away. It stays open
        // for 15 seconds, and the quiz must be on screen before it arrives.
        world.push(
          saved,
          new pb.sc_notify_family_answer_begin({ questionId: 37, endTime: world.clock.now + 15 }),
        );
        await player.tap(`${QUIZ}.btnLeft`);
        await player.settle(20);
      },
    },
    watching: {
      // So long before a quiz, players can only watch.
      given: quizIn(1200),
      async play(player) {
        await enterQuiz(player, 'btnJoin');
        await player.waitFor(`${QUIZ}.imgWatch`);
      },
    },
  },
);
