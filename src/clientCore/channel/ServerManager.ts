import * as alert from '#clientCore/alert/alert';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { NetErrorManager } from '#clientCore/frame/NetErrorManager';
import { GameConfig } from '#core/base/GameConfig';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { RequestError } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import { serverTime, setServerClock } from '#core/net/serverClock';
import { startTimeout } from '#core/net/timeouts';
import { TimeUtil } from '#core/util/TimeUtil';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { dayOf } from '#rules/day';
import { LOGIN_EXPIRED } from '#rules/refusals';
import { ChannelConfig } from './ChannelConfig';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** The connection was away, so stores and open screens ask anew. */
    news_missed: [];
    /** Whatever counts by the day or the fortnight may have begun anew. */
    day_began: [];
    /** A new connection is about to close all screens. Whoever holds what is not saved yet saves or keeps it. */
    screens_lost: [];
    start_get_server_time: [];
  }
}

const HEARTBEAT = 40000;
const MOST_UNANSWERED = 2;
const PATIENCE = 10000;
/** A line may stay silent as long as a train is in its tunnel. */
const LAST_PATIENCE = 60000;
const TRIES = 3;
const BETWEEN_TRIES = 5000;

/** Keeps the connection alive, brings it back, and knows the server's time. */
export class ServerManager {
  /** Takes the player home once a lost connection is back. It comes last, since they can act from then on. */
  static returnHome: () => Promise<void> = async () => {};
  /** On from the first attempt to connect until one succeeds: whoever connects tells of failures himself. */
  private static isConnecting = false;
  private static isReconnecting = false;
  private static isEnding = false;
  private static isBeating = false;
  /** How many heartbeats the server has not answered yet. */
  private static unanswered = 0;
  /** The day of the server's last word. */
  private static today?: number;
  /** The player's last tap before the connection was back: without another one, only the game itself asks. */
  private static tapBefore = stage.lastTap;
  private static readonly returns = new Set<() => unknown>();

  static setup(): void {
    net.listen(pb.sc_sync_user_online, ServerManager, ServerManager.onTime);
    net.listen(pb.sc_notify_error, ServerManager, ServerManager.onError);
    net.listen(pb.sc_kick_off_user, ServerManager, ServerManager.onKicked);
    net.listen(pb.sc_user_akick_status, ServerManager, ServerManager.onKicked);
    net.listen(pb.sc_user_shutup_status, ServerManager, ServerManager.onNotice);
    net.listen(pb.sc_system_notify, ServerManager, ServerManager.onNotice);
    net.listen(pb.sc_gm_notify_user, ServerManager, ServerManager.onNotice);
    EventManager.on(globalEvent.CONNECT_CLOSE, ServerManager, ServerManager.onSocketClose);
    EventManager.on('start_get_server_time', ServerManager, ServerManager.startHeartbeat);
    Object.assign(window, { cc: net.close });
  }

  /** The server's time in whole seconds; the device's until the server has told its own. */
  static get curServerTime(): number {
    return serverTime();
  }
  static set curServerTime(seconds: number) {
    setServerClock(seconds * 1000);
  }

  /** What has to be done once a lost connection is back, before waiting requests go on. */
  static onReturn(work: () => unknown): void {
    ServerManager.returns.add(work);
  }

  /** Runs whenever what counts by the day may be out of date: news have been missed, or a day has begun. */
  static onStale(owner: unknown, refresh: () => unknown): void {
    for (const event of ['news_missed', 'day_began'] as const) EventManager.on(event, owner, refresh);
  }

  /** Opens the connection that is kept from then on. The address may be a path where the page comes from. */
  static async connect(address: string, uid: number): Promise<void> {
    ServerManager.isConnecting = true;
    const { href } = new URL(address, location.href.replace(/^http/, 'ws'));
    await inTime(net.connect(href, uid));
    ServerManager.isConnecting = false;
  }

