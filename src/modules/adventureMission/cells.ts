/*
 * Draws data into views that the caller passes in: a progress bar, an item's icon with its
 * background, and the tab of a team. The functions keep no state, so a view stays as it was drawn
 * until the caller draws it again.
 */
import { AdventureMissonManager } from '#clientCore/adventure/AdventureMissonManager';
import { TEAM_STATE, type TeamInfo } from '#clientCore/adventure/TeamInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { StringUtils } from '#core/util/StringUtils';
import type { ViewOf } from '#core/view/viewOf';
import type { Image } from '#engine/Image';
import { skinOf } from '#ui/adventureMission/parts';
import { TAB_BAR, type TabPanelUI } from '#ui/adventureMission/TabPanelUI';
import { INK } from '#ui/commonUI/text';

const [PLAIN_TAB, CHOSEN_TAB] = [0, 2];
/**
 * Indexed by the team's state, like the texts in showTab: state 1 gives 'compass' and the
 * remaining time. Both orders must match the values of TEAM_STATE.
 */
const STATE_ICONS = ['waiting', 'compass', 'back'];

/** Fills a progress bar. The bar is never narrower than it is high, as it would lose its round ends. */
export function fillBar(bar: Image, fullWidth: number, share: number): void {
  // An empty bar is hidden, because its least width would look like progress.
  bar.visible = share > 0;
  // With a height of 10 and a full width of 200, a share of 0.02 gives 10 instead of 4, and a
  // share of 1.5 gives 200.
  bar.width = Math.max(bar.height, fullWidth * Math.min(share, 1));
}

export function showIcon(cell: { imgBg: Image; imgIcon: Image }, itemId: number): void {
  cell.imgBg.skin = ItemsInfo.getItemIconBg(itemId);
  cell.imgIcon.skin = ItemsInfo.getItemIconUrl(itemId);
}

export function showTab(
  tab: ViewOf<typeof TabPanelUI>,
  team: TeamInfo,
  index: number,
  isChosen: boolean,
): void {
  const { state, restTime, unlocked } = team;
  tab.clipBg.index = isChosen ? CHOSEN_TAB : PLAIN_TAB;
  tab.boxOpen.visible = unlocked;
  tab.boxLock.visible = !unlocked;
  tab.txtLock.text = AdventureMissonManager.instance.UNLOCK_STRING[index] ?? '';
  tab.txtName.text = `小队${team.teamName}`;
  tab.imgState.skin = skinOf(STATE_ICONS[state]);
  tab.txtState.text = ['待配置', StringUtils.getDateStr(restTime), '探索完毕'][state];
  tab.txtState.color = state === TEAM_STATE.COMPLETE ? INK.good : INK.plain;
  fillBar(tab.imgProgress, TAB_BAR, state === TEAM_STATE.WORKING ? team.useTime / team.srvData.lastTime : 0);
}
