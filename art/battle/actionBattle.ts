// Figures and effects for the battle with action points, which shows them turned to the right.
import type { AnimationData } from '#engine/skeleton/SkeletonData';
import { clip, swing } from '../skeletons/clips';
import type { SkeletonDrawing } from '../skeletons/SkeletonDrawing';
import { fieldsOf } from '../tables';
import { fighter } from './fighters';

/** Distance from the point where the client places a hit effect down to the feet of the target. */
const HIT_TO_FEET = 78;
const TURNED = 'turned';

function turned(puppet: SkeletonDrawing, y = 0): SkeletonDrawing {
  const bones = puppet.bones.map((bone) => ({ ...bone, parent: bone.parent ?? TURNED }));
  return { ...puppet, bones: [{ name: TURNED, scaleX: -1, y }, ...bones] };
}

/** Entrance of monsters, which have no `start` clip of their own. */
const HOP = clip('start', 24, {
  body: swing(24, { scaleY: 0.8 }, { y: -56, scaleY: 1.1 }, { scaleX: 1.12, scaleY: 0.86 }, {}),
});

/**
 * Names an attack after its skill. Large attacks have a label before `complete`, at which the client shows the cut-in.
 */
const asSkill = (attack: AnimationData, skillId: number): AnimationData => ({
  ...attack,
  name: `attack${skillId}`,
  labels: attack.labels?.map(({ frame, name }) => ({ frame, name: name === 'complete' ? name : 'cutIn' })),
});

/** A fighter whose attacks are named after its skills. */
export function actionFighter(folder: string, id: number): SkeletonDrawing {
  const puppet = fighter(folder, id);
  const { skillId = [] } = fieldsOf('monsterBase', id) ?? fieldsOf('characterId', id) ?? {};
  const attacks = puppet.animations.filter(({ name }) => name.startsWith('attack'));
  const others = puppet.animations.filter((each) => !attacks.includes(each));
  const entrance = others.some(({ name }) => name === HOP.name) ? [] : [HOP];
  const skills = skillId.map((skill, place) => asSkill(attacks[Math.min(place, attacks.length - 1)], skill));
  return turned({ ...puppet, animations: [...others, ...entrance, ...skills] });
}

export const skillHit = (effect: SkeletonDrawing): SkeletonDrawing => turned(effect, HIT_TO_FEET);