  static async onSocketClose(): Promise<void> {
    ServerManager.isBeating = false;
    timer.clear(ServerManager, ServerManager.beat);
    if (ServerManager.isConnecting || ServerManager.isEnding) return;
    // A fight goes on and asks meanwhile, also on a connection that breaks again.
    net.pauseAllwait();
    if (ServerManager.isReconnecting) return;
    ServerManager.isReconnecting = true;
    LoadingManager.showSmall('失去网络，正在重新连接');
    try {
      await ServerManager.connectAgain();
      ServerManager.resumeNetState();
    } catch (failure) {
      const { id, desc } = failure as RequestError;
      ServerManager.restart(id === LOGIN_EXPIRED ? desc : '连接服务器超时，请检查您的网络状况');
    }
  }

  static resumeNetState(): void {
    void LoadingManager.hideSmall();
    const hasActed = stage.lastTap !== ServerManager.tapBefore;
    ServerManager.tapBefore = stage.lastTap;
    if (net.resumeAllWait() && hasActed) alert.showFWords('网络刚刚断过，请看看上一步有没有完成~');
    ServerManager.startHeartbeat();
    ServerManager.isReconnecting = false;
    EventManager.event('news_missed');
  }

  /** Ends the game with a box whose only button loads it anew. */
  static restart(text: string): void {
    if (ServerManager.isEnding) return;
    ServerManager.leave();
    void LoadingManager.hideSmall(true);
    alert.showRestart(text);
  }

  /** Ends the connection for good, and says nothing: whoever calls tells why, and how the player comes back. */
  static leave(): void {
    ServerManager.isEnding = true;
    net.close();
  }

  private static async connectAgain(): Promise<void> {
    for (let time = 1; time <= TRIES; time++) {
      const patience = time < TRIES ? PATIENCE : LAST_PATIENCE;
      const isOpen = await inTime(net.reconnect(), patience).catch(() => false);
      if (isOpen && (await ServerManager.isHeld(ServerManager.enterAgain()))) return;
      LoadingManager.showSmall(`网络断开，正在尝试第${time}次重新连接`);
      await TimeUtil.awaitTime(BETWEEN_TRIES);
    }
    throw new Error('the server cannot be reached');
  }

  /** Whether the connection holds until that work is done. */
  private static async isHeld(work: Promise<void>): Promise<boolean> {
    const lost = new Promise<false>((resolve) =>
      EventManager.once(globalEvent.CONNECT_CLOSE, work, () => resolve(false)),
    );
    try {
      return await Promise.race([work.then(() => true), lost]);
    } finally {
      EventManager.offAllCaller(work);
    }
  }

  /** Takes up the place in the server again, and in the game, as far as the player had come. */
  private static async enterAgain(): Promise<void> {
    const { token, onlineId } = GlobalConfig;
    if (!GameConfig.enterGame && onlineId === undefined) return;
    const { channelName: channel } = ChannelConfig;
    await net.sendAndWait(new pb.cs_gateway_player_reconnect({ token, channel, onlineId }), true);
    if (!GameConfig.enterGame) return;
    EventManager.event('screens_lost');
    ModuleManager.closeAllOpenModule();
    DialogMgr.ins.closeAllDialog();
    for (const work of ServerManager.returns) await work();
    await ServerManager.returnHome();
  }

  private static startHeartbeat(): void {
    ServerManager.unanswered = 0;
    ServerManager.beat();
    ServerManager.keepBeating();
  }

  private static keepBeating(): void {
    ServerManager.isBeating = true;
    timer.loop(HEARTBEAT, ServerManager, ServerManager.beat);
  }

  /** A line can also break without a word: then the server leaves questions unanswered. */
  private static beat(): void {
    if (ServerManager.unanswered === MOST_UNANSWERED) {
      net.giveUp();
      return;
    }
    ServerManager.unanswered++;
    net.send(new pb.cs_sync_user_online());
  }

  private static onTime({ SvrNowTime }: pb.sc_sync_user_online): void {
    ServerManager.unanswered = 0;
    // Also on the way into the game: whoever has spoken and stops is taken for asleep. A beat that is due soon stays so.
    if (!ServerManager.isBeating) ServerManager.keepBeating();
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

  private static onNotice({ desc }: pb.sc_system_notify): void {
    alert.showFWords(desc);
  }
}

/** Fails when the connection does not open soon. */
function inTime<Result>(opening: Promise<Result>, patience = PATIENCE): Promise<Result> {
  return new Promise((resolve, reject) => {
    const stop = startTimeout(patience, () => reject(new Error('the server is silent')));
    opening.then(resolve, reject).finally(stop);
  });
}
