/*
 * Keeps four battle settings in memory and mirrors them to `storage` under keys such as
 * `battle.speed`. Getters read `values`; each setter goes through `saveSetting`, which merges the
 * change, writes all four and sends `EV_SETTING_CHANGE`. `init` reads the storage afresh whenever
 * a battle starts or restarts.
 */
import { EventManager } from '#core/event/EventManager';
import { storage } from '#engine/storage';
import { BattleEvent } from './BattleEvent';

export const AutoMode = { AutoAttack: 0, AutoSkill: 1, AutoNone: 2 } as const;
export const SpeedMode = { Speed1: 0, Speed2: 1 } as const;
const MusicAndSound = { On: 0, Off: 1 } as const;

function stored(name: string, allowed: Record<string, number>, usual: number): number {
  const text = storage.getItem(`battle.${name}`);
  // It must be `??`, as 0 is a valid value: a stored '0' for `auto` gives `AutoAttack`, where `||`
  // would give `AutoNone`. Missing or unknown text, such as '7', gives `usual`.
  return Object.values(allowed).find((value) => String(value) === text) ?? usual;
}

const load = () => ({
  auto: stored('auto', AutoMode, AutoMode.AutoNone),
  speed: stored('speed', SpeedMode, SpeedMode.Speed1),
  music: stored('music', MusicAndSound, MusicAndSound.On),
  sound: stored('sound', MusicAndSound, MusicAndSound.On),
});

/**
 * On is stored as 0, so a boolean must not be saved directly.
 */
const switched = (isOn: boolean) => (isOn ? MusicAndSound.On : MusicAndSound.Off);

/** The player's settings on this device. Only the speed changes how a battle plays. */
export class BattleSetting {
  private static values = load();

  static init(): void {
    BattleSetting.saveSetting(load());
  }

  static get auto(): number {
    return BattleSetting.values.auto;
  }
  static set auto(auto: number) {
    BattleSetting.saveSetting({ auto });
  }

  static get speed(): number {
    return BattleSetting.values.speed;
  }
  static set speed(speed: number) {
    BattleSetting.saveSetting({ speed });
  }

  static get music(): boolean {
    return BattleSetting.values.music === MusicAndSound.On;
  }
  static set music(isOn: boolean) {
    BattleSetting.saveSetting({ music: switched(isOn) });
  }

  static get sound(): boolean {
    return BattleSetting.values.sound === MusicAndSound.On;
  }
  static set sound(isOn: boolean) {
    BattleSetting.saveSetting({ sound: switched(isOn) });
  }

  /** The factor by which animations are faster than normal. */
  static get rate(): number {
    return BattleSetting.speed === SpeedMode.Speed1 ? 1 : 2;
  }

  private static saveSetting(changed: Partial<ReturnType<typeof load>>): void {
    Object.assign(BattleSetting.values, changed);
    for (const [name, value] of Object.entries(BattleSetting.values))
      storage.setItem(`battle.${name}`, value);
    // Sent even if no value differs, so listeners must bear repeated calls.
    EventManager.event(BattleEvent.EV_SETTING_CHANGE);
  }
}
