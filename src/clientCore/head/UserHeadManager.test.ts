/*
 * Checks how portraits and frames become owned and how the choice is saved, with real requests to
 * the test server and only the player's suits mocked. The setup runs once for both tests, so they
 * share one player and one `UserHeadManager`, and whatever is unlocked or bought stays for later
 * steps.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { control, enterAs } from '../../../tests/inPage';
import { UserHeadManager } from './UserHeadManager';

const uid = 7101;
const FIRST_HEAD = 3100001;
const SUIT_HEAD = 3100005;
const CARD_HEAD = 3100011;
const FRAME = 2500001;

const heads = UserHeadManager.instance;
const owned = () => heads.headList.filter(({ have }) => have).map(({ xlsInfo }) => xlsInfo.headId);

beforeAll(async () => {
  await enterAs(uid, { bags: { items: { 9900002: 300 } } });
  const { baseInfo } = await net.sendAndWait(new pb.cs_get_user_info());
  LocalInfo.srvUserInfo = baseInfo!;
  LocalInfo.userInfo.userLv = 1;
  // `setup()` reads the suits for its first unlocks, so the mock must exist before it.
  vi.spyOn(SuitsInfo, 'getAllMySuit').mockReturnValue([]);
  await heads.setup();
});

test('a new player has the first portrait, and a suit unlocks another one', () => {
  expect(LocalInfo.srvUserInfo).toMatchObject({ headImage: FIRST_HEAD, headFrame: 0 });
  // `headNew` is false although a portrait is owned, because `setup()` clears both flags after its
  // own unlocks.
  expect([heads.headList.length, heads.headNew, owned()]).toEqual([6, false, [FIRST_HEAD]]);
  expect(heads.headList[1].xlsInfo.headId).toBe(CARD_HEAD);
  vi.mocked(SuitsInfo.getAllMySuit).mockReturnValue([2100105]);
  EventManager.event(globalEvent.CLOTH_CHANGE);
  expect([heads.headNew, heads.frameNew, owned()]).toEqual([true, false, [FIRST_HEAD, SUIT_HEAD]]);
});

test('a frame must be bought once before it can be used', async () => {
  const changed = vi.fn();
  EventManager.on(globalEvent.USER_HEAD_IMAGE_CHANGE, changed, changed);
  await expect(heads.save(FIRST_HEAD, FRAME)).rejects.toMatchObject({ id: 1201000 });
  await heads.buy(2, FRAME);
  await expect(heads.buy(2, FRAME)).rejects.toMatchObject({ id: 1210006 });
  await expect(heads.buy(2, FRAME + 1)).rejects.toMatchObject({ id: 1201010 });
  await expect(heads.buy(1, CARD_HEAD)).rejects.toMatchObject({ id: 1201006 });
  expect(heads.frameList[0]).toMatchObject({ have: true, xlsInfo: { headId: FRAME } });
  // A rejected `save` throws before it fires the event, and `buy` does not fire it.
  expect(changed).not.toHaveBeenCalled();
  await heads.save(FIRST_HEAD, FRAME);
  expect(changed).toHaveBeenCalledOnce();
  const { baseInfo } = await net.sendAndWait(new pb.cs_get_user_info());
  expect(baseInfo).toMatchObject({ headImage: FIRST_HEAD, headFrame: FRAME });

  // `save` does not check ownership in the client, so the server decides. It accepts this frame at
  // first, but refuses it once frame 0 has been saved in its place.
  const frameOfEndedCard = 2500006;
  await control('player', { uid, heads: { frame: frameOfEndedCard } });
  await heads.save(FIRST_HEAD, frameOfEndedCard);
  await heads.save(FIRST_HEAD, 0);
  await expect(heads.save(FIRST_HEAD, frameOfEndedCard)).rejects.toMatchObject({ id: 1201000 });
});
