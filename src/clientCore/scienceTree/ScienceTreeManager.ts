import { MedalConst } from '#clientCore/frame/MedalConst';
import { MedalManager } from '#clientCore/frame/MedalManager';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import { trackPending } from '#core/net/pendingWork';
import { HashMap } from '#core/util/HashMap';
import { RedPoint } from '#core/util/RedPoint';
import type * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { READY_TO_GROW, SCIENCE_OPENED, scienceBonus } from '#rules/scienceTree';
import { TreeNode } from './TreeNode';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** The levels of the science tree's nodes may be other than before. */
    science_changed: [];
  }
}

/** The player's science tree, and what it adds elsewhere. */
export class ScienceTreeManager {
  static readonly ins = new ScienceTreeManager();
  /** The player has opened the tree as a whole. */
  isOpen = false;
  /** The opened nodes. */
  private readonly _treeNodes = new HashMap<TreeNode>();

  /** The tables `scienceTree` and `scienceTreeUnlock` must be loaded. */
  async setup(): Promise<void> {
    await this.readNodes();
    const medals = await MedalManager.getMedal([MedalConst.SCIENCE_OPEN_STATUS]);
    this.isOpen = medals.some(({ id, value }) => id === SCIENCE_OPENED.id && value === SCIENCE_OPENED.value);
    EventManager.on('news_missed', this, this.catchUp);
  }

  /** The tree counts as open only once the server has stored that. */
  async open(): Promise<void> {
    await MedalManager.setMedal([new pb.CommonData(SCIENCE_OPENED)]);
    this.isOpen = true;
    void RedPoint.reqRedPointRefresh(READY_TO_GROW);
  }

  /** Lets a node bloom, or raises one that does by a level. Gives the level that it has then. */
  async grow(sciId: number): Promise<number> {
    const node = this.getTreeNode(sciId);
    const sciLevel = node ? Math.min(node.lv + 1, node.maxLv) : 1;
    try {
      const request = node
        ? new pb.cs_upgrade_science_tree({ sciId })
        : new pb.cs_open_science_tree({ sciId });
      await net.sendAndWait(request);
    } catch (reason) {
      this.catchUp();
      throw reason;
    }
    this.changeTreeNode(new pb.treeInfo({ sciId, sciLevel }));
    void RedPoint.reqRedPointRefresh(READY_TO_GROW);
    return sciLevel;
  }

  getXls(id: number, lv: number): xls.Row<'scienceTree'> | undefined {
    return TreeNode.getXls(id, lv);
  }

  getTreeNode(id: number): TreeNode | null {
    return this._treeNodes.get(id);
  }

  checkTreeNode(id: number): boolean {
    return this._treeNodes.has(id);
  }

  changeTreeNode(info: pb.treeInfo): void {
    const node = this.getTreeNode(info.sciId);
    if (node) node.setLevel(info.sciLevel);
    else this._treeNodes.add(info.sciId, TreeNode.create(info));
    EventManager.event('science_changed');
  }

  /** The sum of one kind of effect over the opened nodes. */
  increment(kind: number): number {
    const nodes = this._treeNodes.getValues();
    return scienceBonus(
      nodes.map(({ effects, xlsData }) => ({ kinds: effects, values: xlsData?.sciEffect ?? [] })),
      kind,
    );
  }

  private async readNodes(silent = false): Promise<void> {
    const { infos } = await net.sendAndWait(new pb.cs_get_science_tree_info(), silent);
    this._treeNodes.clear();
    for (const info of infos) this._treeNodes.add(info.sciId, TreeNode.create(info));
    EventManager.event('science_changed');
  }

  /** A node may have grown though its reply never came. */
  private catchUp(): void {
    void trackPending(this.readNodes(true));
  }
}
