import { AdventureMissonManager } from '#clientCore/adventure/AdventureMissonManager';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { setActionKey } from '#core/component/busy';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { type ExploreMap, HOURS, type RewardRow, yieldOf } from '#rules/adventureMission';
import { POWER_BAR, PreparePanelUI, type rewardRenderUI } from '#ui/adventureMission/PreparePanelUI';
import { RewardLimitUI } from '#ui/adventureMission/RewardLimitUI';
import { INK } from '#ui/commonUI/text';
import { fillBar, showIcon } from './cells';

/**
 * The map, roles and hours of the team that is shown. If the team has not left yet, the player can still change them.
 */
export interface Plan {
  readonly team: number;
  readonly map: ExploreMap;
  /** The ids of the roles, by place in the team; 0 if the place is empty. */
  roleIds: number[];
  hours: number;
}

const Marker = viewOf(RewardLimitUI);

/** Returns the text that replaces the preview if the team is too weak to find the map's first reward. */
function prospectOf(rewards: readonly RewardRow[], power: number): string {
  const finds = rewards.filter(({ v3: threshold }) => power >= threshold);
  if (finds.length > 0)
    return ['只能找到', ...finds.map(({ v1: id }) => ItemsInfo.getItemName(id))].join('\n');
  return `战斗力还差\n${Math.min(...rewards.map(({ v3: threshold }) => threshold)) - power}\n才会有收获`;
}

/** The panel for a team that has not left yet: its hours, its expected rewards, and the button that sends it out. */
export class MissionPreparePanel extends viewOf(PreparePanelUI) {
  private plan!: Plan;
  private power = 0;
  private readonly markers: InstanceType<typeof Marker>[] = [];
  private readonly preview = this.bindList(this.listReward, { render: this.showYield });

  constructor() {
    super();
    this.onClick(this.btnUp, () => this.changeHours(1));
    this.onClick(this.btnDown, () => this.changeHours(-1));
    this.onClick(this.btnGo, this.go);
  }

  show(plan: Plan): void {
    const rewards = plan.map.exploreReward;
    this.plan = plan;
    setActionKey(this.btnGo, plan.team);
    this.power = plan.roleIds.reduce(
      (sum, id) => sum + (RoleManager.instance.getRoleById(id)?.fight ?? 0),
      0,
    );
    this.txtHour.text = plan.hours;
    this.txtPower.text = `合计${this.power}`;
    this.preview.array = rewards;
    this.boxPreview.visible = this.power >= rewards[0].v3;
    this.boxTooWeak.visible = !this.boxPreview.visible && this.power > 0;
    this.txtTooWeak.text = prospectOf(rewards, this.power);
    this.showPowerBar(rewards);
  }

  private showYield(cell: ViewOf<typeof rewardRenderUI>, reward: RewardRow): void {
    const amount = yieldOf(reward, this.power, this.plan.hours);
    showIcon(cell, reward.v1);
    cell.txtNum.text = amount;
    cell.alpha = amount > 0 ? 1 : 0.5;
  }

  private showPowerBar(rewards: readonly RewardRow[]): void {
    const top = rewards.at(-1)!.v3;
    fillBar(this.imgProgress, POWER_BAR, this.power / top);
    while (this.markers.length < rewards.length) this.markers.push(this.boxLimit.addChild(new Marker()));
    for (const [index, marker] of this.markers.entries()) {
      marker.visible = index < rewards.length;
      if (!marker.visible) continue;
      const { v1: itemId, v3: threshold } = rewards[index];
      marker.x = POWER_BAR * Math.min(threshold / top, 1);
      marker.imgItem.skin = ItemsInfo.getItemIconUrl(itemId);
      marker.txtLimit.text = threshold;
      marker.txtLimit.color = this.power >= threshold ? INK.good : INK.plain;
    }
  }

  private changeHours(step: number): void {
    this.plan.hours = Math.max(HOURS.least, Math.min(this.plan.hours + step, HOURS.most));
    this.show(this.plan);
  }

  private go(): Promise<void> {
    const { team, map, roleIds, hours } = this.plan;
    return AdventureMissonManager.instance.beginExplore({
      exploreId: map.id,
      team,
      time: hours,
      roleId: roleIds,
    });
  }
}
