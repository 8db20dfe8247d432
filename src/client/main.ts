import { LocalInfo } from '#clientCore/data/LocalInfo';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { setUpFrame } from '#clientCore/frame/setUpFrame';
import { registerComponents } from '#core/component/registerComponents';
import * as net from '#core/net/net';
import { stage } from '#engine/stage';
import { loadFonts } from '#engine/text/fonts';
import { pb } from '#pb';
import { enterGarden } from './enterGarden';

/** Signs in without asking, which only a server for tests allows. */
async function signIn(uid: number): Promise<void> {
  const session = await fetch('/control/session', { method: 'POST', body: JSON.stringify({ uid }) });
  const { token } = await session.json();
  GlobalConfig.token = token;
  await net.connect(`${location.origin.replace('http', 'ws')}/game`, uid);
  await net.sendAndWait(new pb.cs_gateway_enter_server({ token }));
}

registerComponents();
await Promise.all([stage.start(document.body), loadFonts()]);
await setUpFrame();
net.init();

const { searchParams } = new URL(location.href);
if (searchParams.has('auto')) {
  LocalInfo.uid = Number(searchParams.get('uid'));
  await signIn(LocalInfo.uid);
  await enterGarden();
} else {
  void ModuleManager.open('gallery.MeadowModule');
}
