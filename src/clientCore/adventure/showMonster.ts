import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { cleanUpNow, onCleanup } from '#core/base/lifetime';
import { getRoleAttrIco, getRoleBattleSk } from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { FightInfoModuleUI } from '#ui/fightInfo/FightInfoModuleUI';

/** Shows a monster on the info panel before a battle, until the panel closes. An unknown monster id shows nothing. */
export function showMonster(panel: ViewOf<typeof FightInfoModuleUI>, monsterId: number): void {
  const { boxCon, monsterPro, txMonsterName } = panel;
  const monster = xls.get('monsterBase').get(monsterId);
  cleanUpNow(panel, boxCon);
  txMonsterName.text = monster?.name ?? '';
  monsterPro.skin = monster ? getRoleAttrIco(monster.Identity) : '';
  if (!monster) return;
  const figure = BoneMgr.ins.play(getRoleBattleSk(monster.monAppear), 'idle', true, boxCon);
  onCleanup(panel, boxCon, () => figure.dispose());
}
