import * as xls from '#core/xls/xls';
import type { pb } from '#pb';

declare module '#core/xls/xls' {
  interface Tables {
    /** The nodes: what opens them, and what they are good for. */
    scienceTreeUnlock: {
      sciId: number;
      sciName: string;
      /** One "#" for each value. */
      sciEffectDes: string;
      itemNeed: xls.pair[];
      /** Kinds of effect. */
      sciType: number[];
      /** {node, the level it must have reached} */
      exSciLimit: xls.pair[];
    };
    /** Their levels. */
    scienceTree: {
      Id: number;
      sciId: number;
      sciLevel: number;
      /** One value for each kind of effect of the node. */
      sciEffect: number[];
      /** What leads to the next level. */
      itemNeed: xls.pair[];
    };
  }
}

type Level = xls.Row<'scienceTree'>;

/** An opened node of the science tree. */
export class TreeNode {
  id = 0;
  lv = 0;
  maxLv = 0;
  name = '';
  /** The kinds of effect that it has. */
  effects: readonly number[] = [];
  /** Of its level. */
  xlsData?: Level;

  static create({ sciId, sciLevel }: pb.treeInfo): TreeNode {
    const node = new TreeNode();
    const row = xls.get('scienceTreeUnlock').get(sciId);
    node.id = sciId;
    node.name = row?.sciName ?? '';
    node.effects = row?.sciType ?? [];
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

  parseMax(): void {
    this.maxLv = xls
      .get('scienceTree')
      .getValues()
      .filter(({ sciId }) => sciId === this.id).length;
  }
}
