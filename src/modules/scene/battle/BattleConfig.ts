import { storage } from '#engine/storage';

const RATES = [1, 2, 5];
const USUAL_RATE = 2;
const STORED_RATE = 'battle_rate';

/** The player's choices in battles. Only the speed is still there after the page is reloaded. */
export class BattleConfig {
  static rate = USUAL_RATE;
  /** Whether the server casts prayers by itself as soon as they are ready. */
  static autoFight = false;
  static playMusic = true;
  static playSound = true;

  static readRate(): void {
    const stored = storage.getItem(STORED_RATE);
    BattleConfig.rate = RATES.find((rate) => String(rate) === stored) ?? USUAL_RATE;
  }

  static chooseNextRate(): void {
    BattleConfig.rate = RATES[(RATES.indexOf(BattleConfig.rate) + 1) % RATES.length];
    storage.setItem(STORED_RATE, BattleConfig.rate);
  }
}
