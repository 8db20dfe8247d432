/*
 * Combines a node's id and level from the server with its table rows. `create` fills in what stays
 * fixed, and `setLevel` replaces the level and its row together.
 */
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';

type Level = xls.Row<'scienceTree'>;

/** An opened node of the science tree. */
export class TreeNode {
  id = 0;
  lv = 0;
  maxLv = 0;
  name = '';
  /** Kinds of bonus that the node gives. */
  effects: readonly number[] = [];
  /** Table row for the node's level. */
  xlsData?: Level;

  static create({ sciId, sciLevel }: pb.treeInfo): TreeNode {
    const node = new TreeNode();
    const row = xls.get('scienceTreeUnlock').get(sciId);
    node.id = sciId;
    node.name = row?.sciName ?? '';
    node.effects = row?.sciType ?? [];
    // Needs `id`, as does `setLevel`, because both search the table by it.
    node.parseMax();
    node.setLevel(sciLevel);
    return node;
  }

  static getXls(id: number, lv: number): Level | undefined {
    return xls
      .get('scienceTree')
      .getValues()
      .find(({ sciId, sciLevel }) => sciId === id && sciLevel === lv);
  }

  setLevel(lv: number): void {
    this.lv = lv;
    this.xlsData = TreeNode.getXls(this.id, lv);
  }

  /**
   * Counts rows, so this is the highest level only if levels run from 1 without gaps.
   */
  parseMax(): void {
    this.maxLv = xls
      .get('scienceTree')
      .getValues()
      .filter(({ sciId }) => sciId === this.id).length;
  }
}
