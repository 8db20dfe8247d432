/*
 * Draws the tree from the state in `ScienceTreeManager` and keeps little of its own besides the
 * selected node. A tap on a node changes `_scienceId` and redraws everything: first each node,
 * then the panel of the selected one. The upgrade button asks the manager to grow the node but
 * draws nothing itself, as the redraw follows from the events for science and item changes. Along
 * the way, the screen reports the player's actions to the guide and finds the parts that the guide
 * points at.
 */
import { ToolTip } from '#clientCore/alert/ToolTip';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import { setActionKey } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { getScienceIco } from '#core/res/pathConfig';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import type * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Snapshot } from '#engine/Snapshot';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { RewardNodeUI } from '#ui/scienceTree/RewardNodeUI';
import { ScienceTreeModuleUI } from '#ui/scienceTree/ScienceTreeModuleUI';
import { NODE_IDS, type NodeId } from '#ui/scienceTree/vine';
import {
  checkFacter,
  checkMaterial,
  conditionText,
  type Effect,
  effectsOf,
  levelText,
  rowOf,
} from './nodeFacts';

const VEIL_ALPHA = 0.7;
/**
 * The height of the effect panel is `head` plus one `row` for each effect: 102 + 97 = 199 for one,
 * 296 for two.
 */
const EFFECT_PANEL = { head: 102, row: 97 };
/** From `level` on, the node `node` needs the rarest material. The guide `guide` then shows where to find that. */
const LESSON = { node: 1, level: 4, guide: 21 };
/** The number of frames until new parts have their final places, so that the guide can point at them. */
const SETTLING_FRAMES = 3;

/** The nodes of the science tree, and the effects and requirements of the selected one. */
export class ScienceTreeModule extends viewOf(ScienceTreeModuleUI) {
  private readonly tree = ScienceTreeManager.ins;
  /**
   * The selected node. It survives each redraw, so the panel stays on the same node after an
   * upgrade.
   */
  private _scienceId: NodeId = 1;
  /**
   * The parts behind the screen's content, which `closeOver` disposes of.
   */
  private backdrop: Sprite[] = [];
  private readonly effects = this.bindList(this.effectList, {
    render: (cell, { title, desc }: Effect) => {
      cell.title.text = title;
      cell.desc.text = desc;
    },
  });
  private readonly materials = this.bindList(this.list, {
    render: (cell, { v1: id, v2: needed }: xls.pair) => {
      cell.frame.skin = ItemsInfo.getItemIconBg(id);
      cell.ico.skin = ItemsInfo.getItemIconUrl(id);
      // Shows the owned number against the needed one. It is read at drawing time, so a change in
      // the bag needs a redraw.
      cell.cnt.value = StringUtils.parseNumFontValue(ItemsInfo.getItemNum(id), needed);
    },
  });

  /** `picture` shows the garden, which this screen hides. This screen disposes of the picture when it closes. */
  override init(picture?: Snapshot): void {
    const veil = DisplayUtil.createMask(stage.width, stage.height, VEIL_ALPHA);
    this.backdrop = picture ? [veil, picture] : [veil];
    // Each part goes in at index 0 and pushes the earlier ones up. The picture, added last,
    // therefore ends up beneath the veil.
    for (const part of this.backdrop) this.addChildAt(part, 0);
  }

  override onPreloadOver(): void {
    // Centre the caption, as the button has two captions of different widths.
    this.btnUpgrade.createFontImg().centerX = 0;
    for (const id of NODE_IDS) this[`node_${id}`].imgIco.skin = getScienceIco(id);
    this.refreshTree();
  }

