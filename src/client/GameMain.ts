/*
 * Takes the client from an empty page to the running game. The constructor starts one chain of
 * awaited steps: stage and first files, channel data, a version check, the login, the start-up
 * steps from `appBeans`, and the entry into the game. With `auto` in the address, a single sign-in
 * step replaces the whole login. Downloads started without `await` run beside this chain, so that
 * later steps wait less. Where the login waits for a global event, it subscribes before the action
 * that leads to the event.
 */
import * as alert from '#clientCore/alert/alert';
import { showAllowedCharacters } from '#clientCore/alert/showAllowedCharacters';
import { Milestone } from '#clientCore/channel/Channel';
import { ChannelConfig } from '#clientCore/channel/ChannelConfig';
import { ChannelControl } from '#clientCore/channel/ChannelControl';
import { ChannelEnum } from '#clientCore/channel/ChannelEnum';
import { ChannelInfo } from '#clientCore/channel/ChannelInfo';
import { setAge } from '#clientCore/channel/channelReports';
import { NativeMgr } from '#clientCore/channel/NativeMgr';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SystemInfoManageer } from '#clientCore/debug/SystemInfoManageer';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { setUpFrame } from '#clientCore/frame/setUpFrame';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { GameConfig } from '#core/base/GameConfig';
import { registerComponents } from '#core/component/registerComponents';
import { EventManager, type GlobalEventName } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as res from '#core/res/res';
import { SoundManager } from '#core/sound/SoundManager';
import * as xls from '#core/xls/xls';
import { keepConnectionFree, pauseOffScreenDownloads } from '#engine/download';
import { stage } from '#engine/stage';
import { loadFonts, loadStartFonts } from '#engine/text/fonts';
import { inputField } from '#engine/text/inputField';
import { watchLateFonts } from '#engine/text/lateFonts';
import type { Login } from '#proto/services';
import { appBeansAfterLogin, appBeansBeforeLogin } from './appBeans';
import { GameEngine } from './GameEngine';
import { initAppBean } from './initAppBean';
import { loadAfterLogin, loadDuringLogin, sendAhead } from './loadAhead';
import { CONFIG, loadFirstFiles } from './loadFirstFiles';
import { retryUntilDone } from './retryUntilDone';
import { signInAs } from './signInAs';
import { removeSplash } from './splash';

/**
 * Makes the event that `waitLoginComplete` waits for known to the typed event manager. The empty
 * tuple means that it carries no arguments.
 */
declare module '#core/event/EventManager' {
  interface GlobalEvents {
    LOGIN_SUCCESS: [];
  }
}

/**
 * Must equal the version that the phone app reports, character for character. An app with a newer
 * version is turned away too.
 */
const APP_VERSION = '3.3.1';
const WEB_SITE: string = import.meta.env.VITE_WEB_SITE ?? '/';
/** Assumed age of players whose channel does not check real names. */
const UNCHECKED_AGE = 36;

/** Starts the client: loads the first files, logs the player in, and enters the game. Runs once per page load. */
export class GameMain {
  /**
   * Query parameters of the page. `auto` counts by its presence alone, and `uid` is read only
   * together with it.
   */
  private readonly address = new URL(location.href).searchParams;

  constructor() {
    void this.init();
  }

  private async init(): Promise<void> {
    // This and `net.retryAll` stay on during the whole start, until `enterGame` turns both off.
    pauseOffScreenDownloads(true);
    net.retryAll(true);
    loadFirstFiles();
    // With `auto`, no login screen will open, so the files for the time after the login come
    // first. Otherwise the login module gets a head start. `allSettled` swallows a failure here,
    // because `waitOpenLogin` opens the module with retries.
    if (this.address.has('auto')) loadAfterLogin();
    else void Promise.allSettled(ModuleManager.loadModule('login2.LoginModule'));
    await Promise.all([stage.start(document.body), loadStartFonts()]);
    watchLateFonts();
    this.patch();
    await this.initLoading();
    // Looks up the package name in the `channelInfo` table, so it must follow `initLoading`.
    this.injectChannelInfo();
    if (!this.checkAppVerOk()) {
      await this.showTestHasEnded();
      return;
    }
    if (this.address.has('auto')) {
      removeSplash();
      // Stands between the two lists, because the steps after it need a player who is signed in.
      const signIn = signInAs(Number(this.address.get('uid')));
      await initAppBean([...appBeansBeforeLogin, signIn, ...appBeansAfterLogin], true);
    } else {
      await this.logIn();
      // Cannot move before `logIn`: `GameStartAppBean`, for example, puts the player's uid into
      // its request.
      sendAhead();
      await initAppBean(appBeansAfterLogin, true);
    }
    this.enterGame();
    GameEngine.start();
  }

