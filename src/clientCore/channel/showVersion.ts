import * as res from '#core/res/res';
import type { Label } from '#engine/Label';
import { NativeMgr } from './NativeMgr';

const BUILD = 'update/assetsid.txt';

/** Writes which app and which build of its files this is, the latter as soon as it is known. */
export async function showVersion(label: Label): Promise<void> {
  label.text = `app:${NativeMgr.instance.getAppVersion()} ver:`;
  await res.load(BUILD);
  if (label.displayed) label.text += String(res.get(BUILD) ?? '').trim();
}
