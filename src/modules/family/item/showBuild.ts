/*
 * Works out the state of a family building from its donations and the upgrade tables, and paints
 * it into a cell. `showBuild` takes all its figures from `stateOf`, which other views can call for
 * the same numbers.
 */
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { BuildingUpgradeConf } from '#clientCore/produce/BuildingUpgradeConf';
import * as pathConfig from '#core/res/pathConfig';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { StringUtils } from '#core/util/StringUtils';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { BaseBuild } from '#rules/family';
import type { BuildItemUI } from '#ui/family/item/BuildItemUI';

const BAR_WIDTH = 148;

/** The state of a base building: its level, and the table rows of that level and of the one before. */
export function stateOf({ buildId, attrs }: pb.Build) {
  // A building without attributes counts as one with no donations that is not open.
  const { donate = 0, locked = 0 } = attrs?.fAttrs ?? {};
  const building = xls.get('manageBuildingId').get(buildId)!;
  const level = FamilyMgr.ins.calculateBuildLv(buildId, donate);
  const rows = BuildingUpgradeConf.getUpgradeInfos(building.buildingType) ?? [];
  const [before, present] = [level - 1, level].map((lv) => rows.find((row) => row.level === lv));
  // A nonzero `locked` means open for donations: `FamilySCommand.unlockBuild` stores 1 after a
  // successful unlock.
  return { building, level, donate, before, present, isOpen: locked !== 0 };
}

export function showBuild(cell: ViewOf<typeof BuildItemUI>, build: pb.Build): void {
  const { building, level, donate, before, present, isOpen } = stateOf(build);
  cell.txName.text = building.name;
  cell.txLv.text = level;
  cell.imgIco.skin = pathConfig.getBuildingIconPath(build.buildId);
  cell.imgZ.visible = build.buildId === BaseBuild.TREE;

  const start = before?.item[0].v2 ?? 0;
  // Donations and table values are running totals, so the start of the level is subtracted from
  // both. With rows of 100 and 300 and 150 donated, the text is 50/200 and the bar is 37 of 148
  // wide. Without a row for the present level, `need` equals `have`.
  const [have, need] = [donate - start, (present?.item[0].v2 ?? donate) - start];
  cell.boxBar.visible = isOpen;
  cell.htmlExp.innerHTML = StringUtils.getColorText2([have, '#fffc00', `/${need}`, '#FFFFFF']);
  cell.imgBar.width = Math.min(have / need, 1) * BAR_WIDTH;
  cell.imgBar.visible = have > 0;

  // An open building shows its bar, a closed one at level 0 is dark with a lock, and a closed one
  // above level 0 shows `boxMax`.
  const isUntouched = !isOpen && level === 0;
  cell.box.filters = isUntouched ? DisplayUtil.darkFilter : [];
  cell.imgLock.visible = isUntouched;
  cell.boxMax.visible = !isOpen && level > 0;
  cell.txLockDesc.text = level < FamilyMgr.ins.treeLv ? '管理员未解锁建筑' : '已达当前等级上限';
}