  private patch(): void {
    registerComponents();
    SoundManager.instance.initByLocalCache();
    inputField.onRefusal = showAllowedCharacters;
    NativeMgr.instance.listenExit(() => ChannelControl.ins.exitGame());
  }

  /**
   * Loads everything in parallel and continues when all of it is there. The settings are read only
   * then.
   */
  private async initLoading(): Promise<void> {
    const tables = [xls.load('channelInfo'), xls.load('holidayInfo')];
    await Promise.all([setUpFrame(), res.load(CONFIG), ...tables]);
    this.systemSetting(res.get(CONFIG));
  }

  /**
   * Without a config, the debug mode keeps its current value.
   */
  private systemSetting(config: { debug: boolean } | null): void {
    if (config) SystemInfoManageer.debugMode = config.debug;
  }

  /**
   * Sets the channel that the player comes from. In the phone app, it follows from the app's package name. On the
   * web, it is the company's own channel, except on the internal network, which keeps the default.
   */
  private injectChannelInfo(): void {
    if (GlobalConfig.isApp) {
      const name = NativeMgr.instance.getAppName() ?? '';
      const channel = ChannelInfo.getInfoByName(name);
      // For an unknown package name, the start goes on with the channel settings unchanged.
      if (!channel) {
        console.log(`channelInfo.xls未设置包名：${name}`);
        return;
      }
      ChannelConfig.channelId = channel.channelId;
      ChannelConfig.channelName = channel.channelName;
      if (channel.isRealname === 0) setAge(UNCHECKED_AGE);
    } else if (!GlobalConfig.isInnerNet) {
      ChannelConfig.channelId = ChannelEnum.VELMORA;
      ChannelConfig.channelName = 'velmora-web';
    }
  }

  /**
   * Only the phone app is checked. The web and the iOS test pass without a comparison.
   */
  private checkAppVerOk(): boolean {
    if (GlobalConfig.isIosTest || !GlobalConfig.isApp) return true;
    return NativeMgr.instance.getAppVersion() === APP_VERSION;
  }

  /**
   * The start ends with this dialog. It cannot be dismissed, and its only button leads to the web
   * site. Its pictures load before the splash goes, so that it does not appear without them.
   */
  private async showTestHasEnded(): Promise<void> {
    await alert.loadPictures();
    removeSplash();
    alert.showSmall('本次测试阶段已经结束，请关注官网或者Lumeria官方公告获取最新资讯。', {
      btnType: alert.Btn_Type.ONLY_SURE,
      clickMaskClose: false,
      needClose: false,
      callBack: { funArr: [() => this.onGoHtml()] },
    });
  }

  /**
   * Opens the web site. Then shows the message about the end of the test again, for players who come back to this page.
   */
  private onGoHtml(): void {
    NativeMgr.instance.openUrl(WEB_SITE);
    void this.showTestHasEnded();
  }

  // ---- the login

  private async logIn(): Promise<void> {
    await this.waitOpenLogin();
    void loadFonts();
    await initAppBean(appBeansBeforeLogin, false);
    // Set before `loadDuringLogin`, so that it already applies when those downloads start. It ends
    // once uid and token are known.
    keepConnectionFree(true);
    loadDuringLogin();
    await this.waitChannelLogin();
    await this.waitLoginServer();
    keepConnectionFree(false);
    const { isInterior } = ChannelControl.ins;
    // Channels other than the interior one handle payments themselves. The interior one keeps the
    // existing `takeMoney`.
    if (!isInterior) RechargeManager.takeMoney = (product) => ChannelControl.ins.pay(product);
    await (isInterior ? this.waitLoginComplete() : this.waitEnterGame());
    // Checked only after the player has entered. A player without a character creates one before
    // the start-up steps continue.
    if (!LocalInfo.createdFlg) await this.waitRoleCreate();
  }

