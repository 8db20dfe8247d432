interface Size {
  width: number;
  height: number;
}

export interface Area extends Size {
  x: number;
  y: number;
}

interface Place {
  x: number;
  y: number;
  /** How much lies under the talk there, in square pixels; those of the hole weigh more. */
  covered: number;
  /** How far it is from where the talk would stand if only the hole mattered. */
  distance: number;
}

/** Near enough to look for a place by. */
const STEP = 20;
/** What the talk leaves of the stage round itself. */
const MARGIN = 6;
/** What is to be tapped must be seen whole, even where more is hidden of what is only spoken of. */
const HOLE_WEIGHT = 100;

const within = (value: number, from: number, to: number) => Math.max(from, Math.min(value, to));

/** Both ends are among them: a corner is often the best place. */
const stops = (from: number, to: number) =>
  Array.from({ length: Math.ceil((to - from) / STEP) + 1 }, (_, index) => Math.min(from + index * STEP, to));

const shared = (from: number, length: number, otherFrom: number, otherLength: number) =>
  Math.max(0, Math.min(from + length, otherFrom + otherLength) - Math.max(from, otherFrom));

const overlap = (a: Area, b: Area) =>
  shared(a.x, a.width, b.x, b.width) * shared(a.y, a.height, b.y, b.height);

/** How much of the areas lies under those parts, in square pixels. */
export function coveredBy(parts: readonly Area[], areas: readonly Area[]): number {
  let covered = 0;
  for (const part of parts) for (const area of areas) covered += overlap(part, area);
  return covered;
}

const isBetter = (one: Place, other: Place) =>
  one.covered < other.covered || (one.covered === other.covered && one.distance < other.distance);

/**
 * Where the guide's talk stands: at that corner of the hole which has most room, or as near to it as neither the hole
 * nor the areas to keep free are covered. The talk comes in several forms, each a list of the parts that cover
 * something; a later form is taken only where an earlier one finds no such place.
 */
export function placeTalk(
  forms: readonly (readonly Area[])[],
  hole: Area,
  free: readonly Area[],
  stage: Size,
): { form: number; x: number; y: number } {
  const places = forms.map((parts) => findPlace(parts, hole, free, stage));
  const form = places.reduce(
    (best, { covered }, index) => (covered < places[best].covered ? index : best),
    0,
  );
  return { form, x: places[form].x, y: places[form].y };
}

function findPlace(parts: readonly Area[], hole: Area, free: readonly Area[], stage: Size): Place {
  const from = {
    x: MARGIN - Math.min(...parts.map(({ x }) => x)),
    y: MARGIN - Math.min(...parts.map(({ y }) => y)),
  };
  const to = {
    x: stage.width - MARGIN - Math.max(...parts.map(({ x, width }) => x + width)),
    y: stage.height - MARGIN - Math.max(...parts.map(({ y, height }) => y + height)),
  };
  const isLeft = hole.x > stage.width - hole.x - hole.width;
  const isAbove = hole.y > stage.height - hole.y - hole.height;
  const wanted = {
    x: within(isLeft ? to.x + hole.x - stage.width : from.x + hole.x + hole.width, from.x, to.x),
    y: within(isAbove ? to.y + hole.y - stage.height : from.y + hole.y + hole.height, from.y, to.y),
  };
  const distanceTo = (x: number, y: number) => Math.hypot(x - wanted.x, y - wanted.y);
  const at = (x: number, y: number): Place => {
    const placed = parts.map((part) => ({ ...part, x: part.x + x, y: part.y + y }));
    const covered = coveredBy(placed, [hole]) * HOLE_WEIGHT + coveredBy(placed, free);
    return { x, y, covered, distance: distanceTo(x, y) };
  };

  let best = at(wanted.x, wanted.y);
  if (best.covered === 0) return best;
  for (const x of stops(from.x, to.x)) {
    for (const y of stops(from.y, to.y)) {
      if (best.covered === 0 && distanceTo(x, y) >= best.distance) continue;
      const place = at(x, y);
      if (isBetter(place, best)) best = place;
    }
  }
  return best;
}
