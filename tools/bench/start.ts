// Measures how many bytes the start of the game downloads, and how much longer it takes on a slow connection.
import { GameHost } from '../../tests/GameHost';
import { temporaryPages } from '../temporaryPages';
import { measureBytes } from './start/bytes';
import { measureTimes } from './start/times';

export default async function start(): Promise<string[]> {
  const host = await GameHost.open(await temporaryPages('start'));
  const faults = [...(await measureBytes(host)), ...(await measureTimes(host))];
  await host.close();
  return faults;
}
