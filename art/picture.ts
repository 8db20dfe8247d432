import { Resvg } from '@resvg/resvg-js';

/** The picture of a path, as PNG. */
export async function picture(_path: string): Promise<Buffer> {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="150" height="66"><rect x="3" y="2.500" width="144" height="58" rx="22" fill="#63AE3C" stroke="#44802C" stroke-width="3"/><rect x="4.500" y="4" width="141" height="50" rx="20" fill="#8FD05A"/><rect x="16" y="7.500" width="117" height="5" rx="2.500" fill="#fff" fill-opacity=".7"/></svg>`;
  return new Resvg(svg).render().asPng();
}
