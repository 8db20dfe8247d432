import { shade, TONES } from '../colour';
import { plated } from '../compositions';
import { emoji } from '../emoji';
import { pooled, subjectOf } from '../subjects';
import { type Drawing, rounded } from '../svg';
import { allRows, fieldsOf } from '../tables';
import { LIGHT, toneOf } from './elements';

const PRAYERS: Record<number, string> = {
  1620001: 'fire',
  1620002: 'droplet',
  1620003: 'leaf-fluttering-in-wind',
  1620004: 'lotus',
  1620005: 'sunflower',
  1620006: 'sailboat',
  1620007: 'crescent-moon',
  1620008: 'maple-leaf',
  1620009: 'hyacinth',
  1620010: 'glowing-star',
  1620011: 'kite',
};

const BUFFS: Record<string, string> = {
  斗志: 'crossed-swords',
  锋芒: 'dagger',
  坚韧: 'rock',
  潜行: 'ghost',
  结界: 'crystal-ball',
  眩晕: 'dizzy',
  祝福: 'sparkling-heart',
  花瓣护盾: 'cherry-blossom',
  中毒: 'mushroom',
  灼烧: 'fire',
  坚壳: 'shield',
  回春: 'seedling',
  无力: 'wilted-flower',
  破防: 'broken-heart',
  迷雾: 'cloud',
  轻盈: 'feather',
  会心: 'bullseye',
  冰冻: 'snowflake',
  越战越勇: 'flexed-biceps',
  安心: 'teacup-without-handle',
  黏糊糊: 'honey-pot',
};

const HARMFUL = 2;

interface Owner {
  Identity: number;
  skillId: number[];
  blessSkillId?: number;
}

/** A skill on a plate in the colour of its owner's element. */
export function skillIcon(id: number, size: number): Drawing {
  const owner = ['godprayBase', 'characterId', 'monsterBase']
    .flatMap((table) => allRows<Owner>(table))
    .find(({ skillId, blessSkillId }) => skillId.includes(id) || blessSkillId === id);
  const named = subjectOf(fieldsOf<{ skillName: string }>('SkillBase', id)?.skillName ?? '');
  const tone = toneOf(owner?.Identity ?? LIGHT);
  // Pale in the middle, or a flame would be lost on the colour of fire.
  const pale = { ...tone, light: '#FFFFFF', base: shade(tone.light, 0.05, 0.7) };
  return plated(PRAYERS[id] ?? named ?? pooled('skills', id).emoji, pale, size);
}

/** Good buffs have a green edge, bad ones a red one. Five stand in a row 35 pixels apart. */
export function buffIcon(id: number): Drawing {
  const row = fieldsOf<{ buffName: string; stateType: number }>('BuffBase', id);
  const tone = row?.stateType === HARMFUL ? TONES.pink : TONES.green;
  const ground = rounded(
    { x: 1.5, y: 1.5, width: 29, height: 29, radius: 8 },
    ['#fff', tone.light],
    tone.line,
    2.4,
  );
  return {
    width: 32,
    height: 32,
    body: ground + emoji(BUFFS[row?.buffName ?? ''] ?? 'sparkles', 4.5, 4.5, 23),
  };
}
