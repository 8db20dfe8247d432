/** The glow behind everything that can be picked. */
export class MapPickAnimate {
  static async loadBgAnimate(): Promise<void> {}
}
