import * as alert from '#clientCore/alert/alert';
import { NetErrorManager } from '#clientCore/alert/NetErrorManager';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { holds } from '#clientCore/frame/holds';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { GameConfig } from '#core/base/GameConfig';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { RequestError } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import { serverTime, setServerClock } from '#core/net/serverClock';
import { TimeUtil } from '#core/util/TimeUtil';
import { stage } from '#engine/stage';
import { startTimeout } from '#engine/timeouts';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { dayOf } from '#rules/day';
import { LOGIN_EXPIRED } from '#rules/refusals';
import { ChannelConfig } from './ChannelConfig';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /**
     * The connection has returned after a break. Stores and open screens must load their data again, because messages
     * were lost.
     */
    reconnected: [];
    /** A new day has begun. Data that changes daily or every two weeks may be outdated. */
    day_began: [];
    /**
     * All screens are about to close, because the connection was lost. Screens with unsaved changes must save or keep
     * them now.
     */
    reconnect_closes_screens: [];
    start_get_server_time: [];
  }
}

const HEARTBEAT_INTERVAL = 40000;
const MAX_UNANSWERED = 2;
const CONNECT_TIMEOUT = 10000;
/**
 * Limit in milliseconds on the last attempt to connect. It is higher than for the other attempts, because a phone can
 * be offline for a while, for example in a tunnel.
 */
const LAST_CONNECT_TIMEOUT = 60000;
const TRIES = 3;
const RETRY_DELAY = 5000;

/** Keeps the connection alive, restores it when it is lost, and knows the server's time. */
export class ServerManager {
  /**
   * Brings the player to the home map after a lost connection has returned. Called last, because the player can act
   * from then on.
   */
  static returnHome: () => Promise<void> = async () => {};
  /**
   * True from the call of `connect` until the connection is open. During this time, the caller of `connect` handles
   * failures.
   */
  private static isConnecting = false;
  private static isReconnecting = false;
  private static isEnding = false;
  private static isHeartbeatRunning = false;
  /** Number of heartbeats that the server has not answered yet. */
  private static unanswered = 0;
  /** The server's date in its last message with the time. If the next message has another date, `day_began` fires. */
  private static today?: number;
  /**
   * The player's newest tap (`stage.lastTap`) at the time of the last reconnect. If there is no newer tap at the next
   * reconnect, the player has started nothing in between and needs no warning about lost replies.
   */
  private static tapAtLastReturn = stage.lastTap;
  private static readonly reconnectHandlers = new Set<() => unknown>();
  /** Whether the connection was lost between the login and the arrival in the garden. Notices may be lost then. */
  private static wasLostDuringStart = false;
  /** Whether the server knows which map the player is on. It forgets the map when the connection is lost. */
  private static isOnMap = false;

  static setup(): void {
    net.listen(pb.sc_sync_user_online, ServerManager, ServerManager.onTime);
    net.listen(pb.sc_notify_error, ServerManager, ServerManager.onError);
    net.listen(pb.sc_enter_map, ServerManager, ServerManager.onMapEntered);
    net.listen(pb.sc_kick_off_user, ServerManager, ServerManager.onKicked);
    net.listen(pb.sc_user_akick_status, ServerManager, ServerManager.onKicked);
    net.listen(pb.sc_user_shutup_status, ServerManager, ServerManager.onNotice);
    net.listen(pb.sc_system_notify, ServerManager, ServerManager.onNotice);
    net.listen(pb.sc_gm_notify_user, ServerManager, ServerManager.onNotice);
    EventManager.on(globalEvent.CONNECT_CLOSE, ServerManager, ServerManager.onSocketClose);
    EventManager.on('start_get_server_time', ServerManager, ServerManager.onArrival);
    Object.assign(window, { cc: net.close });
  }

  /** The server's time in whole seconds. Until the server has sent its time, this is the time of the device. */
  static get curServerTime(): number {
    return serverTime();
  }
  static set curServerTime(seconds: number) {
    setServerClock(seconds * 1000);
  }

