/*
 * Turns short lists of poses into clips, and holds the ready clips of people and fighters. `swing`
 * and `keys` produce the key frames of one bone, and `clip` and `act` wrap such tracks, filed by
 * bone name, into animation data. The names have to match the bones that `doll` creates, where a
 * pair gets the endings Left and Right. Closed eyes are scaled to 0.08, below the limit at which
 * `doll` swaps them for lids. The fighters' list copies from the people's list while the module
 * loads, so it must come after it.
 */
import type { AnimationData, Pose, PoseKey } from '#engine/skeleton/SkeletonData';

/**
 * Frames per second, so the 120 frames of "static" last four seconds. Durations, key frames and
 * labels are all counted in these frames, and changing the rate changes the speed of every clip.
 */
const RATE = 30;

/** Poses at equal intervals over a clip, with smooth movements between them. */
export function swing(duration: number, ...poses: Pose[]): PoseKey[] {
  // There is one interval fewer than there are poses. At least two poses are needed, since a
  // single one would divide zero by zero and get the frame NaN.
  const last = poses.length - 1;
  // Frames are rounded to whole numbers, so intervals can differ by one: four poses over 50 frames
  // fall on 0, 17, 33 and 50. The pose is spread last, so an `ease` of its own replaces the
  // default.
  return poses.map((pose, index) => ({
    frame: Math.round((index * duration) / last),
    ease: 'quadInOut',
    ...pose,
  }));
}

/** Poses at given frames. */
export const keys = (...poses: PoseKey[]): PoseKey[] => poses.map((pose) => ({ ease: 'quadInOut', ...pose }));

/**
 * `more` is spread last and can therefore replace any field before it. `act` relies on the same
 * order: its `blend` of 5 is only a default, which a caller can override. `clip` on its own sets
 * no blend.
 */
export const clip = (
  name: string,
  duration: number,
  bones: Record<string, PoseKey[]>,
  more: Partial<AnimationData> = {},
): AnimationData => ({ name, frameRate: RATE, duration, bones, ...more });

/** A clip of a living figure. It blends with the figure's current pose when it starts. */
export const act: typeof clip = (name, duration, bones, more) =>
  clip(name, duration, bones, { blend: 5, ...more });

/**
 * The pose without any change. In `swing` it still takes up an interval, which is how a leg in
 * "walk" waits on the ground while the other one steps.
 */
const STILL: Pose = {};
/**
 * The narrow end of a wingbeat in "fly", which goes between this and a slightly widened wing twice
 * in 40 frames.
 */
const FOLDED: Pose = { scaleX: 0.6, rotation: 8 };
/**
 * Both sides can share one track because the right wing hangs on a mirrored bone, so equal values
 * move the wings symmetrically. They also share the same array, so a change to one side's keys
 * would show on the other.
 */
const wings = (beat: PoseKey[]) => ({ wingLeft: beat, wingRight: beat });

/** Closes both eyes for a moment. */
export const blink = (at: number): PoseKey[] =>
  keys(
    { frame: 0 },
    { frame: at },
    { frame: at + 3, scaleY: 0.08 },
    { frame: at + 5, scaleY: 0.08 },
    { frame: at + 8 },
  );

/** Two leaps for joy with raised arms. `height` is the height of the first one. */
function hopping(height: number): Record<string, PoseKey[]> {
  // Legs hang on `root` and not on `body`, so the leap of the body does not carry them and they
  // need their own. They rise a little less: at a height of 60, the body goes up by 60 and the
  // legs by 50, then by 24 and 20 in the second leap.
  const leg = keys(
    { frame: 0 },
    { frame: 10, y: (height * -5) / 6, rotation: 10 },
    { frame: 20 },
    { frame: 28, y: height / -3 },
    { frame: 36 },
  );
  // The arms stay up through the landing at frame 20, sinking only from 130 to 110 degrees by
  // frame 26, and come down with the end of the second leap.
  const arm = keys({ frame: 0 }, { frame: 10, rotation: 130 }, { frame: 26, rotation: 110 }, { frame: 36 });
  // Negative `y` is upwards. The body starts a tenth of the height too low, as a crouch before the
  // jump, and the second leap reaches 0.4 of the first: with a height of 24, that is 2.4 down, 24
  // up and then 9.6 up.
  const body = keys(
    { frame: 0, y: height * 0.1 },
    { frame: 10, y: -height },
    { frame: 20 },
    { frame: 28, y: height * -0.4 },
    { frame: 36 },
  );
  return { body, legLeft: leg, legRight: leg, armLeft: arm, armRight: arm };
}

