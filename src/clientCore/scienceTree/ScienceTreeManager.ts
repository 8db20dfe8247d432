import { MedalConst } from '#clientCore/data/MedalConst';
import { MedalManager } from '#clientCore/data/MedalManager';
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
    /** Levels of nodes in the science tree may have changed. */
    science_changed: [];
  }
}

/** The player's science tree, and the bonuses that it gives. */
export class ScienceTreeManager {
  static readonly ins = new ScienceTreeManager();
  /** True when the player has unlocked the tree. Its nodes are opened one by one afterwards. */
  isOpen = false;
  /** Opened nodes, by id. */
  private readonly _treeNodes = new HashMap<TreeNode>();

  /** Loads the player's nodes. The tables `scienceTree` and `scienceTreeUnlock` must be loaded before. */
  async setup(): Promise<void> {
    await this.readNodes();
    const medals = await MedalManager.getMedal([MedalConst.SCIENCE_OPEN_STATUS]);
    this.isOpen = medals.some(({ id, value }) => id === SCIENCE_OPENED.id && value === SCIENCE_OPENED.value);
    EventManager.on('reconnected', this, this.catchUp);
  }

  /** Unlocks the tree. `isOpen` changes only when the server has saved this. */
  async open(): Promise<void> {
    await MedalManager.setMedal([new pb.CommonData(SCIENCE_OPENED)]);
    this.isOpen = true;
    void RedPoint.reqRedPointRefresh(READY_TO_GROW);
  }

  /** Opens a node, or raises the level of an open one. Returns its new level. */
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

  /** Adds up one kind of bonus over all opened nodes. */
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

  /** Reloads the nodes, because a node may have grown although its reply was lost. */
  private catchUp(): void {
    void trackPending(this.readNodes(true));
  }
}
