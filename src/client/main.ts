import { registerComponents } from '#core/component/registerComponents';
import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { HelloUI } from '#ui/gallery/HelloUI';

class Hello extends viewOf(HelloUI) {
  constructor() {
    super();
    this.btnTime.on(Events.CLICK, this, this.askTime);
  }

  private async askTime(): Promise<void> {
    const { SvrNowTime } = await net.sendAndWait(new pb.cs_sync_user_online());
    this.txtTime.text = new Date(SvrNowTime).toLocaleTimeString('zh-CN');
  }
}

registerComponents();
await stage.start(document.body);
net.init();
const uid = Number(new URL(location.href).searchParams.get('uid'));
const session = await fetch('/control/session', { method: 'POST', body: JSON.stringify({ uid }) });
const { token } = await session.json();
await net.connect(`${location.origin.replace('http', 'ws')}/game`, uid);
await net.sendAndWait(new pb.cs_gateway_enter_server({ token }));
stage.addChild(new Hello()).name = 'hello';
