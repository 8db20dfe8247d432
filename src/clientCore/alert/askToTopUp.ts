import { showSmall } from './messages';
import { MONEY_SHOP, ToolTip } from './ToolTip';

/** Tells the player that spirit beans are missing, and offers to open the shop that sells them. */
export function askToTopUp(): void {
  showSmall('灵豆不足，是否前往补充？', { callBack: { funArr: [() => ToolTip.gotoMod(MONEY_SHOP)] } });
}
