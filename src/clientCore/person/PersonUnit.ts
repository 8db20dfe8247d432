/** A person on a map. */
export class PersonUnit {
  x = 0;
  y = 0;

  pos(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  reversal(_facesRight: boolean): void {}

  flyAcceleration(): void {}

  flySlowDown(): void {}

  creFlowerPet(_type: number, _level: number, _x: number, _y: number): void {}

  showFlowerPet(_isShown: boolean): void {}
}
