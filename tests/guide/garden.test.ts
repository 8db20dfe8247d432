import { afterAll, beforeAll, expect, test } from 'vitest';
import { levelOf } from '#server/account';
import { openedAreas } from '#server/gardens/areas';
import { Playground } from '../Playground';
import { Pupil } from './Pupil';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('guides 1 to 5: from the first walk to a larger garden', async () => {
  const uid = 4601;
  const pupil = await Pupil.enter(playground, uid);
  const { saved } = pupil;
  for (const name of ['task_finish_interactive', 'new_player_guide_special_opt'])
    await playground.control('fail', { uid, name, id: 0, desc: '没有成功' });
  // The connection breaks as the player exchanges the hairstyle, which is the second piece of clothing.
  const name = 'create_tailor_temple_clothes';
  const breakOnNext = async () => void (await playground.control('cut', { uid, name }));
  playground.server.interceptor!.arrange(uid, name, { delay: breakOnNext });
  await pupil.follow('2-8', '5-26');
  pupil.playUntil(5);
  await pupil.waitForLesson();
  expect([pupil.missed(1, 5), levelOf(saved), openedAreas(saved)]).toEqual([[], 5, [105]]);
  // Seeds that were bought before the page was reloaded are planted after it.
  expect(playground.sent(uid, 'shop_buy_item')).toHaveLength(2);
});
