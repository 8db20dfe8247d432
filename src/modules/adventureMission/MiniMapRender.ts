/*
 * Fills one cell of the map list. setInfo derives what the cell shows from the map's row, the
 * player's stage progress and the team that is out on this map, if there is one. The result of the
 * main test is kept in canChoose, which is false until setInfo has run and is valid only for the
 * map that was set last.
 */
import { AdventureMissonManager } from '#clientCore/adventure/AdventureMissonManager';
import { stageProgress } from '#clientCore/adventure/stageProgress';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { bindList } from '#core/component/bindList';
import { getMissonSmallMap, getRoleAttrIco } from '#core/res/pathConfig';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import type { ExploreMap } from '#rules/adventureMission';
import { MiniMapRenderUI } from '#ui/adventureMission/MiniMapRenderUI';

const SHOWN_REWARDS = 3;

/** A map in the list, with its required elements and its rewards, or the reason why it cannot be chosen. */
export class MiniMapRender extends viewOf(MiniMapRenderUI) {
  canChoose = false;
  private readonly elements = bindList(this.listAttr, {
    render: ({ img }, element: number) => (img.skin = getRoleAttrIco(element)),
  });
  private readonly rewards = bindList(this.listReward, {
    render: ({ img }, id: number) => (img.skin = ItemsInfo.getItemIconUrl(id)),
  });

  setInfo(map: ExploreMap, isChosen: boolean): void {
    const isOpen = stageProgress.isPassed(map.stageRequire);
    const team = AdventureMissonManager.instance.getTeamInfoByExploreId(map.id);
    // The second and third characters of the stage id give the chapter: 10111 yields "01", which
    // Number turns into 1.
    const chapter = Number(String(map.stageRequire).slice(1, 3));
    this.canChoose = isOpen && !team;
    this.imgMap.skin = getMissonSmallMap(map.id);
    this.txtName.text = map.map;
    // Zeros in the row are dropped, so [3, 0, 0] shows a single icon.
    this.elements.array = map.classRequire.filter(Boolean);
    this.rewards.array = map.exploreReward.slice(0, SHOWN_REWARDS).map(({ v1: id }) => id);
    this.listReward.visible = this.canChoose;
    this.imgSelect.visible = isChosen;
    // The lock stands only for a stage that is not passed. A map that a team holds is darkened as
    // well, but shows the flag with the team's name.
    this.boxLock.visible = !isOpen;
    this.txtLock.text = `通关第${StringUtils.num2Chinese(chapter)}章开启`;
    this.boxFlag.visible = team !== undefined;
    this.txtTeam.text = team?.teamName ?? '';
    this.boxMain.filters = this.canChoose ? null : DisplayUtil.darkFilter;
  }
}
