import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import { StringUtils } from '#core/util/StringUtils';
import * as xls from '#core/xls/xls';
import { INK } from '#ui/commonUI/text';

export interface Effect {
  title: string;
  desc: string;
}

const COLOUR = { met: '#2af40e', unmet: '#ff3333', level: '#fff04d', white: '#ffffff' };
const tree = ScienceTreeManager.ins;

export const rowOf = (id: number) => xls.get('scienceTreeUnlock').get(id)!;

const isReached = ({ v1: id, v2: level }: xls.pair) => (tree.getTreeNode(id)?.lv ?? 0) >= level;

/** Returns whether every node in the list has the level that the list requires. */
export const checkFacter = (limits: readonly xls.pair[]) => limits.every(isReached);

export const checkMaterial = (needs: readonly xls.pair[]) =>
  needs.every(({ v1: id, v2: count }) => ItemsInfo.getItemNum(id) >= count);

/** Replaces each `#` in a sentence by the next value. */
const setLang = (sentence: string, values: readonly number[]) =>
  values.reduce((text, value) => text.replace('#', String(value)), sentence);

export function effectsOf(id: number): Effect[] {
  const { sciEffectDes } = rowOf(id);
  const node = tree.getTreeNode(id);
  if (!node) return [{ title: '开花后效果：', desc: sciEffectDes.replace(/#%*/g, '') }];
  const levels = [
    { title: '当前等级效果：', row: node.xlsData },
    { title: '下一等级效果：', row: tree.getXls(id, node.lv + 1) },
  ];
  return levels.flatMap(({ title, row }) =>
    row ? { title, desc: setLang(sciEffectDes, row.sciEffect) } : [],
  );
}

/** The node's level as rich text. */
export function levelText(id: number): string {
  const node = tree.getTreeNode(id);
  return StringUtils.getColorText2(
    node ? [node.lv, COLOUR.level, `/${node.maxLv}`, COLOUR.white] : ['未开花', COLOUR.white],
  );
}

/**
 * The conditions for the node's next step, except materials, as rich text. A node in bloom depends only on its own
 * level.
 */
export function conditionText(id: number): string {
  const node = tree.getTreeNode(id);
  const limits = node ? [{ v1: id, v2: node.lv }] : rowOf(id).exSciLimit;
  const lines = limits.map((limit) => [
    ...[`${rowOf(limit.v1).sciName}升级至`, INK.plain],
    ...[limit.v2, isReached(limit) ? COLOUR.met : COLOUR.unmet],
    ...[node ? '级' : '级 ', INK.plain],
  ]);
  return StringUtils.getColorText2(lines.flat());
}
