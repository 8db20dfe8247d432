interface Size {
  width: number;
  height: number;
}

export interface Area extends Size {
  x: number;
  y: number;
}

/** Any smaller, and the words could not be read on a phone. */
const SMALLEST = 0.6;

const within = (value: number, end: number) => Math.max(0, Math.min(value, end));

const overlap = (a: Area, b: Area) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/**
 * Where the guide's talk stands: at that corner of the hole which has most room. Beside a large hole it shrinks
 * into the widest margin, so that it does not cover what it talks about. One that keeps low stays at the stage's foot.
 */
export function placeTalk(hole: Area, talk: Size, stage: Size, keepsLow = false) {
  const [left, right] = [hole.x, stage.width - hole.x - hole.width];
  const [above, below] = [hole.y, stage.height - hole.y - hole.height];
  const at = (scale: number) => {
    const [width, height] = [talk.width * scale, talk.height * scale];
    const x = within(left > right ? hole.x - width : hole.x + hole.width, stage.width - width);
    const corner = above > below ? hole.y - height : hole.y + hole.height;
    const y = within(keepsLow ? stage.height : corner, stage.height - height);
    return { x, y, width, height };
  };
  const upright = keepsLow ? below : Math.max(above, below);
  const fitting = Math.max(Math.max(left, right) / talk.width, upright / talk.height);
  const scale = overlap(at(1), hole) ? Math.max(fitting, SMALLEST) : 1;
  const { x, y } = at(scale);
  return { x, y, scale };
}
