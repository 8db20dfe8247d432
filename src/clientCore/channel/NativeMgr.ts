import { Native } from '#core/native/Native';
import type { Frame } from '#core/native/Shell';
import { Md5Util } from '#core/util/Md5Util';

/** What an answer of the app is when it went wrong. */
interface Failure {
  errorCode: string | number;
}

export interface ChannelUser {
  sdkUserID: string;
  userID: number | string;
  token: string;
  channelID: number | string;
}

const PHONES = { android: 2, ios: 3 };

/** Everything that the phone app does for the game. In a browser most of it does nothing. */
export class NativeMgr {
  private static _instance?: NativeMgr;
  private readonly native = new Native();

  static get instance(): NativeMgr {
    NativeMgr._instance ??= new NativeMgr();
    return NativeMgr._instance;
  }

  // ---- the app and the phone

  /** 1 a browser, 2 Android, 3 iOS */
  get phoneOS(): number {
    return window.shell ? PHONES[window.shell.os] : 1;
  }

  getAppName(): string | undefined {
    return this.native.callFun('getPackName') as string | undefined;
  }

  /** An answer that is an error counts as no version. */
  getAppVersion(): string {
    if (!window.shell) return 'web';
    const version = String(this.native.callFun('getAppVersion') ?? '');
    return version.includes('java.lang') ? '' : version;
  }

  /** A number for this device that does not give it away. */
  getIMEI(): string {
    const androidId = this.native.callFun('getAndroidId');
    if (androidId) return Md5Util.encrypt(String(androidId));
    const mac = this.native.callFun('getMac');
    return mac ? Md5Util.encrypt(String(mac).replaceAll(':', '')) : '';
  }

  /** Tells of the phone's back key. */
  listenExit(onBack: () => void): void {
    if (window.shell) window.shell.onBack = onBack;
  }

  /** Shows a web page over the game, the whole of it where no part is named. */
  openUrl(address: string, frame?: Frame, canClose = true): void {
    window.shell?.openUrl?.(address, frame, canClose);
  }

  /** Has the app put the files of an archive over its own. */
  updateByZip(
    url: string,
    _onStart: (() => void) | null,
    onComplete: (result: 'success' | 'fail') => void,
    onProgress: (percent: number) => void,
  ): void {
    let result: 'success' | 'fail' = 'success';
    window.shell?.updateByZip?.(
      url,
      (state, value) => {
        if (state === 'downloading') onProgress(Number(value));
        else if (state === 'downloadError') onComplete('fail');
        else if (state !== 'downloadOK') console.log(state, value);
        if (state === 'updateError') result = 'fail';
      },
      (file) => {
        if (window.shell?.os === 'android') this.native.callFun('deleteFile', file);
        onComplete(result);
      },
    );
  }

  // ---- the channel's own login and payment

  getLogicChannel(): number {
    return Number(this.native.callFun('getLogicChannel') ?? 0);
  }

  login(handler: (answer: ChannelUser | Failure) => void): void {
    this.native.dispathChannel('login', undefined, handler);
  }

  logout(): void {
    this.native.callFun('logout');
  }

  exit(): void {
    this.native.callFun('exit');
  }

  pay(order: object, handler: (answer: { code?: number | string }) => void): void {
    this.native.dispathChannel('pay', order, handler);
  }

  report(role: object): void {
    this.native.dispathChannel('report', role);
  }

  queryAntiAddiction(handler: (answer: { status?: number; age?: number | string }) => void): void {
    this.native.dispathChannel('queryAntiAddiction', undefined, handler);
  }

  // ---- purchases in the iOS app, which tells how they end by events

  initIAP(): void {
    this.native.dispathChannel('initIAP:', '5');
  }

  requestAllProductInfo(ids: readonly string[]): void {
    this.native.dispathChannel('requestAllProductInfo:', { ids });
  }

  buyProduct(id: string): void {
    this.native.dispathChannel('pay:', { product_id: id, amount: 1 });
  }

  finishTransation(transId: string): void {
    this.native.dispathChannel('finishTransation:', { transId });
  }
}
