import * as alert from '#clientCore/alert/alert';
import { ChannelConfig, LAST_ACCOUNT } from '#clientCore/channel/ChannelConfig';
import { ChannelControl } from '#clientCore/channel/ChannelControl';
import { ChannelEnum } from '#clientCore/channel/ChannelEnum';
import { enterServer } from '#clientCore/channel/enterServer';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { secureStorage } from '#clientCore/channel/secureStorage';
import { showVersion } from '#clientCore/channel/showVersion';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { SoundManager } from '#core/sound/SoundManager';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { loadLater } from '#engine/loader';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { storage } from '#engine/storage';
import { Tween } from '#engine/Tween';
import { inputField } from '#engine/text/inputField';
import { pb } from '#pb';
import { ServerStatus } from '#rules/serverStatus';
import { LoginModuleUI } from '#ui/login2/LoginModuleUI';
import { dueNotices } from './notices';
import { AccountPanel } from './panel/AccountPanel';
import { NoticePanel } from './panel/NoticePanel';
import { RegisterPanel } from './panel/RegisterPanel';
import { ServerPanel } from './panel/ServerPanel';
import { serverNameOf } from './serverName';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** The second value is the password, or the age that a developer enters. */
    [globalEvent.SYN_ACCOUNT]: [account: number, passwordOrAge: string | number];
  }
}

declare global {
  interface Window {
    /** Only Chromium has it, and only on pages with HTTPS or from this machine. */
    PasswordCredential?: new (data: {
      id: string;
      password: string;
    }) => Credential;
  }
}

/** The boxes of this screen, of which one is shown at a time. */
const ViewType = { NONE: 0, INSTERIOR: 1, LOADING: 2, START: 3, SIGNIN: 4, SERVER_LIST: 5 } as const;
type ViewType = (typeof ViewType)[keyof typeof ViewType];

const BAR = { width: 1083, duration: 300 };
const SKY = 'unpack/login2/login.sk';
const PASSWORD = 'vlPasswd';
const MAINTENANCE = '服务器正在维护中哦^_^';
/** The storage key for the server that an account entered last on this device. */
const lastServerOf = (uid: number) => `lastServer.${uid}`;

/** The first screen of the game. All others need a server that has accepted the player. */
export class LoginModule extends viewOf(LoginModuleUI) {
  private _srvs?: pb.onlineInfo[];
  private _selectSrv?: pb.onlineInfo;
  private _nowLogining = false;
  /** Whether the player has signed in to an account. They may still have to choose a game server. */
  private _loggedIn = false;
  /** The address of the game server to which the connection was opened early. */
  private gateway?: string;
  private _noticePanel?: NoticePanel;
  private _registerPanel?: RegisterPanel;
  private _accountPanel?: AccountPanel;
  private _srvPanel?: ServerPanel;

  /** Loads the files of this screen that `ModuleManager` does not know. */
  static loadAhead(): Promise<unknown> {
    void loadLater(loadDialogPictures);
    return Promise.all([
      ...(['serverName', 'serverMaintenance', 'noticeBoard'] as const).map((table) => xls.load(table)),
      res.load([SKY, `${SKY}.png`]),
    ]);
  }

  override init(data?: unknown): void {
    super.init(data);
    this.addPreLoad(LoginModule.loadAhead());
    this.addPreLoad(this.ani.load(SKY));
    SoundManager.instance.playBgm(pathConfig.getBgmUrl('login'));
  }

  override addEventListeners(): void {
    this.onEvent(globalEvent.BEAN_LOAD_PRO, this.updateBar);
    this.onEvent(globalEvent.LINK_GETWAY, this.onLinkGetway);
    this.onEvent(globalEvent.SIGIIN_SUCCESS, this.showAccount);
    this.onEvent(globalEvent.SELECT_ONE_SERVER, this.updateCurSrv);
    this.boxStart.on(Events.CLICK, this, this.showLogin);
    this.boxServer.on(Events.CLICK, this, this.onGameLogin);
    this.onClick(this.btnRegister, this.onRegister);
    this.onClick(this.btnLogin, this.onLogin);
    this.inputZh.on(Events.ENTER, this, () => (this.inputPw.focus = true));
    this.inputPw.on(Events.ENTER, this, this.onLogin);
    this.onClick(this.btnInLogin, this.onInLogin);
    this.onClick(this.imgServer, this.onShowSrv);
    this.onClick(this.btnNotice, this.showNotice);
  }

  override fitStage(): void {
    // The layer begins at the left edge of the design. Begin further left, so that this screen also fills a wider
    // stage.
    this.size(stage.width, stage.height).x = -LayerManager.OFFSET;
  }

  override initOver(): void {
    EventManager.event(globalEvent.LOGIN_OPEN_SUC);
    this.updateView(ViewType.LOADING);
    this.inputZh.text = storage.getItem(LAST_ACCOUNT) ?? this.inputZh.text;
    this.inputPw.text = rememberedPassword() ?? this.inputPw.text;
    this.inputInZh.text = storage.getItem('uid') ?? this.inputInZh.text;
  }

