import { LayerManager } from '#clientCore/frame/LayerManager';
import { getRoleBattleSk } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { Image } from '#engine/Image';
import { freeUnusedTextures } from '#engine/loader';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import type { pb } from '#pb';
import { AnimationControl } from '../animation/AnimationControl';
import { loadTemplet, unloadTemplets } from '../animation/templets';
import { BattleConfig } from '../battle/BattleConfig';
import { BoneFighter } from '../unit/BoneFighter';
import { CampEnum } from '../unit/enums';
import { gain } from '../unit/FightVo';
import { UnitManager } from '../unit/UnitManager';
import { layers } from './layers';

/** The number of frames between two steps of a scroll: 17 ms, at 60 frames a second. */
const TICK_FRAMES = (17 * 60) / 1000;
/** The part of a scroll's duration that passes with each step, in milliseconds at speed 1. */
const TIME_A_TICK = 10;
/** The background's full width is shown in this many scrolls. */
const SCROLLS = 3;

/** The scene of all battles: a background, and the layers with the fighters. It is empty between battles. */
export class MapScene {
  private static _ins?: MapScene;
  private readonly map = new Image();
  private scrollTime = 0;

  static get ins(): MapScene {
    MapScene._ins ??= new MapScene();
    return MapScene._ins;
  }

  private constructor() {
    const container = LayerManager.battleLayer.addChildAt(new Sprite(), 0);
    this.map.flanked = true;
    this.map.fitStage = () => {
      this.map.x = Math.max(this.map.x, this.endX);
    };
    for (const layer of [this.map, ...Object.values(layers)]) container.addChild(layer);
  }

  /** Loads the files that a battle needs at its start. Missing ones are skipped. */
  static async preload(background: string, team: readonly pb.role_pos[]): Promise<void> {
    const figures = team.map((role) => getRoleBattleSk(gain(CampEnum.MY, role).skinID));
    await Promise.all([res.load(background), ...figures.map(loadTemplet)]);
  }

  changeMap(path: string): void {
    this.map.skin = path;
  }

  /** Replaces a camp's fighters. Resolves when the new ones are visible. */
  async addWaves(camp: CampEnum, roles: readonly pb.role_pos[]): Promise<void> {
    const team = UnitManager.ins.getTeam(camp);
    team.clear();
    const backToFront = roles
      .map((role) => ({ role, data: gain(camp, role) }))
      .sort((a, b) => a.data.place.y - b.data.place.y);
    for (const { role, data } of backToFront) {
      const fighter = new BoneFighter(data);
      fighter.buffs.processSelfBuffs(role.curBuff);
      team.addUnit(fighter);
    }
    await Promise.all(team.members.map(({ display }) => display.built));
  }

  /** Scrolls the background behind the fighters, at the battle's speed. It stops while the battle is frozen. */
  mapMove(costT: number, complete: () => void): void {
    const distance = Math.max(this.map.width - stage.width, 0) / SCROLLS;
    this.scrollTime = 0;
    timer.frameLoop(TICK_FRAMES, this, this.onTime, [this.map.x, costT, distance, complete]);
  }

  dispose(): void {
    timer.clearAll(this);
    UnitManager.ins.clear();
    this.map.skin = '';
    this.map.x = 0;
    for (const layer of Object.values(layers)) for (const child of [...layer.children]) child.dispose();
    unloadTemplets();
    freeUnusedTextures();
  }

  /** The smallest x of the background. Further left, its right edge would be visible. */
  private get endX(): number {
    return Math.min(0, stage.width - this.map.width);
  }

  private onTime(startX: number, costT: number, distance: number, complete: () => void): void {
    if (AnimationControl.ins.freeze.held) return;
    this.scrollTime = Math.min(costT, this.scrollTime + TIME_A_TICK * BattleConfig.rate);
    const { endX } = this;
    this.map.x = Math.max(endX, startX - (distance * this.scrollTime) / costT);
    if (this.scrollTime < costT && this.map.x > endX) return;
    timer.clear(this, this.onTime);
    complete();
  }
}
