import { productionCardOf } from '#clientCore/data/producerOf';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import type { Namespace } from '#core/base/moduleNames';
import * as guide from '#core/guide/guide';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { KIND, kindOf } from '#rules/item';
import { ItemTip } from './ItemTip';
import { showFWords } from './messages';
import { placeBeside } from './placeBeside';

/** Id of the production screen in the table `moduleOpen`. */
const PRODUCTION = 15;
/** Id in the table `moduleOpen` of the shop that sells spirit beans. */
export const MONEY_SHOP = 50;
export const ALREADY_THERE = '已经在当前功能内';

/** Takes the player to the map that a feature needs. Resolves with true if the feature's screen can open there. */
type Travel = (reqMap: number) => Promise<boolean>;

/**
 * Returns the parameter for opening a feature's screen. For the production screen, this is `card`, the id of the card
 * to show (see `productionCardOf`). For all other screens, it comes from the feature's table row.
 */
export function screenParameterOf({ id, extraData }: xls.Row<'moduleOpen'>, card: unknown): unknown {
  if (id === PRODUCTION) return card;
  return extraData ? JSON.parse(extraData) : undefined;
}

/** Shows a tip about an item, with buttons to the features where the player can get it. */
export class ToolTip {
  static tips: ItemTip;
  /** The node whose item the tip describes. The tip is placed beside this node. */
  private static owner?: Sprite;
  private static travel: Travel;

  static setup(travel: Travel): void {
    ToolTip.travel = travel;
    const tips = new ItemTip();
    tips.name = 'tip';
    ToolTip.tips = tips;
    tips.list.mouseHandler = ({ type }, index, part) => {
      if (type === Events.CLICK && part === 'btnGo') ToolTip.go(tips.list.array[index].moduleId);
    };
  }

  // ---- the tip

  /** Shows the tip of an item beside the node `owner`. Roles have no tips. */
  static showTips(owner: Sprite | null | undefined, { id }: { id: number }): void {
    ToolTip.hideTips();
    if (!owner || kindOf(id) === KIND.ROLE) return;
    const { tips } = ToolTip;
    tips.fill(id);
    placeBeside(owner, tips);
    LayerManager.alertLayer.addChild(tips);
    ToolTip.owner = owner;
    owner.on(Events.UNDISPLAY, tips, ToolTip.hideTips);
    stage.on(Events.MOUSE_DOWN, ToolTip, ToolTip.onPress);
  }

  static hideTips(): void {
    const { tips } = ToolTip;
    ToolTip.owner?.off(Events.UNDISPLAY, tips, ToolTip.hideTips);
    ToolTip.owner = undefined;
    stage.off(Events.MOUSE_DOWN, ToolTip, ToolTip.onPress);
    tips.removeSelf();
  }

  /** Shows the tip of an item when the node is tapped. */
  static addTips(node: Sprite, { id }: { id: number }): void {
    ToolTip.removeTips(node);
    node.on(Events.CLICK, ToolTip, ToolTip.onTap, [node, id]);
  }

  static removeTips(node: Sprite): void {
    node.off(Events.CLICK, ToolTip, ToolTip.onTap);
  }

  private static onTap(node: Sprite, id: number): void {
    ToolTip.showTips(node, { id });
  }

  private static onPress({ target }: SpriteEvent): void {
    // Taps on the guide's overlay do not close the tip, because the guide may highlight a button of the tip.
    const stays = [ToolTip.tips, ToolTip.owner!, LayerManager.guideLayer];
    if (!stays.some((each) => target.isWithin(each))) ToolTip.hideTips();
  }

  private static go(moduleId: number): void {
    const card = productionCardOf(ToolTip.tips.itemId);
    ToolTip.hideTips();
    ToolTip.gotoMod(moduleId, card);
    guide.reportAction('clickTipsGoBtn');
  }

  // ---- jumps to other screens

  /** Opens a feature by its id in the table `moduleOpen`, and closes all other screens. */
  static gotoMod(id: number, datum: unknown = 0): void {
    const row = xls.get('moduleOpen').get(id);
    if (!row?.name) return;
    const namespace = row.name.split('.')[0] as Namespace;
    const parameter = screenParameterOf(row, datum);
    if (ModuleManager.isAt(namespace, parameter)) showFWords(ALREADY_THERE);
    if (!SystemOpenManager.ins.checkOpenByModuleId(id, true)) return;
    ModuleManager.closeAllOpenModule();
    DialogMgr.ins.closeAllDialog();
    void ToolTip.enter(row, parameter);
  }

  private static async enter({ name, reqMap }: xls.Row<'moduleOpen'>, datum: unknown): Promise<void> {
    if (await ToolTip.travel(reqMap)) await ModuleManager.openUnchecked(name, datum);
  }
}
