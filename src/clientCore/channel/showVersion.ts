import * as res from '#core/res/res';
import type { Label } from '#engine/Label';
import { NativeMgr } from './NativeMgr';

const BUILD = 'update/assetsid.txt';

/** Shows the version of the app, and adds the version of the game's files as soon as it has loaded. */
export async function showVersion(label: Label): Promise<void> {
  label.text = `app:${NativeMgr.instance.getAppVersion()} ver:`;
  await res.load(BUILD);
  if (label.displayed) label.text += String(res.get(BUILD) ?? '').trim();
}
