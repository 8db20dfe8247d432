/*
 * Builds the menu's state out of shared objects: the switches are flags in `BattleConfig`, so they
 * outlast this view, and the pause is a hold on `AnimationControl`. The hold is taken when the
 * listeners are added and given back in `hide`. Each way out ends in `hide`, and leaving the
 * battle first runs the callback from the constructor.
 */
import * as alert from '#clientCore/alert/alert';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as guide from '#core/guide/guide';
import { SoundManager } from '#core/sound/SoundManager';
import { viewOf } from '#core/view/viewOf';
import { SettingUI as SettingView } from '#ui/fight/SettingUI';
import { AnimationControl } from '../../animation/AnimationControl';
import { BattleConfig } from '../BattleConfig';

/** The pause menu of a battle, with its switches and the way out. The battle is frozen while the menu is open. */
export class SettingUI extends viewOf(SettingView) {
  constructor(private readonly leave: () => void) {
    super();
  }

  override addEventListeners(): void {
    this.onClick(this.btnSound, this.onSound);
    this.onClick(this.btnMusic, this.onMusic);
    this.onClick(this.btnBack, this.hide);
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.btnExit, this.onExit);
    // The menu itself is the key of the hold, so `hide` must release it with the same object.
    AnimationControl.ins.freeze.take(this);
    this.showSwitches();
  }

  private hide(): void {
    AnimationControl.ins.freeze.release(this);
    DialogMgr.ins.close(this);
  }

  private onExit(): void {
    if (guide.isRunning()) {
      alert.showFWords('新手引导阶段，不能退出！');
      return;
    }
    // The callback runs while the battle is still frozen, because `hide` releases the hold only
    // afterwards.
    this.leave();
    this.hide();
  }

  private onMusic(): void {
    BattleConfig.playMusic = !BattleConfig.playMusic;
    if (BattleConfig.playMusic) SoundManager.instance.resumeBgm();
    else SoundManager.instance.pauseBgm();
    this.showSwitches();
  }

  /**
   * Only the flag changes here. Music, in contrast, is paused or resumed at once.
   */
  private onSound(): void {
    BattleConfig.playSound = !BattleConfig.playSound;
    this.showSwitches();
  }

  private showSwitches(): void {
    this.btnMusic.skin = BattleConfig.playMusic ? 'fight/btn_music.png' : 'fight/btn_music1.png';
    this.btnSound.skin = BattleConfig.playSound ? 'fight/btn_sound.png' : 'fight/btn_sound1.png';
  }
}
