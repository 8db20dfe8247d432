import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { Channel, type Product } from './Channel';
import { ChannelConfig } from './ChannelConfig';
import { askText } from './services';
import { tellAge, tellPayment } from './tell';

/** Developers on the internal network, who come as anybody and say how old they are. */
export class InteriorChannel extends Channel {
  start(onLogin: () => void): void {
    EventManager.once(globalEvent.SYN_ACCOUNT, this, (account: number, age: number) => {
      ChannelConfig.channelUserID = account;
      tellAge(age);
      onLogin();
    });
  }

  loginServer(): Promise<string> {
    const { channelUserID, age } = ChannelConfig;
    return askText('/login/test', { account: String(channelUserID), age: String(age) });
  }

  async queryAge(): Promise<number> {
    return ChannelConfig.age;
  }

  async pay({ id }: Product): Promise<void> {
    const isPaid = await net.sendAndWait(new pb.cs_online_test_pay({ productID: id })).then(
      () => true,
      () => false,
    );
    tellPayment(isPaid ? 'paid' : 'failed', id);
  }
}