  /** Registers a function that runs after each reconnect, before the waiting requests continue. */
  static onReconnect(work: () => unknown): void {
    ServerManager.reconnectHandlers.add(work);
  }

  /**
   * Registers a function that reloads data which changes daily. It runs after a lost connection and when a new day
   * begins.
   */
  static onStale(owner: unknown, refresh: () => unknown): void {
    for (const event of ['reconnected', 'day_began'] as const) EventManager.on(event, owner, refresh);
  }

  /** Starts to open the connection while the player is still signing in. `connect` to this address then uses it. */
  static connectEarly(address: string): void {
    net.connectEarly(socketUrl(address));
  }

  /** Opens the connection, which is kept alive from then on. The address can be a path on the page's own host. */
  static async connect(address: string, uid: number): Promise<void> {
    ServerManager.isConnecting = true;
    await inTime(net.connect(socketUrl(address), uid));
    ServerManager.isConnecting = false;
    void ServerManager.endIfOutdated();
  }

  static async onSocketClose(): Promise<void> {
    ServerManager.isHeartbeatRunning = false;
    ServerManager.isOnMap = false;
    timer.clear(ServerManager, ServerManager.sendHeartbeat);
    if (ServerManager.isConnecting) return;
    // Pause the waiting requests on every loss, even if the connection breaks again during a reconnect. Battles
    // continue without a connection and may have sent new requests. This also removes the spinner for late replies,
    // which would otherwise cover the restart box.
    net.pauseAllwait();
    if (ServerManager.isReconnecting || ServerManager.isEnding) return;
    ServerManager.isReconnecting = true;
    LoadingManager.showSmall('失去网络，正在重新连接');
    try {
      await ServerManager.connectAgain();
      ServerManager.resumeNetState();
      void ServerManager.endIfOutdated();
    } catch (failure) {
      const { id, desc } = failure as RequestError;
      ServerManager.restart(id === LOGIN_EXPIRED ? desc : '连接服务器超时，请检查您的网络状况');
    }
  }

  static resumeNetState(): void {
    void LoadingManager.hideSmall();
    const hasActed = stage.lastTap !== ServerManager.tapAtLastReturn;
    ServerManager.tapAtLastReturn = stage.lastTap;
    if (net.resumeAllWait() && hasActed) alert.showFWords('网络刚刚断过，请看看上一步有没有完成~');
    ServerManager.startHeartbeat();
    ServerManager.isReconnecting = false;
    EventManager.event('reconnected');
  }

  /** Ends the game, and shows a box whose only button reloads the page. */
  static restart(text: string): void {
    if (ServerManager.isEnding) return;
    ServerManager.leave();
    void LoadingManager.hideSmall(true);
    alert.showRestart(text);
  }

  /** Closes the connection for good. The caller must tell the player why, and how to return. */
  static leave(): void {
    ServerManager.isEnding = true;
    ModuleManager.stopOpening();
    net.close();
  }

  /**
   * Asks the player to enter again if the server has been upgraded since the page was opened: the page's scripts,
   * tables and messages may no longer match the server's. If `holds.restart` is held, waits for its release.
   */
  static async endIfOutdated(): Promise<void> {
    if (!(await isPageOutdated())) return;
    const endUnlessHeld = () => {
      if (!holds.restart.held) ServerManager.restart('花园更新啦，请重新进入~');
    };
    holds.restart.connect(endUnlessHeld);
    endUnlessHeld();
  }

  private static async connectAgain(): Promise<void> {
    for (let time = 1; time <= TRIES; time++) {
      const timeout = time < TRIES ? CONNECT_TIMEOUT : LAST_CONNECT_TIMEOUT;
      const isOpen = await inTime(net.reconnect(), timeout).catch(() => false);
      if (isOpen && (await ServerManager.staysConnected(ServerManager.enterAgain()))) return;
      LoadingManager.showSmall(`网络断开，正在尝试第${time}次重新连接`);
      await TimeUtil.awaitTime(RETRY_DELAY);
    }
    throw new Error('the server cannot be reached');
  }

