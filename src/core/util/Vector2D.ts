export class Vector2D {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  /** The angle between two vectors in radians, 0 to π. */
  static angleBetween(a: Vector2D, b: Vector2D): number {
    const cosine = a.clone().normalize().dotProd(b.clone().normalize());
    return Math.acos(Math.min(1, Math.max(-1, cosine)));
  }

  clone(): Vector2D {
    return new Vector2D(this.x, this.y);
  }

  zero(): this {
    return this.set(0, 0);
  }

  isZero(): boolean {
    return this.x === 0 && this.y === 0;
  }

  get length(): number {
    return Math.sqrt(this.lengthSQ);
  }
  set length(value: number) {
    const { angle } = this;
    this.set(Math.cos(angle) * value, Math.sin(angle) * value);
  }

  get lengthSQ(): number {
    return this.x * this.x + this.y * this.y;
  }

  /** Direction of the vector in radians. */
  get angle(): number {
    return Math.atan2(this.y, this.x);
  }
  set angle(value: number) {
    const { length } = this;
    this.set(Math.cos(value) * length, Math.sin(value) * length);
  }

  /** Sets the length to 1. The zero vector becomes (1, 0). */
  normalize(): this {
    const { length } = this;
    return length === 0 ? this.set(1, 0) : this.set(this.x / length, this.y / length);
  }

  /** Extends the vector to this length if it is shorter. */
  min(length: number): this {
    this.length = Math.max(length, this.length);
    return this;
  }

  reverse(): this {
    return this.set(-this.x, -this.y);
  }

  isNormalized(): boolean {
    return this.length === 1;
  }

  dotProd(other: Vector2D): number {
    return this.x * other.x + this.y * other.y;
  }

  get perp(): Vector2D {
    return new Vector2D(-this.y, this.x);
  }

  /** Returns -1 if the other vector points to the left of this one, as seen on the screen, and 1 otherwise. */
  sign(other: Vector2D): -1 | 1 {
    return this.perp.dotProd(other) < 0 ? -1 : 1;
  }

  dist(other: Vector2D): number {
    return Math.sqrt(this.distSQ(other));
  }

  distSQ(other: Vector2D): number {
    return this.subtract(other).lengthSQ;
  }

  add(other: Vector2D): Vector2D {
    return new Vector2D(this.x + other.x, this.y + other.y);
  }

  subtract(other: Vector2D): Vector2D {
    return new Vector2D(this.x - other.x, this.y - other.y);
  }

  multiply(factor: number): Vector2D {
    return new Vector2D(this.x * factor, this.y * factor);
  }

  divide(divisor: number): Vector2D {
    return new Vector2D(this.x / divisor, this.y / divisor);
  }

  equals(other: Vector2D): boolean {
    return this.x === other.x && this.y === other.y;
  }

  toString(): string {
    return `[Vector2D (x: ${this.x} ,y: ${this.y})]`;
  }

  private set(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }
}
