/*
 * Builds the map layouts for chapters of five to ten stages, once, when the module loads. For each
 * map stagePath spaces the stages evenly along the road, and footprints fills the gaps through
 * onRoad. The trails come first, so the stages are drawn over them.
 */
import type { NodeDescription, ViewDescription } from '#engine/view/ViewDescription';
import { AdvMapItemUI, FOOT } from '../render/AdvMapItemUI';
import { MAP, onRoad, ROAD_LENGTH } from './road';

const STRIDE = 38;
/** How much of the road a stage's pedestal covers on each side. */
const COVERED = 50;
const MOST_STEPS = 6;

function footprints(name: string, from: number, length: number): NodeDescription {
  // Ten stages leave gaps of about 201, so (201 - 100) / 38 gives 2 steps; five stages would give
  // 9, which the limit cuts to 6.
  const steps = Math.min(MOST_STEPS, Math.floor((length - 2 * COVERED) / STRIDE));
  const child = Array.from({ length: steps }, (_, step) => {
    // Centres the steps in the gap: two steps lie 19 before and 19 after its middle.
    const { x, y, heading } = onRoad(from + length / 2 + (step - (steps - 1) / 2) * STRIDE);
    const look = { skin: 'adventure/foot.png', width: 32, height: 32, anchorX: 0.5, anchorY: 0.5 };
    return { type: 'Image', props: { ...look, x, y, rotation: heading } };
  });
  return { type: 'Box', props: { name, mouseEnabled: false }, child };
}

/**
 * A road with that many stages at equal distances, and footprints between them. The name of each stage is its index.
 */
function stagePath(stages: number, firstFoot = 0) {
  // Needs at least two stages, as one would divide by zero.
  const gap = ROAD_LENGTH / (stages - 1);
  const feet = Array.from({ length: stages - 1 }, (_, index) =>
    footprints(`foot_${firstFoot + index}`, index * gap, gap),
  );
  const slots = Array.from({ length: stages }, (_, index): NodeDescription => {
    const { x, y } = onRoad(index * gap);
    const place = { x: Math.round(x - FOOT.x), y: Math.round(y - FOOT.y) };
    return { type: 'AdvMapItem', props: { ...place, name: String(index), runtime: AdvMapItemUI } };
  });
  const layout: ViewDescription = {
    type: 'Box',
    props: MAP,
    child: [...feet, ...slots],
  };
  return layout;
}

export const Map5UI = stagePath(5);
export const Map6UI = stagePath(6);
/**
 * Its trails are foot_1 to foot_6, while the other maps start at foot_0.
 */
export const Map7UI = stagePath(7, 1);
export const Map8UI = stagePath(8);
export const Map9UI = stagePath(9);
export const Map10UI = stagePath(10);
