// The figures and effects of battles, as the battle by action points wants them: turned to the right.
import type { AnimationData } from '#engine/skeleton/SkeletonData';
import { clip, swing } from '../skeletons/clips';
import type { Puppet } from '../skeletons/Puppet';
import { fieldsOf } from '../tables';
import { fighter } from './fighters';

/** From the point where a hit is placed down to the feet of its target. */
const HIT_TO_FEET = 78;
const TURNED = 'turned';

function turned(puppet: Puppet, y = 0): Puppet {
  const bones = puppet.bones.map((bone) => ({ ...bone, parent: bone.parent ?? TURNED }));
  return { ...puppet, bones: [{ name: TURNED, scaleX: -1, y }, ...bones] };
}

/** Monsters have no entrance of their own. */
const HOP = clip('start', 24, {
  body: swing(24, { scaleY: 0.8 }, { y: -56, scaleY: 1.1 }, { scaleX: 1.12, scaleY: 0.86 }, {}),
});

/** The first label of a large attack is where it stops for its cut-in. */
const asSkill = (attack: AnimationData, skillId: number): AnimationData => ({
  ...attack,
  name: `attack${skillId}`,
  labels: attack.labels?.map(({ frame, name }) => ({ frame, name: name === 'complete' ? name : 'cutIn' })),
});

/** A fighter whose attacks are named after its skills. */
export function actionFighter(folder: string, id: number): Puppet {
  const puppet = fighter(folder, id);
  const { skillId = [] } = fieldsOf('monsterBase', id) ?? fieldsOf('characterId', id) ?? {};
  const attacks = puppet.animations.filter(({ name }) => name.startsWith('attack'));
  const others = puppet.animations.filter((each) => !attacks.includes(each));
  const entrance = others.some(({ name }) => name === HOP.name) ? [] : [HOP];
  const skills = skillId.map((skill, place) => asSkill(attacks[Math.min(place, attacks.length - 1)], skill));
  return turned({ ...puppet, animations: [...others, ...entrance, ...skills] });
}

export const skillHit = (effect: Puppet): Puppet => turned(effect, HIT_TO_FEET);