  override addEventListeners(): void {
    this.onClick(this.btnBack, this.destroy);
    this.onDeliberateClick(this.btnUpgrade, this.onUpgrade);
    for (const id of NODE_IDS) this.onClick(this[`node_${id}`], () => this.select(id));
    this.materials.mouseHandler = (event, index) => this.facterMouse(event, index);
    this.onEvent('science_changed', this.refreshTree);
    // The bag matters here too, as the red dots, the material counts and the upgrade button depend
    // on the items owned.
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.refreshTree);
    guide.provideTargets(this, 'scienceTreeModule', (name) => this.findGuideHoleInfo(name));
  }

  override popupOver(): void {
    guide.reportState('waitScienceTreeOpen');
  }

  protected override closeOver(): void {
    // `splice(0)` empties the array while handing out its parts, so a second call would dispose of
    // nothing twice.
    for (const part of this.backdrop.splice(0)) part.dispose();
  }

  // ---- drawing

  private refreshTree(): void {
    for (const id of NODE_IDS) this.setTreeNode(id);
    this.showTreeNode(this._scienceId);
  }

  private setTreeNode(id: NodeId): void {
    const view = this[`node_${id}`];
    const node = this.tree.getTreeNode(id);
    const { exSciLimit, itemNeed } = rowOf(id);
    // A node in bloom counts as reached without a look at its limits. Any other node needs all of
    // its required nodes at their levels.
    const isReached = node !== null || checkFacter(exSciLimit);
    this[`tree_${id}`].visible = isReached;
    view.imgSelect.visible = id === this._scienceId;
    view.imgFlower.skin = isReached ? 'scienceTree/flower.png' : 'scienceTree/unOpenFlower.png';
    view.imgIco.filters = node ? [] : DisplayUtil.darkFilter;
    // The red dot marks a node that can bloom now: not yet in bloom, limits met and materials
    // owned. Possible upgrades of blooming nodes get no dot.
    view.imgRed.visible = !node && isReached && checkMaterial(itemNeed);
    view.boxLv.visible = node !== null;
    if (node) view.fntLv.value = StringUtils.parseNumFontValue(node.lv, node.maxLv);
  }

  private showTreeNode(id: NodeId): void {
    const node = this.tree.getTreeNode(id);
    const { sciName, exSciLimit, itemNeed } = rowOf(id);
    this.currIco.skin = getScienceIco(id);
    this.lbName.text = sciName;
    this.htmlTx.innerHTML = levelText(id);
    this.effects.array = effectsOf(id);
    this.effectBG.height = EFFECT_PANEL.head + EFFECT_PANEL.row * this.effects.length;
    // At its highest level a node has no next step. The requirements are hidden, and the rest of
    // the method, which fills them in, is skipped.
    this.boxFactor.visible = !node || node.lv < node.maxLv;
    if (!this.boxFactor.visible) return;

    // The price of blooming is in the node's unlock row. After that, the row of the current level
    // holds the price of the next one.
    const needs = node ? node.xlsData!.itemNeed : itemNeed;
    this.lbFactorTitle.text = node ? '下一等级所需条件' : '开花所需条件';
    this.htmlFacter.innerHTML = conditionText(id);
    this.imgZs1.visible = this.htmlFacter.innerHTML !== '';
    // Make the list as wide as its cells, so that the row stays centred.
    this.materials.width = needs.length * (RewardNodeUI.props.width + this.list.spaceX) - this.list.spaceX;
    // The width set above counts one gap fewer than there are cells: three cells take three widths
    // and two gaps.
    this.materials.array = needs;
    this.btnUpgrade.fontSkin = node ? 'commonBtn/l_p_upgrade.png' : 'commonBtn/l_p_bloom.png';
    // Limits on other nodes matter only for blooming. A node in bloom needs just the materials.
    this.btnUpgrade.disabled = !checkMaterial(needs) || (!node && !checkFacter(exSciLimit));
    // The key changes with the selected node and with its level: node 3 at level 2 gives `3 2`,
    // and before blooming `3 undefined`.
    setActionKey(this.btnUpgrade, `${id} ${node?.lv}`);
  }

  // ---- taps

  private select(id: NodeId): void {
    this._scienceId = id;
    this.refreshTree();
  }

  private async onUpgrade(): Promise<void> {
    // Kept before the wait, because the player may select another node until the result arrives.
    const id = this._scienceId;
    const level = await this.wait(this.tree.grow(id));
    // Level 1 means that the node has just bloomed, as a node that is not in bloom has no level.
    if (level === 1) guide.reportAction('clickFlowerOpenBtn');
    // Only the step of node 1 to level 4 goes on to start the guide about the rarest material.
    if (id !== LESSON.node || level !== LESSON.level) return;
    GuideMainManager.instance.skipStep(LESSON.guide, 1);
    GuideMainManager.instance.startGuide();
  }

  private facterMouse({ type }: SpriteEvent, index: number): void {
    // The list passes on other pointer events as well. Only the press opens the tip.
    if (type !== Events.MOUSE_DOWN) return;
    ToolTip.showTips(this.materials.getCell(index), { id: this.materials.array[index].v1 });
    guide.reportAction('clickSelectSTCell');
    // The step is read after the report above, so it is the one that is current once the tap has
    // been counted.
    if (guide.currentStep().objectName === 'tipsGoBtn')
      this.highlightSoon(() => ToolTip.tips.list.getCell(0)?.btnGo);
  }

  // ---- guide

  private findGuideHoleInfo(name: string): guide.GuideTarget | undefined {
    if (name === '') return null;
    if (name === 'cell_0') return this.materials.getCell(0);
    // This cell and the tip are highlighted a few frames later, so the method itself falls through
    // and returns `undefined` for them.
    if (name === 'cell_2') this.highlightSoon(() => this.materials.getCell(2));
    if (name === 'tips') this.highlightSoon(() => ToolTip.tips);
    return undefined;
  }

  private highlightSoon(find: () => Sprite | null | undefined): void {
    // `find` runs after the delay, not before, so it can return parts that did not exist when it
    // was passed in. A missing part becomes `null`.
    timer.frameOnce(SETTLING_FRAMES, this, () => guide.highlight(find() ?? null));
  }
}
