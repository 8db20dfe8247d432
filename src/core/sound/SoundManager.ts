import { effects, music, SoundChannel } from '#engine/sound';
import { storage } from '#engine/storage';
import { getSoundUrl } from '../res/pathConfig';

/** Equal sounds that begin within so many milliseconds are heard as one that is too loud. */
const AT_ONCE = 30;
/** The share by which a sound is now higher and now lower, as no two steps or drops sound alike. */
const VARIETY = 0.03;
/** What most buttons play. It is made ready ahead, so that the first tap is heard at once. */
const OF_BUTTONS = ['sure', 'normal'];

/** Plays the scene's music and all other sounds at the volumes that the player chose. */
export class SoundManager {
  static readonly instance = new SoundManager();
  private channel?: SoundChannel;
  /** The music that the scene wants, whether it plays or not; played 0 times is for ever. */
  private path = '';
  private loops = 0;
  /** When each sound of a button or a chore began last. */
  private readonly begun = new Map<string, number>();

  /** Takes up the player's volumes, and the music again whenever the game comes back to the front. */
  initByLocalCache(): void {
    this.musicVol = storedVolume('musicVol');
    this.soundVol = storedVolume('soundVol');
    for (const name of OF_BUTTONS) void effects.get(getSoundUrl(name), music.priority);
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

  /** Replaces the music that plays. The same loop goes on: a friend's home is no reason to begin again. */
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

  /** Makes music ready that will soon be wanted: a phone needs some seconds to play a piece. */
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

  /** The path of the music that plays or is paused. */
  currBgm(): string | undefined {
    return this.channel?.stopped ? undefined : this.channel?.url;
  }

  /** The sound's channel is there at once. A loop count of 0 is for ever. */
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
    if (now - (this.begun.get(name) ?? Number.NEGATIVE_INFINITY) < AT_ONCE) return;
    this.begun.set(name, now);
    this.playSound(getSoundUrl(name), 1, 1 + VARIETY * (2 * Math.random() - 1));
  }
}

function storedVolume(key: string): number {
  const volume = Number.parseFloat(storage.getItem(key) ?? '');
  return Number.isNaN(volume) ? 1 : volume;
}