/** Clips of people. The bones of both sides mirror each other, so equal rotations lift both arms outwards. */
export const PEOPLE_CLIPS: AnimationData[] = [
  act('static', 120, {
    trunk: swing(120, STILL, { y: -3, scaleY: 1.006 }, STILL),
    head: swing(120, STILL, { y: -1.5, rotation: 0.8 }, STILL),
    hair: swing(120, STILL, { rotation: -1.2 }, STILL),
    armLeft: swing(120, STILL, { rotation: 2.5 }, STILL),
    armRight: swing(120, STILL, { rotation: 2.5 }, STILL),
    wingLeft: swing(120, STILL, { scaleX: 0.9, rotation: 3 }, STILL, { scaleX: 0.9, rotation: 3 }, STILL),
    wingRight: swing(120, STILL, { scaleX: 0.9, rotation: 3 }, STILL, { scaleX: 0.9, rotation: 3 }, STILL),
    eyes: blink(84),
  }),
  act('walk', 24, {
    body: swing(24, STILL, { y: -7 }, STILL, { y: -7 }, STILL),
    trunk: swing(24, { rotation: -1.5 }, { rotation: 1.5 }, { rotation: -1.5 }),
    head: swing(24, { rotation: 1.5 }, { rotation: -1.5 }, { rotation: 1.5 }),
    hair: swing(24, { rotation: 2 }, { rotation: -2 }, { rotation: 2 }),
    legLeft: swing(24, STILL, { y: -14, scaleY: 0.9, rotation: 4 }, STILL, STILL, STILL),
    legRight: swing(24, STILL, STILL, STILL, { y: -14, scaleY: 0.9, rotation: 4 }, STILL),
    armLeft: swing(24, { rotation: 16 }, { rotation: -4 }, { rotation: 16 }),
    armRight: swing(24, { rotation: -4 }, { rotation: 16 }, { rotation: -4 }),
    wingLeft: swing(24, STILL, { scaleX: 0.86 }, STILL),
    wingRight: swing(24, STILL, { scaleX: 0.86 }, STILL),
  }),
  act('fly', 40, {
    root: swing(40, { y: -30, rotation: 9 }, { y: -44, rotation: 11 }, { y: -30, rotation: 9 }),
    shadow: swing(
      40,
      { scaleX: 0.8, scaleY: 0.8 },
      { scaleX: 0.7, scaleY: 0.7 },
      { scaleX: 0.8, scaleY: 0.8 },
    ),
    head: swing(40, { rotation: -6 }, { rotation: -9 }, { rotation: -6 }),
    hair: swing(40, { rotation: 6 }, { rotation: 10 }, { rotation: 6 }),
    legLeft: swing(40, { rotation: 3 }, { rotation: 6, scaleY: 0.94 }, { rotation: 3 }),
    legRight: swing(40, { rotation: -7, scaleY: 0.92 }, { rotation: -4 }, { rotation: -7, scaleY: 0.92 }),
    armLeft: swing(40, { rotation: 48 }, { rotation: 62 }, { rotation: 48 }),
    armRight: swing(40, { rotation: 34 }, { rotation: 46 }, { rotation: 34 }),
    // Keeps the thing in the hand upright.
    hand: swing(40, { rotation: -34 }, { rotation: -46 }, { rotation: -34 }),
    ...wings(swing(40, { scaleX: 1.05 }, FOLDED, { scaleX: 1.05 }, FOLDED, { scaleX: 1.05 })),
  }),
  act('wave', 48, {
    head: swing(48, STILL, { rotation: 4 }, STILL),
    armRight: keys(
      { frame: 0 },
      { frame: 10, rotation: 140 },
      { frame: 18, rotation: 118 },
      { frame: 26, rotation: 146 },
      { frame: 34, rotation: 118 },
      { frame: 48 },
    ),
  }),
  // A curtsy.
  act('zhiyi', 60, {
    body: keys({ frame: 0 }, { frame: 14, y: 26 }, { frame: 32, y: 26 }, { frame: 46, y: -8 }, { frame: 60 }),
    trunk: keys({ frame: 0 }, { frame: 14, rotation: 3 }, { frame: 32, rotation: 3 }, { frame: 46 }),
    head: keys(
      { frame: 0 },
      { frame: 16, y: 8, rotation: -7 },
      { frame: 32, y: 8, rotation: -7 },
      { frame: 46 },
    ),
    legLeft: keys(
      { frame: 0 },
      { frame: 14, y: 22, scaleY: 0.9 },
      { frame: 32, y: 22, scaleY: 0.9 },
      { frame: 46 },
    ),
    legRight: keys(
      { frame: 0 },
      { frame: 14, y: 20, scaleY: 0.86, rotation: 8 },
      { frame: 32, y: 20, scaleY: 0.86, rotation: 8 },
      { frame: 46 },
    ),
    armLeft: keys({ frame: 0 }, { frame: 14, rotation: 42 }, { frame: 32, rotation: 46 }, { frame: 52 }),
    armRight: keys({ frame: 0 }, { frame: 14, rotation: 42 }, { frame: 32, rotation: 46 }, { frame: 52 }),
    hand: keys({ frame: 0 }, { frame: 14, rotation: -42 }, { frame: 32, rotation: -46 }, { frame: 52 }),
    eyes: keys({ frame: 8 }, { frame: 14, scaleY: 0.08 }, { frame: 32, scaleY: 0.08 }, { frame: 38 }),
  }),
  act('touchHead', 60, {
    head: swing(60, STILL, { rotation: -7 }, { rotation: -4 }, { rotation: -7 }, { rotation: -4 }, STILL),
    armLeft: swing(
      60,
      STILL,
      { rotation: 124 },
      { rotation: 134 },
      { rotation: 124 },
      { rotation: 134 },
      STILL,
    ),
    legRight: swing(60, STILL, { rotation: 7, y: -8 }, { rotation: 7, y: -8 }, STILL),
    eyes: keys({ frame: 10 }, { frame: 15, scaleY: 0.08 }, { frame: 42, scaleY: 0.08 }, { frame: 48 }),
  }),
  act('happy', 36, hopping(60)),
];

