import { effects, music, SoundChannel } from '#engine/sound';
import { storage } from '#engine/storage';
import { getSoundUrl } from '../res/pathConfig';

/**
 * Minimum time in milliseconds between two starts of the same button sound. If the sound is played again sooner, it is
 * skipped, because both together would be too loud.
 */
const MIN_INTERVAL = 30;
/** Limit on the random change of a sound's speed, as a fraction. With it, repeated sounds do not all sound the same. */
const SPEED_VARIATION = 0.03;
/** The sounds that most buttons play. They are loaded early, so that the first tap is heard without delay. */
const BUTTON_SOUNDS = ['sure', 'normal'];

/** Plays music and all other sounds, at the volumes that the player has chosen. */
export class SoundManager {
  static readonly instance = new SoundManager();
  private channel?: SoundChannel;
  /** Path of the music that was requested last, even if it does not play now. */
  private path = '';
  /** How many times this music plays. 0 stands for endless repetition. */
  private loops = 0;
  /** When `playBtnSound` last played each sound, by name. */
  private readonly lastStarts = new Map<string, number>();

  /**
   * Restores the player's volumes. Also starts the music again if the browser has stopped it while the game was in
   * the background.
   */
  initByLocalCache(): void {
    this.musicVol = storedVolume('musicVol');
    this.soundVol = storedVolume('soundVol');
    for (const name of BUTTON_SOUNDS) void effects.get(getSoundUrl(name), music.priority);
    window.addEventListener('focus', () => {
      if (this.path && !this.currBgm()) this.playBgm(this.path, this.loops === 0);
    });
  }

  get musicVol(): number {
    return music.volume;
  }
  set musicVol(volume: number) {
    storage.setItem('musicVol', volume);
    music.volume = volume;
  }
  get soundVol(): number {
    return effects.volume;
  }
  set soundVol(volume: number) {
    storage.setItem('soundVol', volume);
    effects.volume = volume;
  }

  get bgmMute(): boolean {
    return music.muted;
  }
  set bgmMute(muted: boolean) {
    music.muted = muted;
  }
  get soundMute(): boolean {
    return effects.muted;
  }
  set soundMute(muted: boolean) {
    effects.muted = muted;
  }

  /**
   * Replaces the current music. If the same music is already playing in a loop, it goes on, for example in a friend's
   * home.
   */
  playBgm(path: string, loop = true): void {
    if (loop && this.loops === 0 && path === this.currBgm()) {
      this.resumeBgm();
      return;
    }
    this.path = path;
    this.loops = loop ? 0 : 1;
    this.channel?.stop();
    this.channel = new SoundChannel(path, music, this.loops);
  }

  /** Loads music that will soon be needed. On a phone, it takes some seconds until a piece can play. */
  prepareBgm(path: string): void {
    void music.get(path);
  }

  pauseBgm(): void {
    this.channel?.pause();
  }

  resumeBgm(): void {
    if (!this.channel) return;
    this.channel.loops = this.loops;
    this.channel.resume();
  }

  /** Path of the music that is playing or paused. */
  currBgm(): string | undefined {
    return this.channel?.stopped ? undefined : this.channel?.url;
  }

  /**
   * Returns the sound's channel at once, while the file may still be loading. With `loops` 0, the sound repeats
   * endlessly.
   */
  playSound(path: string, loops = 1, rate = 1): SoundChannel {
    return new SoundChannel(path, effects, loops, rate);
  }

  async playSoundAwait(path: string, loops = 1): Promise<void> {
    await this.playSound(path, loops).end;
  }

  playBattleSound(path: string, rate: number): SoundChannel {
    return this.playSound(path, 1, rate);
  }

  playBtnSound(name: string): void {
    const now = performance.now();
    if (now - (this.lastStarts.get(name) ?? Number.NEGATIVE_INFINITY) < MIN_INTERVAL) return;
    this.lastStarts.set(name, now);
    this.playSound(getSoundUrl(name), 1, 1 + SPEED_VARIATION * (2 * Math.random() - 1));
  }
}

function storedVolume(key: string): number {
  const volume = Number.parseFloat(storage.getItem(key) ?? '');
  return Number.isNaN(volume) ? 1 : volume;
}
