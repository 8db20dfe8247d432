/** The values of a fighter, according to the actions shown so far. */
export abstract class Fighter {
  shield = 0;
  /**
   * Whether the fighter dies by the current action, as decided by the server. If not, it always keeps at least one hit
   * point.
   */
  dieSign = false;
  private _hp: number;
  private _maxHp: number;
  private _anger: number;

  constructor(
    blood: number,
    anger: number,
    protected readonly maxAnger: number,
  ) {
    this._hp = this._maxHp = blood;
    this._anger = Math.min(anger, maxAnger);
  }

  get hp(): number {
    return this._hp;
  }
  /** Sets the hit points directly. For damage, use `lose`, which takes the shield into account. */
  set hp(value: number) {
    if (this._hp === 0) return;
    this._hp = this.dieSign ? 0 : Math.max(1, Math.min(value, this._maxHp));
    this.updateHp();
    if (this._hp === 0) this.die();
  }

  get maxHp(): number {
    return this._maxHp;
  }
  set maxHp(value: number) {
    this._maxHp = value;
    this.updateHp();
  }

  get anger(): number {
    return this._anger;
  }
  set anger(value: number) {
    this._anger = Math.min(value, this.maxAnger);
    this.updateAnger();
  }

  /** Applies damage. The shield absorbs it first. */
  lose(amount: number): void {
    const absorbed = Math.min(this.shield, amount);
    this.shield -= absorbed;
    this.hp -= amount - absorbed;
  }

  checkDie(): boolean {
    return this.dieSign || this._hp === 0;
  }

  protected abstract updateHp(): void;
  protected abstract updateAnger(): void;
  protected abstract die(): void;
}
