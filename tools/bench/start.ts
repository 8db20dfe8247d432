// The scripts that a player has to fetch before the login screen shows.
import { DESIGN, GameHost } from '../../tests/GameHost';
import { REAL } from '../../tests/pace';
import { temporaryPages } from '../temporaryPages';

const LIMIT = 400_000;

export default async function start(): Promise<string[]> {
  const host = await GameHost.open(await temporaryPages('start'));
  const player = await host.newPlayer(DESIGN, REAL);
  const sizes: Promise<number>[] = [];
  player.page.on('requestfinished', (request) => {
    if (request.resourceType() !== 'script' || request.url().endsWith('/door.js')) return;
    sizes.push(request.sizes().then(({ responseBodySize }) => responseBodySize));
  });
  await player.page.goto(host.address);
  await player.waitFor('login2.LoginModule');
  const bytes = (await Promise.all(sizes)).reduce((sum, size) => sum + size);
  await host.close();
  console.log(`Scripts before the first screen: ${Math.round(bytes / 1000)} kB`);
  return bytes > LIMIT ? [`The first screen may need at most ${LIMIT / 1000} kB of scripts.`] : [];
}
