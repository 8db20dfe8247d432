import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { GameGuideUI } from '#ui/miniGame/GameGuideUI';
import { demonstrate } from './demonstrate';

/** Dialog that shows how a mini-game is played, until the player starts the game. Create a new one each time. */
export class LittleGameGuide extends viewOf(GameGuideUI) {
  private handler?: () => void;

  show(path: string, scale?: number, handler?: () => void): void {
    this.handler = handler;
    this.boxShow.scale(scale || 1);
    void DialogMgr.ins.open(this);
    demonstrate(this, path);
  }

  override addEventListeners(): void {
    this.onClick(this.btnStart, this.hide);
  }

  hide(): void {
    const { handler } = this;
    this.handler = undefined;
    handler?.();
    DialogMgr.ins.close(this);
  }
}
