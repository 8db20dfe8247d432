import type { NativeBridge } from './NativeApp';

/** Calls functions of the Android app. Does nothing on iOS or in a browser. Not in use: `NativeMgr` calls all apps. */
export class BridgeMgr {
  private static instance?: BridgeMgr;
  private readonly os = window.shell?.os;
  private readonly bridge?: NativeBridge;

  static get ins(): BridgeMgr {
    BridgeMgr.instance ??= new BridgeMgr();
    return BridgeMgr.instance;
  }

  private constructor() {
    this.bridge = window.shell?.bridge(this.os === 'ios' ? 'GameUtil' : 'utils.GameUtil');
  }

  callNativeFunc(name: string, param: unknown): string | number | undefined {
    return this.os === 'android' ? this.bridge?.call(name, param) : undefined;
  }
}
