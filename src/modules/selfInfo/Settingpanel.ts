/*
 * Connects the settings view to the services that hold the values: two sliders set the volumes and
 * three clips flip boolean flags. initOver fills the controls from the services, and after that
 * the handlers write straight back to them. The view keeps no copy of a flag, so after a switch
 * showSwitches reads the three flags again.
 */
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { askWithRetry } from '#core/net/lostReply';
import { SoundManager } from '#core/sound/SoundManager';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { SettingPanelUI } from '#ui/selfInfo/SettingPanelUI';

const LOUDEST = 100;

/** The settings: volumes and switches. Each is stored by the service that uses it. */
export class Settingpanel extends viewOf(SettingPanelUI) {
  override sideClose = true;

  override addEventListeners(): void {
    this.slideMusic.on(Events.CHANGE, this, this.onMusicChange);
    this.slideSound.on(Events.CHANGE, this, this.onSoundChange);
    this.onClick(this.clip_notice, this.onNoticeChange);
    this.onClick(this.clipHidePlayer, this.changeHidePlayerState);
    this.onClick(this.clipLimitChat, this.onStrangerChat);
  }

  override initOver(): void {
    // The service keeps a volume as a fraction, while the slider counts up to LOUDEST: 0.456 is
    // shown as 46, and onMusicChange would store 46 as 0.46.
    this.slideMusic.value = Math.round(SoundManager.instance.musicVol * LOUDEST);
    this.slideSound.value = Math.round(SoundManager.instance.soundVol * LOUDEST);
    this.showSwitches();
  }

  private showSwitches(): void {
    this.clip_notice.index = Number(GlobalConfig.allowNotice);
    this.clipHidePlayer.index = Number(PeopleManager.showPlayerFlag);
    this.clipLimitChat.index = Number(GlobalConfig.isAllowStrangerChat);
  }

  private onMusicChange(): void {
    SoundManager.instance.musicVol = this.slideMusic.value / LOUDEST;
  }

  private onSoundChange(): void {
    SoundManager.instance.soundVol = this.slideSound.value / LOUDEST;
  }

  private onNoticeChange(): void {
    GlobalConfig.allowNotice = !GlobalConfig.allowNotice;
    this.showSwitches();
  }

  private changeHidePlayerState(): void {
    PeopleManager.showPlayerFlag = !PeopleManager.showPlayerFlag;
    this.showSwitches();
  }

  private async onStrangerChat(): Promise<void> {
    const allowed = !GlobalConfig.isAllowStrangerChat;
    const request = new pb.cs_receive_private_chat_info({ flag: Number(allowed) });
    // The flag is stored after the reply. If the request fails, the lines below do not run, so the
    // flag and its clip keep the old choice.
    await askWithRetry(request);
    GlobalConfig.isAllowStrangerChat = allowed;
    this.showSwitches();
  }
}