  override popupOver(): void {
    if (dueNotices().length > 0) void this.announceNotices();
    void showVersion(this.txVersion);
  }

  protected override closeOver(): void {
    for (const panel of [this._noticePanel, this._registerPanel, this._accountPanel, this._srvPanel])
      if (panel?.displayed) DialogMgr.ins.close(panel, false);
  }

  private updateView(state: ViewType): void {
    const boxes = [
      [this.boxInsterior, ViewType.INSTERIOR],
      [this.boxLoad, ViewType.LOADING],
      [this.boxStart, ViewType.START],
      [this.boxSign, ViewType.SIGNIN],
      [this.boxServer, ViewType.SERVER_LIST],
    ] as const;
    for (const [box, shownAt] of boxes) box.visible = state === shownAt;
  }

  private updateBar(tip: string, percentage: number): void {
    this.txTip.text = GlobalConfig.isIosTest ? '正在进入游戏，请稍后。。。' : tip;
    this.txPro.text = `${Math.round(percentage)}%`;
    const width = (percentage / 100) * BAR.width;
    Tween.to<Sprite>(this.imgPro, { width }, BAR.duration, undefined, () => {
      EventManager.event(globalEvent.BEAN_LOAD_PRO_SUC);
      if (percentage >= 100) void this.showStart();
    });
  }

  /** Shows the start button when the pictures of dialogs have loaded, so that the notices open first. */
  private async showStart(): Promise<void> {
    await loadDialogPictures();
    // Players from the publisher's website are already signed in, and may have left this step.
    if (this.boxLoad.visible) this.updateView(ViewType.START);
  }

  // ---- notices and accounts

  private async announceNotices(): Promise<void> {
    await loadDialogPictures();
    if (!this.closed) this.showNotice();
  }

  private showNotice(): void {
    if (GlobalConfig.isIosTest) return;
    this._noticePanel ??= new NoticePanel();
    void DialogMgr.ins.open(this._noticePanel);
  }

  private onRegister(): void {
    this._registerPanel ??= new RegisterPanel();
    this._registerPanel.show();
  }

  private showAccount(account: number, password: string): void {
    this._accountPanel ??= new AccountPanel();
    this._accountPanel.show(account, password);
    this.inputZh.text = account;
    this.inputPw.text = password;
    offerToSave(String(account), password);
  }

  // ---- signing in

  /**
   * Handles taps on the start box. If the player has already signed in, a tap on `btnChange` signs out, so that they
   * can change the account. Any other tap loads the servers again.
   */
  private showLogin({ target }: SpriteEvent): void {
    if (this._loggedIn && target.isWithin(this.btnChange)) ChannelControl.ins.logout();
    else if (this._loggedIn) void this.onLinkGetway();
    else if (ChannelConfig.channelId === ChannelEnum.INTERIOR) this.updateView(ViewType.INSTERIOR);
    else if (isMakersOwn()) this.showSignIn();
    else ChannelControl.ins.login();
  }

  private showSignIn(): void {
    this.updateView(ViewType.SIGNIN);
    inputField.makeSignInForm(this.inputZh, this.inputPw);
  }

  private onLogin(): void {
    const { text: account } = this.inputZh;
    const { text: password } = this.inputPw;
    if (!account) {
      alert.showFWords('账号不能为空~');
      return;
    }
    if (isMakersOwn()) {
      storage.setItem(LAST_ACCOUNT, account);
      secureStorage.setItem(PASSWORD, password);
    }
    EventManager.event(globalEvent.SYN_ACCOUNT, [Number(account), password]);
    // `onLinkGetway` handles a failure.
    void this.connectEarly().catch(() => {});
  }

  private async connectEarly(): Promise<void> {
    this.gateway = await ChannelControl.ins.pickGetway();
    ServerManager.connectEarly(this.gateway);
  }

  private onInLogin(): void {
    const { text: account } = this.inputInZh;
    if (!account) {
      alert.showFWords('账号不能为空~');
      return;
    }
    if (ChannelConfig.channelId !== ChannelEnum.INTERIOR) return;
    storage.setItem('uid', account);
    EventManager.event(globalEvent.SYN_ACCOUNT, [Number(account), Number(this.inputAge.text)]);
    this.destroy();
  }

  // ---- choosing a server

  private async onLinkGetway(): Promise<void> {
    this._loggedIn = true;
    // The browser now offers to save the password.
    this.boxSign.removeSelf();
    LocalInfo.uid = GlobalConfig.uid;
    this.updateView(ViewType.NONE);
    LoadingManager.showSmall();
    try {
      const gateway = this.gateway ?? (await ChannelControl.ins.pickGetway());
      this.gateway = undefined;
      await ServerManager.connect(gateway, LocalInfo.uid);
      await this.getSrvList();
    } catch {
      this.tellSrvErr();
    } finally {
      void LoadingManager.hideSmall(true);
    }
  }

