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
  /**
   * Size of the areas that the text box would cover at this place, in square pixels. The hole (the area that the guide
   * highlights) counts more than the others.
   */
  covered: number;
  /** Distance in pixels from the best place, which is beside the corner of the hole with the most room. */
  distance: number;
}

/** Distance in pixels between the places that are tried for the text box. */
const STEP = 20;
/** Distance in pixels that the text box keeps from the edges of the stage. */
const MARGIN = 6;
/**
 * Weight of the hole compared with other areas. The player must see all of the target, even if the text box then covers
 * more of the other nodes.
 */
const HOLE_WEIGHT = 100;

const clamp = (value: number, from: number, to: number) => Math.max(from, Math.min(value, to));

/**
 * Returns the positions to try for the text box along one axis. Includes both ends, because a corner is often the best
 * place.
 */
const positionsToTry = (from: number, to: number) =>
  Array.from({ length: Math.ceil((to - from) / STEP) + 1 }, (_, index) => Math.min(from + index * STEP, to));

const sharedLength = (from: number, length: number, otherFrom: number, otherLength: number) =>
  Math.max(0, Math.min(from + length, otherFrom + otherLength) - Math.max(from, otherFrom));

const overlap = (a: Area, b: Area) =>
  sharedLength(a.x, a.width, b.x, b.width) * sharedLength(a.y, a.height, b.y, b.height);

/** Returns the size of the `areas` that the `parts` of the text box cover, in square pixels. */
export function coveredBy(parts: readonly Area[], areas: readonly Area[]): number {
  let covered = 0;
  for (const part of parts) for (const area of areas) covered += overlap(part, area);
  return covered;
}

const isBetter = (one: Place, other: Place) =>
  one.covered < other.covered || (one.covered === other.covered && one.distance < other.distance);

/**
 * Finds the place of the guide's text box. The best place is beside the corner of the hole (the highlighted area) with
 * the most room. If the box would cover something there, it goes to the place where it covers least, as near to that
 * corner as possible.
 *
 * The text box has several forms, each a list of the parts that cover something. A later form is used only if it covers
 * less than the earlier ones.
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
  const ideal = {
    x: clamp(isLeft ? to.x + hole.x - stage.width : from.x + hole.x + hole.width, from.x, to.x),
    y: clamp(isAbove ? to.y + hole.y - stage.height : from.y + hole.y + hole.height, from.y, to.y),
  };
  const distanceTo = (x: number, y: number) => Math.hypot(x - ideal.x, y - ideal.y);
  const at = (x: number, y: number): Place => {
    const placed = parts.map((part) => ({ ...part, x: part.x + x, y: part.y + y }));
    const covered = coveredBy(placed, [hole]) * HOLE_WEIGHT + coveredBy(placed, free);
    return { x, y, covered, distance: distanceTo(x, y) };
  };

  let best = at(ideal.x, ideal.y);
  if (best.covered === 0) return best;
  for (const x of positionsToTry(from.x, to.x)) {
    for (const y of positionsToTry(from.y, to.y)) {
      if (best.covered === 0 && distanceTo(x, y) >= best.distance) continue;
      const place = at(x, y);
      if (isBetter(place, best)) best = place;
    }
  }
  return best;
}