/**
 * Copies a clip under another name. The copy is shallow, so both clips share their tracks. `like`
 * must be a name in `PEOPLE_CLIPS`: the `!` only silences the type check, and a wrong name would
 * give a clip with nothing but its name.
 */
const named = (name: string, like: string): AnimationData => ({
  ...PEOPLE_CLIPS.find((each) => each.name === like)!,
  name,
});

/**
 * Slot tracks for a face in pain, with a single key at frame 0 that hides the eyes from the start.
 * The clips that use them have no `eyes` bone track, so `doll` adds no lids that would show as
 * well.
 */
const WINCING = { eyes: [{ frame: 0, alpha: 0 }], wince: [{ frame: 0 }] };

/** Clips of fighters, who look to the left. The label "complete" marks the frame in which a blow lands. */
export const FIGHTER_CLIPS: AnimationData[] = [
  named('idle', 'static'),
  named('move', 'walk'),
  act(
    'attack1',
    26,
    {
      // They lean back, and then lunge with an arm stretched out at the enemy.
      root: keys(
        { frame: 0 },
        { frame: 6, x: 20, rotation: 7 },
        { frame: 12, x: -72, rotation: -11 },
        { frame: 17, x: -66, rotation: -8 },
        { frame: 26 },
      ),
      legLeft: keys({ frame: 6 }, { frame: 12, rotation: 16 }, { frame: 17, rotation: 14 }, { frame: 26 }),
      legRight: keys({ frame: 6 }, { frame: 12, rotation: 20 }, { frame: 17, rotation: 16 }, { frame: 26 }),
      armLeft: keys(
        { frame: 0 },
        { frame: 6, rotation: 150 },
        { frame: 12, rotation: 84 },
        { frame: 17, rotation: 80 },
        { frame: 26 },
      ),
      armRight: keys({ frame: 0 }, { frame: 6, rotation: 30 }, { frame: 12, rotation: 56 }, { frame: 26 }),
      hair: keys({ frame: 0 }, { frame: 12, rotation: 10 }, { frame: 26 }),
    },
    { labels: [{ frame: 12, name: 'complete' }] },
  ),
  act(
    'attack2',
    50,
    {
      root: keys(
        { frame: 0 },
        { frame: 16, y: -60, scaleX: 1.08, scaleY: 1.08 },
        { frame: 28, y: -66 },
        { frame: 34, x: -40, y: 0, rotation: -8 },
        { frame: 50 },
      ),
      armLeft: keys(
        { frame: 0 },
        { frame: 16, rotation: 140 },
        { frame: 28, rotation: 150 },
        { frame: 34, rotation: 84 },
        { frame: 50 },
      ),
      armRight: keys(
        { frame: 0 },
        { frame: 16, rotation: 140 },
        { frame: 28, rotation: 150 },
        { frame: 34, rotation: 60 },
        { frame: 50 },
      ),
      wingLeft: swing(50, STILL, { scaleX: 1.25 }, { scaleX: 0.8 }, STILL),
      wingRight: swing(50, STILL, { scaleX: 1.25 }, { scaleX: 0.8 }, STILL),
    },
    {
      labels: [
        { frame: 10, name: 'cutln' },
        { frame: 34, name: 'complete' },
      ],
    },
  ),
  act(
    'hurt',
    14,
    { root: keys({ frame: 0 }, { frame: 4, x: 22, rotation: 7 }, { frame: 14 }) },
    { slots: WINCING },
  ),
  // They sink down on the spot, since there is no room to fall at the edge of the stage.
  act(
    'dead',
    30,
    {
      root: keys({ frame: 0 }, { frame: 6, x: 20, rotation: 10 }, { frame: 15, x: 14, rotation: 3 }),
      body: keys({ frame: 6 }, { frame: 15, y: 32 }),
      trunk: keys({ frame: 6 }, { frame: 18, rotation: -6 }),
      head: keys({ frame: 6 }, { frame: 18, y: 4, rotation: -12 }),
      legLeft: keys({ frame: 6 }, { frame: 15, y: 32, scaleY: 0.52, rotation: 6 }),
      legRight: keys({ frame: 6 }, { frame: 15, y: 32, scaleY: 0.52, rotation: 6 }),
      armLeft: keys({ frame: 0 }, { frame: 6, rotation: 50 }, { frame: 18, rotation: 8 }),
      armRight: keys({ frame: 0 }, { frame: 6, rotation: 50 }, { frame: 18, rotation: 8 }),
    },
    { slots: WINCING },
  ),
  act('start', 36, hopping(24)),
];
