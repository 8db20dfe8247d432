import { MedalConst } from '#clientCore/frame/MedalConst';
import { MedalManager } from '#clientCore/frame/MedalManager';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import type * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { scienceBonus } from '#rules/scienceTree';
import { TreeNode } from './TreeNode';

const OPENED = 1;

/** The player's science tree, and what it adds elsewhere. */
export class ScienceTreeManager {
  static readonly ins = new ScienceTreeManager();
  /** The player has opened the tree as a whole. */
  isOpen = false;
  /** The opened nodes. */
  private readonly _treeNodes = new HashMap<TreeNode>();

  /** The tables `scienceTree` and `scienceTreeUnlock` must be loaded. */
  async setup(): Promise<void> {
    const { infos } = await net.sendAndWait(new pb.cs_get_science_tree_info());
    const medals = await MedalManager.getMedal([MedalConst.SCIENCE_OPEN_STATUS]);
    this.isOpen = medals.some(({ id, value }) => id === MedalConst.SCIENCE_OPEN_STATUS && value === OPENED);
    this._treeNodes.clear();
    for (const info of infos) this._treeNodes.add(info.sciId, TreeNode.create(info));
  }

  open(): void {
    this.isOpen = true;
    void MedalManager.setMedal([new pb.CommonData({ id: MedalConst.SCIENCE_OPEN_STATUS, value: OPENED })]);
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
  }

  /** The sum of one kind of effect over the opened nodes. */
  increment(kind: number): number {
    const nodes = this._treeNodes.getValues();
    return scienceBonus(
      nodes.map(({ effects, xlsData }) => ({ kinds: effects, values: xlsData?.sciEffect ?? [] })),
      kind,
    );
  }
}