  private async getSrvList(): Promise<void> {
    const request = new pb.cs_gateway_get_online_list({ account: this.inputZh.text });
    this._srvs = (await net.sendAndWait(request)).onlines;
    this.updateView(ViewType.SERVER_LIST);
    this.updateCurSrv(this.getFreeSrv(this._srvs));
  }

  /** Shows that no server is available. A tap on the screen then tries again. */
  private tellSrvErr(): void {
    this.updateView(ViewType.START);
    if (!GlobalConfig.isApp) alert.showSmall(MAINTENANCE, { btnType: alert.Btn_Type.ONLY_SURE });
    else if (this._noticePanel?.displayed) this._noticePanel.closeHandler = () => this.showTSrvErr();
    else this.showTSrvErr();
  }

  private showTSrvErr(): void {
    if (this._srvs) return;
    alert.showSmall(xls.get('serverMaintenance').get(1)?.descInfo ?? MAINTENANCE, {
      btnType: alert.Btn_Type.ONLY_SURE,
      clickMaskClose: false,
      needClose: false,
    });
  }

  /**
   * Returns the server to suggest: the last one that the account has entered on this device. If there is none, chooses
   * a server with room by the account's number, so that every device suggests the same one. If no server has room,
   * returns the first by status.
   */
  private getFreeSrv(servers: pb.onlineInfo[]): pb.onlineInfo | undefined {
    const { uid } = LocalInfo;
    const last = Number(storage.getItem(lastServerOf(uid)));
    const free = servers.filter(
      ({ status }) => status === ServerStatus.IDLE || status === ServerStatus.RECOMMENDED,
    );
    return servers.find(({ id }) => id === last) ?? free[uid % free.length] ?? this.getSuitableSrv(servers);
  }

  private getSuitableSrv(servers: pb.onlineInfo[]): pb.onlineInfo | undefined {
    return servers.sort((a, b) => a.status - b.status)[0];
  }

  private updateCurSrv(server?: pb.onlineInfo): void {
    this._selectSrv = server;
    this.txStatus.visible = server?.status === ServerStatus.FULL;
    this.txSrvName.text = server ? serverNameOf(server.id) : ' ';
  }

  private onShowSrv(): void {
    this._srvPanel ??= new ServerPanel();
    this._srvPanel.show(this._srvs ?? [], this._selectSrv);
  }

  // ---- entering it

  private async onGameLogin({ target }: SpriteEvent): Promise<void> {
    if (this._nowLogining || target.isWithin(this.imgServer)) return;
    const server = this._selectSrv;
    if (!server) alert.showFWords('服务器维护中~');
    else if (server.status === ServerStatus.FULL) alert.showFWords('服务器已经爆满啦QaQ');
    else {
      this._nowLogining = true;
      await this.enter(server).catch(() => this.loginFail('login失败'));
      this._nowLogining = false;
    }
  }

  private async enter(server: pb.onlineInfo): Promise<void> {
    if (ChannelConfig.age === 0) {
      LoadingManager.showSmall('第二次实名认证查询...');
      await ChannelControl.ins.queryAntiAddiction();
      void LoadingManager.hideSmall(true);
    }
    const account = String(ChannelConfig.channelUserID);
    const reply = await enterServer(server, account, serverNameOf(server.id));
    if (!reply) return;
    storage.setItem(lastServerOf(LocalInfo.uid), server.id);
    this.loginSuc(reply);
  }

  private loginSuc(reply: pb.sc_gateway_enter_server): void {
    this.destroy();
    LocalInfo.setUserCreate(reply);
    EventManager.event(globalEvent.ENTER_GEME_SUC);
    EventManager.event('LOGIN_SUCCESS');
  }

  private loginFail(text: string): void {
    alert.showFWords(text);
  }
}

const loadDialogPictures = () =>
  Promise.all([
    alert.loadPictures(),
    res.load(['atlas/login2/panel/notice.atlas', 'atlas/selectServer.atlas']),
  ]);

/** Whether the player signs in with the game maker's own accounts, not those of another channel. */
function isMakersOwn(): boolean {
  const { channelId } = ChannelConfig;
  return channelId === ChannelEnum.VELMORA || channelId === ChannelEnum.IOS;
}

/**
 * Makes Chromium offer to save the password of a new account. By itself, it only does so after the player has typed the
 * password into the sign-in form.
 */
function offerToSave(id: string, password: string): void {
  const { PasswordCredential } = window;
  if (PasswordCredential)
    navigator.credentials.store(new PasswordCredential({ id, password })).catch(() => {});
}

/**
 * Returns the remembered password. An earlier version stored it where every page of this address can read it. If it is
 * still there, this moves it to the secure storage.
 */
function rememberedPassword(): string | null {
  const readable = storage.getItem(PASSWORD);
  if (readable === null) return secureStorage.getItem(PASSWORD);
  secureStorage.setItem(PASSWORD, readable);
  storage.removeItem(PASSWORD);
  return readable;
}