  /** Whether the connection lasts until the work is done. */
  private static async staysConnected(work: Promise<void>): Promise<boolean> {
    const lost = new Promise<false>((resolve) =>
      EventManager.once(globalEvent.CONNECT_CLOSE, work, () => resolve(false)),
    );
    try {
      return await Promise.race([work.then(() => true), lost]);
    } finally {
      EventManager.offAllCaller(work);
    }
  }

  /**
   * Logs in again on the new connection. If the player was in the game, also closes all screens, reloads the data and
   * returns to the home map.
   */
  private static async enterAgain(): Promise<void> {
    const { token, onlineId } = GlobalConfig;
    if (!GameConfig.enterGame && onlineId === undefined) return;
    const { channelName: channel } = ChannelConfig;
    await net.sendAndWait(new pb.cs_gateway_player_reconnect({ token, channel, onlineId }), true);
    if (!GameConfig.enterGame) {
      ServerManager.wasLostDuringStart = true;
      return;
    }
    EventManager.event('reconnect_closes_screens');
    ModuleManager.closeAllOpenModule();
    DialogMgr.ins.closeAllDialog();
    for (const work of ServerManager.reconnectHandlers) await work();
    await ServerManager.returnHome();
  }

  /** Called when the player has arrived in the garden. Loads data again that may have changed without a notice. */
  private static async onArrival(): Promise<void> {
    ServerManager.startHeartbeat();
    if (!ServerManager.wasLostDuringStart) return;
    ServerManager.wasLostDuringStart = false;
    // First, because this covers the garden, where the player can already act.
    if (!ServerManager.isOnMap) await ServerManager.returnHome();
    for (const work of ServerManager.reconnectHandlers) await work();
    ServerManager.resumeNetState();
  }

  private static startHeartbeat(): void {
    ServerManager.unanswered = 0;
    ServerManager.sendHeartbeat();
    ServerManager.startHeartbeatTimer();
  }

  private static startHeartbeatTimer(): void {
    ServerManager.isHeartbeatRunning = true;
    timer.loop(HEARTBEAT_INTERVAL, ServerManager, ServerManager.sendHeartbeat);
  }

  /** Sends a heartbeat. If the server has not answered the last ones, closes the connection instead. */
  private static sendHeartbeat(): void {
    if (ServerManager.unanswered === MAX_UNANSWERED) {
      net.closeAtOnce();
      return;
    }
    ServerManager.unanswered++;
    net.send(new pb.cs_sync_user_online());
  }

  private static onTime({ SvrNowTime }: pb.sc_sync_user_online): void {
    ServerManager.unanswered = 0;
    // Start the heartbeats with the first message, even before the player is in the game: from then on, a long silence
    // counts as a lost connection. Do not restart a running timer, because that would delay the next heartbeat.
    if (!ServerManager.isHeartbeatRunning) ServerManager.startHeartbeatTimer();
    setServerClock(SvrNowTime);
    const before = ServerManager.today;
    ServerManager.today = dayOf(serverTime());
    if (before !== undefined && before !== ServerManager.today) EventManager.event('day_began');
  }

  private static onError(error: pb.sc_notify_error): void {
    ServerManager.restart(NetErrorManager.textOf(error));
  }

  private static onKicked({ desc }: pb.sc_kick_off_user | pb.sc_user_akick_status): void {
    ServerManager.restart(desc);
  }

  private static onMapEntered(): void {
    ServerManager.isOnMap = true;
  }

  private static onNotice({ desc }: pb.sc_system_notify): void {
    alert.showFWords(desc);
  }
}

const socketUrl = (address: string) => new URL(address, location.href.replace(/^http/, 'ws')).href;

/** Whether the server no longer has this script. A build gives it a new name if the client or its data has changed. */
async function isPageOutdated(): Promise<boolean> {
  const own = await fetch(import.meta.url, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined);
  return own?.status === 404;
}

/** Rejects if the connection does not open in time. */
function inTime<Result>(opening: Promise<Result>, timeout = CONNECT_TIMEOUT): Promise<Result> {
  return new Promise((resolve, reject) => {
    const stop = startTimeout(timeout, () => reject(new Error('the connection did not open in time')));
    opening.then(resolve, reject).finally(stop);
  });
}
