/*
 * Leads from a gateway to a server and into the game. The settings are requested as part of the
 * preload and fill the list of gateways; `onEnterGame` connects to the selected gateway and asks
 * it for its servers, and `onSure` enters the selected one through `enter`. The account comes from
 * the channel if there is one, otherwise from the text field.
 */
import * as alert from '#clientCore/alert/alert';
import { ChannelConfig } from '#clientCore/channel/ChannelConfig';
import { ChannelControl } from '#clientCore/channel/ChannelControl';
import { enterServer } from '#clientCore/channel/enterServer';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { requestJson } from '#clientCore/channel/services';
import { showVersion } from '#clientCore/channel/showVersion';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import { stage } from '#engine/stage';
import { storage } from '#engine/storage';
import { pb } from '#pb';
import type { DeveloperSettings } from '#proto/services';
import { LoginUI } from '#ui/login/LoginUI';

const SELECTED = '#ff0000';
const PLAIN = '#000000';

/** The login for developers, who can enter any internal server with any account. */
export class LoginModule extends viewOf(LoginUI) {
  /** Settings that an internal server sends. No build contains them. */
  private settings: DeveloperSettings = { gateways: [], token: '' };

  override init(data?: unknown): void {
    super.init(data);
    this.addPreLoad(this.askSettings());
  }

  override onPreloadOver(): void {
    for (const list of [this.listGate, this.serverList])
      this.bindList(list, {
        // Compares with the list's selection at the time of drawing, so the selected row of either
        // list is red.
        render: ({ txt }, { name }: { name: string }, index) => {
          txt.text = name;
          txt.color = index === list.selectedIndex ? SELECTED : PLAIN;
        },
      });
    this.listGate.array = this.settings.gateways;
    this.listGate.selectedIndex = 0;
    this.txtId.text = storage.getItem('uid') ?? '';
    // With a channel, `account` ignores the text field, so its box is hidden.
    this.boxId.visible = !ChannelControl.ins.hasChannel;
  }

  override addEventListeners(): void {
    this.onClick(this.btnEnterGame, this.onEnterGame);
    this.onClick(this.btnSure, this.onSure);
  }

  override fitStage(): void {
    // The layer begins at the left edge of the design. Begin further left, so that this screen also fills a wider
    // stage.
    this.size(stage.width, stage.height).x = -LayerManager.OFFSET;
  }

  override popupOver(): void {
    void showVersion(this.txVersion);
  }

  private async askSettings(): Promise<void> {
    // A failed request becomes null and leaves the empty defaults in place, so the preload can
    // still finish and the screen opens without gateways.
    const answer = await requestJson('/login/developer', {}).catch(() => null);
    if (answer?.data) this.settings = answer.data;
  }

  private get account(): string {
    return ChannelControl.ins.hasChannel ? String(ChannelConfig.channelUserID) : this.txtId.text;
  }

  private async onEnterGame(): Promise<void> {
    // Read once, so that the connection and the query use the same account even if the text
    // changes in between.
    const { account } = this;
    try {
      await ServerManager.connect(this.listGate.selectedItem.address, Number(account));
      const { onlines } = await net.sendAndWait(new pb.cs_gateway_get_online_list({ account }));
      this.serverList.array = onlines;
      // Preselects the server that was entered last. If it is not in the list, the index is -1 and
      // the user has to choose.
      this.serverList.selectedIndex = onlines.findIndex(({ host }) => host === storage.getItem('lastHost'));
      this.boxSrvList.visible = true;
    } catch {
      alert.showFWords('获取服务器列表失败');
    }
  }

  private async onSure(): Promise<void> {
    const server: pb.onlineInfo | null = this.serverList.selectedItem;
    // The catch covers all of `enter`, so a failure in any of its steps shows this message and the
    // screen stays.
    if (server) await this.enter(server).catch(() => alert.showFWords('login失败'));
    else alert.showFWords('请选择服务器!');
  }

  private async enter(server: pb.onlineInfo): Promise<void> {
    // Without a channel, the token comes from the settings, and it is set before `enterServer`
    // runs.
    if (!ChannelControl.ins.hasChannel) GlobalConfig.token = this.settings.token;
    const { account } = this;
    LocalInfo.uid = Number(account);
    const reply = await enterServer(server, account, server.name);
    // Without a reply nothing is stored, no event is sent and the screen stays open.
    if (!reply) return;
    // Stored only after a successful entry. Next time, `uid` fills the text field and `lastHost`
    // selects the server.
    storage.setItem('uid', account);
    storage.setItem('lastHost', server.host);
    // Comes before the event, so that its listeners find the user's data in `LocalInfo`.
    LocalInfo.setUserCreate(reply);
    EventManager.event('LOGIN_SUCCESS');
    this.destroy();
  }
}
