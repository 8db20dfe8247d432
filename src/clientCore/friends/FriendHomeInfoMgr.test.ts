/*
 * Renders one log entry into a paragraph and reads back the text and colour of each span. The nick
 * contains markup on purpose: it must come out as plain text, not as bold type.
 */
import { expect, test } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { FriendHomeInfoMgr } from './FriendHomeInfoMgr';

const [SELF, FRIEND] = [5310, 5311];
const [SPED_UP, LIKED, UNKNOWN] = [1, 2, 3];
const TEA_HOUSE = 400001;

/** Returns the text and the colour of each part of a log entry. */
function parts(visit: object, owner: number): string[] {
  const line = document.createElement('p');
  const record = new pb.VistorEventLogInfo({ userid: 1, nick: '<b>梨</b>', ...visit });
  line.innerHTML = FriendHomeInfoMgr.createVisitMsg(record, owner, '阿栗');
  return [...line.querySelectorAll('span')].map((part) => `${part.textContent} ${part.style.color}`);
}

test('a log entry names the visitor, the owner, the building and the saved time', async () => {
  await xls.load('manageBuildingId');
  LocalInfo.uid = SELF;
  const nick = '<b>梨</b> rgb(0, 255, 255)';
  const [black, red, green] = ['rgb(0, 0, 0)', 'rgb(255, 51, 0)', 'rgb(0, 255, 0)'];
  const spedUp = (buildId: number, reduceTime: number) => ({ eventType: SPED_UP, buildId, reduceTime });
  expect(parts({ eventType: LIKED }, SELF)).toEqual([
    nick,
    `给你的家园 ${black}`,
    `点赞 ${red}`,
    `啦！ ${black}`,
  ]);
  // 86400 seconds are exactly one day, and the text still ends with 0秒. The owner is not the
  // player here, so the nick with 玩家 replaces 你.
  expect(parts(spedUp(TEA_HOUSE, 86400), FRIEND)).toEqual([
    nick,
    `给阿栗玩家的百花茶坊 ${black}`,
    `加速1天0秒 ${green}`,
    `！ ${black}`,
  ]);
  // No name is found for building 1, so the general word 建筑 stands in.
  expect(parts(spedUp(1, 0), SELF).slice(1, 3)).toEqual([`给你的建筑 ${black}`, `加速0秒 ${green}`]);
  // An event type without a text of its own leaves just the nick.
  expect(parts({ eventType: UNKNOWN }, SELF)).toEqual([nick]);
});
