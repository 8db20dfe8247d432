import type { Bone } from '#clientCore/bone/Bone';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';

export const TASK_STAGE = { NOT_BEGUN: 0, RUNNING: 1, TO_CLAIM: 2 } as const;

const BOX = { width: 170, height: 255 };
const FIGURE = { x: 65, y: 120 };
const ICON = { x: 40, y: -40 };

/** Character of a random event on a map. An icon above its head shows the state of its task. */
export class RandomEventMapNpc extends Sprite {
  private readonly _npcMovieSk: Bone;
  private readonly _stateImg = new Image().pos(ICON.x, ICON.y);
  private _state: number = TASK_STAGE.NOT_BEGUN;

  constructor(
    roleId: number,
    readonly eventID: number,
  ) {
    super();
    this.size(BOX.width, BOX.height);
    this.mouseEnabled = true;
    // Most of the icon is above the box, and players tap it first.
    this._stateImg.mouseEnabled = true;
    const stand = this.addChild(new Sprite().pos(FIGURE.x, FIGURE.y));
    this._npcMovieSk = BoneMgr.ins.play(`res/animate/randomEvent/${roleId}/0000.sk`, 0, true, stand);
    this.addChild(this._stateImg);
  }

  get state(): number {
    return this._state;
  }

  showState(state: number): void {
    this._state = state;
    this._stateImg.skin = `res/randomEvent/headTips/state_${state}.png`;
  }

  destroy(): void {
    this._npcMovieSk.dispose();
    this.dispose();
  }
}