  private async waitOpenLogin(): Promise<void> {
    await retryUntilDone(() => ModuleManager.open('login2.LoginModule'));
    // Removes the loading cover at once, because the splash image covers the stage and fades out itself.
    LoadingManager.removeSmallLoading();
    removeSplash();
  }

  /**
   * Resolves when the channel calls back, however long the player takes.
   */
  private waitChannelLogin(): Promise<void> {
    return new Promise((resolve) => ChannelControl.ins.init(resolve));
  }

  /** Logs in to the game's login service. After a failure, the player can try again. */
  private async waitLoginServer(): Promise<void> {
    for (;;) {
      const reply = await new Promise<string>((resolve) => void ChannelControl.ins.loginServer(resolve));
      // Both values are needed. A reply such as `{"body":{"uid":7}}` has no token, so the player
      // is asked and the loop sends a new request.
      const { uid, token } = readLogin(reply);
      if (uid && token) {
        Object.assign(GlobalConfig, { uid, token });
        return;
      }
      alert.showFWords('平台登录失败了~');
      await this.askToLogInAgain();
    }
  }

  /**
   * The first button resolves the promise and so starts another round in `waitLoginServer`. The
   * second reloads the page, so the promise stays open.
   */
  private askToLogInAgain(): Promise<void> {
    return new Promise((resolve) => {
      alert.showSmall('没能登录游戏，要再试一次吗？取消会回到最初的画面。', {
        clickMaskClose: false,
        needClose: false,
        callBack: { funArr: [resolve, alert.reloadPage] },
      });
    });
  }

  private async waitLoginComplete(): Promise<void> {
    // Subscribes before the module opens, because an event that fires during the opening would
    // otherwise be missed and the start would hang.
    const done = nextEvent('LOGIN_SUCCESS');
    await retryUntilDone(() => ModuleManager.open('login.LoginModule'));
    await done;
  }

  private async waitEnterGame(): Promise<void> {
    // Must come before `LINK_GETWAY` is raised, as its listeners run without waiting for this
    // method.
    const done = nextEvent(globalEvent.ENTER_GEME_SUC);
    EventManager.event(globalEvent.LINK_GETWAY);
    await done;
  }

  private async waitRoleCreate(): Promise<void> {
    const done = nextEvent(globalEvent.ROLE_CREATE_SUCC);
    await retryUntilDone(() => ModuleManager.open('roleCreate.RoleCreateModule'));
    await done;
  }

  /**
   * Ends the special download and retry modes of the start, and marks the game as entered, which
   * actions such as the `inGame` debug keys check.
   */
  private enterGame(): void {
    // With `auto` in the address, there was no login screen, which loads them otherwise.
    void loadFonts();
    pauseOffScreenDownloads(false);
    net.retryAll(false);
    GameConfig.enterGame = true;
    ChannelControl.ins.reportRoleData(Milestone.GAME);
    EventManager.event('start_get_server_time');
  }
}

/**
 * Resolves the next time the event fires, and drops its arguments. Earlier events do not count, so
 * call this before triggering one. The function itself serves as the listener's caller.
 */
function nextEvent(event: GlobalEventName): Promise<void> {
  return new Promise((resolve) => EventManager.once(event, nextEvent, () => resolve()));
}

/**
 * Turns every unusable reply into an empty object, so that the caller only checks for missing
 * fields. Broken JSON throws, and so does the text `null`, when `body` is read from it.
 */
function readLogin(reply: string): NonNullable<Login['body']> {
  try {
    return (JSON.parse(reply) as Login).body ?? {};
  } catch {
    return {};
  }
}
