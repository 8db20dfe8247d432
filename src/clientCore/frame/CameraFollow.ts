/** A camera that follows somebody by itself. The map's own does all that is needed, so this one rests. */
export class CameraFollow {
  static readonly FOLLOW_COMPLETE = 'FOLLOW_COMPLETE';

  static setUp(): void {}

  static followSteadSpeed(): void {}

  static followFixedTime(): void {}

  static followTarget(): void {}
}
