import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ROLE_SIZE } from '#clientCore/formation/RoleFigure';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { getRoleBattleSk } from '#core/res/pathConfig';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import type { pb } from '#pb';
import { BoneRender } from '../animation/BoneRender';
import { BattleBehavior } from '../battle/BattleBehavior';
import type { Spot } from '../battle/BattleConstant';
import { BuffList } from '../buff/BuffList';
import { layers } from '../map/layers';
import { ActionEnum, CampEnum } from './enums';
import { Fight_HP } from './Fight_HP';
import { Fighter } from './Fighter';
import type { FightVo } from './FightVo';
import { UnitManager } from './UnitManager';

/**
 * The distance from a figure's feet up to its bar. Any higher, the bars of monsters would hide the faces behind them.
 */
const HEIGHT = { [CampEnum.MY]: 200, [CampEnum.MONSTER]: 180 };
const FADE_TIME = 250;

/** A fighter on the stage: its figure, and the bar, foot circle and buffs that move with it. */
export class BoneFighter extends Fighter {
  /** Whether the fighter has been removed from the stage. */
  cleaned = false;
  /** Whether the fighter has left its place to attack. */
  isAway = false;
  readonly campID: CampEnum;
  readonly display: BoneRender;
  readonly buffs = new BuffList(this);
  private readonly behavior = new BattleBehavior(this);
  private readonly bar: Fight_HP;
  private readonly circle: Image;
  private _x = 0;
  private _y = 0;

  constructor(readonly data: FightVo) {
    super(data.blood, data.anger, GlobalConfig.maxAnger);
    const isOwn = data.campID === CampEnum.MY;
    this.campID = data.campID;
    // Figures are drawn facing left.
    this.display = layers.roleLayer.addChild(new BoneRender(getRoleBattleSk(data.skinID)));
    const size = data.scale * (isOwn ? ROLE_SIZE : 1);
    this.display.scale(isOwn ? -size : size, size);
    this.bar = layers.barLayer.addChild(new Fight_HP(data.identity, data.career));
    this.circle = layers.circleLayer.addChild(new Image(isOwn ? 'fight/myS.png' : 'fight/othorS.png'));
    Object.assign(this.circle, { anchorX: 0.5, anchorY: 0.5, visible: false });
    this.goHome();
    this.display.fitStage = () => void (this.isAway || this.goHome());
    this.updateHp();
    this.updateAnger();
    this.playAction(ActionEnum.IDLE);
    this.display.alpha = this.bar.alpha = 0;
    void this.display.built.then(() => this.appear());
  }

  /** The fighter's place while it does not attack. Each camp keeps its distance from its edge of the stage. */
  get home(): Spot {
    const { x, y } = this.data.place;
    return { x: this.campID === CampEnum.MY ? x : x + 2 * LayerManager.OFFSET, y };
  }

  goHome(): void {
    this.isAway = false;
    Object.assign(this, this.home);
  }

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    this._x = value;
    this.moved();
  }

  get y(): number {
    return this._y;
  }
  set y(value: number) {
    this._y = value;
    this.moved();
  }

  /** The y of the fighter's bar. */
  get top(): number {
    return this._y - HEIGHT[this.campID] * this.data.scale;
  }

  startAttack(action: pb.attack_result): void {
    this.behavior.startAttack(action);
  }

  /**
   * Plays a clip. After attacks and hits, the figure goes back to its idle clip. If the fighter has fallen, no clip
   * plays, and `onLabel` is called at once.
   */
  playAction(action: ActionEnum, onLabel?: () => void): void {
    if (this.hp === 0) {
      onLabel?.();
      return;
    }
    const loop = action === ActionEnum.IDLE || action === ActionEnum.MOVE;
    this.display.playAni(action, { loop, onLabel, onStop: () => this.playAction(ActionEnum.IDLE) });
  }

  checkAttack2(): boolean {
    return this.display.hasClip(ActionEnum.ATTACK_2);
  }

  setCircle(visible: boolean): void {
    this.circle.visible = visible;
  }

  dispose(): void {
    this.cleaned = true;
    Tween.clearAll(this);
    this.buffs.dispose();
    for (const part of [this.display, this.bar, this.circle]) part.dispose();
    this.behavior.dispose();
  }

  protected updateHp(): void {
    this.bar.setHP(this.hp / this.maxHp);
  }

  protected updateAnger(): void {
    this.bar.setAnger(this.anger / this.maxAnger);
  }

  protected die(): void {
    this.buffs.dispose();
    Tween.to<Sprite>(this.bar, { alpha: 0 }, FADE_TIME);
    this.display.playAni(ActionEnum.DEAD, {
      onStop: () => UnitManager.ins.getTeam(this.campID).removeUnit(this),
    });
  }

  /** Shows the bar together with the figure, not before the figure has loaded. */
  private appear(): void {
    if (this.cleaned) return;
    for (const part of [this.display, this.bar]) Tween.to<Sprite>(part, { alpha: 1 }, FADE_TIME);
  }

  private moved(): void {
    const { x, y, bar } = this;
    this.display.pos(x, y);
    this.circle.pos(x, y);
    bar.pos(x - bar.width / 2, this.top);
    this.buffs.follow();
  }
}
