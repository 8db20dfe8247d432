/*
 * Offers the switches for music and sound, and three ways on from a paused battle: restart, exit
 * or resume.
 */
import { viewOf } from '#core/view/viewOf';
import { BattleMenuPanelUI } from '#ui/battle/extraPanel/BattleMenuPanelUI';
import { BattleControl } from '../BattleControl';
import { BattleSetting } from '../BattleSetting';

const control = BattleControl.instance;

/** The battle is paused while this panel is open. A restart closes it, unless the restart fails. */
export class BattleMenuPanel extends viewOf(BattleMenuPanelUI) {
  constructor() {
    super();
    // Bound once, in the constructor, because the same panel is opened again and again.
    this.onClick(this.btnMusic, this.onMusic);
    this.onClick(this.btnSound, this.onSound);
    this.onClick(this.btnReturn, () => control.restart());
    this.onClick(this.btnExit, () => control.exit());
    this.onClick(this.btnClose, this.onResume);
  }

  /**
   * Runs at each opening and after each switch, so the buttons always follow the stored settings.
   */
  setData(): void {
    this.btnMusic.skin = BattleSetting.music ? 'battle/music_on.png' : 'battle/music_off.png';
    this.btnSound.skin = BattleSetting.sound ? 'battle/sound_on.png' : 'battle/sound_off.png';
  }

  private onMusic(): void {
    BattleSetting.music = !BattleSetting.music;
    this.setData();
  }

  private onSound(): void {
    BattleSetting.sound = !BattleSetting.sound;
    this.setData();
  }

  private onResume(): void {
    this.removeSelf();
    // Opening the menu paused the battle, so closing it by this button has to start it again.
    control.resume();
  }
}
