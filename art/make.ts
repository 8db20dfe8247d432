import { pack } from './atlas';
import { draw } from './draw';
import { paint } from './paint';
import { unpackedSkins } from './skin';

const json = (content: unknown) => Buffer.from(JSON.stringify(content));

/** The content of a file that is drawn or follows from what is drawn. */
export function make(path: string): Buffer {
  if (path === 'unpack.json') return json(unpackedSkins());
  const atlas = /^atlas\/(\w+)\.(atlas|png)$/.exec(path);
  if (!atlas) return paint(draw(path));
  const { frames, sheet } = pack(atlas[1]);
  return atlas[2] === 'png' ? paint(sheet) : json({ image: `atlas/${atlas[1]}.png`, frames });
}
