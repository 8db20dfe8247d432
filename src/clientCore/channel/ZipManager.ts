import * as alert from '#clientCore/alert/alert';
import { DownloadAlert } from '#clientCore/alert/DownloadAlert';
import { print } from '#core/util/print';
import { storage } from '#engine/storage';
import { NativeMgr } from './NativeMgr';

const FIRST_VERSION = 1000;

/** Updates the files of the phone app with numbered archives, one after the other. Not in use yet. */
export class ZipManager {
  static readonly DOWNLOAD_PATH: string = import.meta.env.VITE_DOWNLOAD_PATH ?? '/downloadZips/';
  /** Storage key of the version up to which all archives are installed. */
  static readonly ZIP_VERSION = 'ZIP_VERSION';
  /** Storage key of the version that the player has refused. The next version is offered again. */
  static readonly ZIP_REFUSED = 'ZIP_REFUSED';
  /** Number of retries for an archive. */
  static readonly TIMES = 3;

  static readonly ins = new ZipManager();
  private version = 0;
  private total = 0;
  private current = 0;
  private currentTimes = 0;

  /** Checks for a new version, and asks the player whether to install it. */
  async setup(): Promise<void> {
    if (window.shell?.os !== 'android') return;
    this.version = await this.getVersion(`${ZipManager.DOWNLOAD_PATH}version.txt?t=${Date.now()}`);
    print('version is', this.version);
    const { installed } = this;
    if (!(installed < this.version) || storage.getItem(ZipManager.ZIP_REFUSED) === String(this.version))
      return;
    this.total = this.version - installed;
    this.current = 0;
    this.currentTimes = 0;
    const size = await this.getSize();
    if (!(size > 0)) return;
    const update = () => {
      DownloadAlert.ins.show(this.progress);
      this.download(installed + 1);
    };
    const refuse = () => storage.setItem(ZipManager.ZIP_REFUSED, this.version);
    alert.showSmall(
      `发现新版本资源(${size}MB),建议在wifi下进行更新。也可以直接进入游戏，更新资源将在游戏进行中自动下载。`,
      { needClose: false, clickMaskClose: false, callBack: { funArr: [update, refuse] } },
    );
  }

  /** Installs an archive, and then the later ones. */
  download(archive: number): void {
    const url = `${ZipManager.DOWNLOAD_PATH}${archive}.zip`;
    print('start download', url);
    NativeMgr.instance.updateByZip(
      url,
      null,
      (result) => (result === 'success' ? this.onApplied(archive) : this.onFailed(archive)),
      (percent) => DownloadAlert.ins.update(this.progress, percent),
    );
  }

  async getVersion(url: string): Promise<number> {
    const response = await fetch(url).catch(() => null);
    return response?.ok ? Number.parseInt(await response.text(), 10) : Number.NaN;
  }

  /** Returns the size of all archives of this update in megabytes, or NaN if it is unknown. */
  async getSize(): Promise<number> {
    const response = await fetch(`${ZipManager.DOWNLOAD_PATH}size.json?t=${Date.now()}`).catch(() => null);
    const sizes: Record<string, number | string> = response?.ok ? await response.json() : {};
    const archives = Array.from({ length: this.total }, (_, index) => this.version - index);
    return archives.reduce((sum, archive) => sum + Number(sizes[archive]), 0);
  }

  private get installed(): number {
    return Number.parseInt(storage.getItem(ZipManager.ZIP_VERSION) ?? '', 10) || FIRST_VERSION;
  }

  private get progress(): string {
    return `${this.current}/${this.total}`;
  }

  private onApplied(archive: number): void {
    this.currentTimes = 0;
    this.current++;
    storage.setItem(ZipManager.ZIP_VERSION, archive);
    if (this.current === this.total) {
      print('update finish');
      DownloadAlert.ins.close();
    } else {
      DownloadAlert.ins.update(this.progress, 0);
      this.download(archive + 1);
    }
  }

  /**
   * Tries an archive again. After the last attempt, the update stops until the next start, because later archives need
   * this one.
   */
  private onFailed(archive: number): void {
    if (this.currentTimes < ZipManager.TIMES) {
      this.currentTimes++;
      print('download fail try again', this.currentTimes);
      this.download(archive);
      return;
    }
    DownloadAlert.ins.close();
    alert.showFWords('更新没有完成，下次启动时会接着更新。');
  }
}
