/*
 * Copies one stage's data into the labels and images of the battle info panel, compares the
 * player's formation power with the stage's `combat` value, then hands the monster id to
 * `showMonster`.
 */
import { FormationControl } from '#clientCore/formation/FormationControl';
import { getBattlePlace, getRoleAttrIco } from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import type { BattleColumns } from '#rules/tables/adventure';
import { INK } from '#ui/commonUI/text';
import type { FightInfoModuleUI } from '#ui/fightInfo/FightInfoModuleUI';
import { showMonster } from './showMonster';

const BUBBLE_MARGINS = 40;

type Stage = BattleColumns & { name: string; desc: string; vim: number };

/** Fills the info panel before a battle with the data that every type of stage has. */
export function showBattle(panel: ViewOf<typeof FightInfoModuleUI>, stage: Stage): void {
  const power = FormationControl.instance.powerOf();
  panel.txTitle.text = stage.name;
  panel.txDesc.text = stage.desc;
  // The text must be set first, because the bubble's height follows the height of the description
  // just assigned.
  panel.imgTalkBg.height = panel.txDesc.height + BUBBLE_MARGINS;
  panel.txCon.text = stage.passStageConditionDesc;
  panel.rePro.skin = getRoleAttrIco(stage.commend);
  panel.recPower.text = stage.combat;
  panel.currPower.text = power;
  // Equal power counts as enough: 3000 against 3000 gets the good colour, 2999 the bad one.
  panel.currPower.color = power >= stage.combat ? INK.good : INK.bad;
  panel.txTl.text = `-${stage.vim}`;
  panel.imgNoVim.visible = stage.vim === 0;
  panel.imgPlace.skin = getBattlePlace(stage.bgid);
  showMonster(panel, stage.display);
}
