import { Native } from '#core/native/Native';
import type { WindowArea } from '#core/native/NativeApp';
import { Md5Util } from '#core/util/Md5Util';

/** The app's reply if a call has failed. */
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

/** Calls functions of the phone app. In a browser, most of them do nothing. */
export class NativeMgr {
  private static _instance?: NativeMgr;
  private readonly native = new Native();

  static get instance(): NativeMgr {
    NativeMgr._instance ??= new NativeMgr();
    return NativeMgr._instance;
  }

  // ---- the app and the phone

  /** 1 is a browser, 2 is Android, 3 is iOS. */
  get phoneOS(): number {
    return window.shell ? PHONES[window.shell.os] : 1;
  }

  getAppName(): string | undefined {
    return this.native.callFun('getPackName') as string | undefined;
  }

  /** Returns the version of the app, or an empty text if the app replies with an error. */
  getAppVersion(): string {
    if (!window.shell) return 'web';
    const version = String(this.native.callFun('getAppVersion') ?? '');
    return version.includes('java.lang') ? '' : version;
  }

  /** Returns a hash that identifies the device without revealing its real id. */
  getIMEI(): string {
    const androidId = this.native.callFun('getAndroidId');
    if (androidId) return Md5Util.encrypt(String(androidId));
    const mac = this.native.callFun('getMac');
    return mac ? Md5Util.encrypt(String(mac).replaceAll(':', '')) : '';
  }

  /** Sets the function that runs when the phone's back key is pressed. */
  listenExit(onBack: () => void): void {
    if (window.shell) window.shell.onBack = onBack;
  }

  /** Shows a web page on top of the game. Without `frame`, it covers the whole game. */
  openUrl(address: string, frame?: WindowArea, canClose = true): void {
    window.shell?.openUrl?.(address, frame, canClose);
  }

  /** Lets the app download an archive and replace its own files with those in it. */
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

  // ---- purchases in the iOS app, which reports their results through events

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
