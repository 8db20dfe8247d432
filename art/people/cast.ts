import { FIRST_LEADS } from '#rules/role';
import { FEMALE, isForSex, MALE } from '#rules/sex';
import { allRows, fieldsOf, nameOf } from '../tables';
import { lookOf, type Theme } from './look';
import { body, expression, outfit, person, type Sex } from './person';
import { FORMS, ROLES } from './roles';
import type { Parts } from './slots';
import { SUIT_THEMES } from './themes';
import { clothes, KIND } from './wardrobe';

const ELEMENT_HUES = [22, 240, 150, 88, 300];

/** The hue of an element: 1 fire, 2 water, 3 wind, 4 light, 5 dark. */
export const elementHue = (element: number) => ELEMENT_HUES[(element - 1) % ELEMENT_HUES.length];

/** Converts the number that tables use for a sex. */
export const sexOf = (number: number): Sex => (number === MALE ? 'male' : 'female');

/** The face that role creation offers first. Players who keep it look like the figures in the pictures. */
function firstFace(gender: number): Parts[] {
  const { eyebrow, eye, mouth } = fieldsOf('newPlayer', gender)!;
  return [eyebrow, eye, mouth].map(([first]) => clothes(first));
}

/** A person who wears all pieces of a suit. */
export function inSuit(suitId: number, sex: Sex): Parts {
  const number = sex === 'female' ? FEMALE : MALE;
  const pieces = allRows('itemCloth')
    .filter((row) => row.suitId === suitId && isForSex(row, number) && !SCENERY.includes(row.kind))
    .map(({ clothesId }) => clothes(clothesId));
  return Object.assign(body(sex), ...firstFace(number), ...pieces);
}

/** Kinds of clothing that are left out when a figure is drawn in a suit, since they are round the figure. */
const SCENERY = [KIND.backdrop, KIND.stage, KIND.mount];

/** First forms of the leading role. They wear `FIRST_SUIT`, as new players do. */
const FIRST_FORMS: number[] = Object.values(FIRST_LEADS);
export const FIRST_SUIT = 2100150;

export function sexOfRole(id: number): Sex {
  const form = fieldsOf('godprayBase', id);
  return form ? sexOf(form.genderId) : (selfOf(id)?.sex ?? 'female');
}

/** The role that a form belongs to. */
const selfOf = (id: number) => ROLES[fieldsOf('characterId', id)?.mutexId ?? id];

/** The colours of a role, or those of the suit that a form of the leading role wears. */
function themeOf(id: number): Theme | undefined {
  const { suitId = 0 } = fieldsOf('godprayBase', id) ?? {};
  return SUIT_THEMES[suitId] ?? FORMS[id]?.theme ?? selfOf(id)?.theme;
}

/** A fairy, in the colours of the role that it awakens. */
export function fairy(id: number): Parts {
  const name = nameOf('itemBag', id);
  const awakening = allRows('awakeBase').find(({ needCurrency }) => needCurrency === id);
  return person(id, name, {
    fairy: true,
    king: name.endsWith('王'),
    theme: awakening && themeOf(awakening.rroleID),
  });
}

/** A role as the tables describe it. Forms of the leading role wear a suit, other roles their own clothes. */
export function role(id: number, mood?: number): Parts {
  const form = fieldsOf('godprayBase', id);
  const suitId = FIRST_FORMS.includes(id) ? FIRST_SUIT : form?.suitId;
  if (form && suitId) return inSuit(suitId, sexOf(form.genderId));
  const self = selfOf(id);
  if (!self) return person(id, nameOf('characterId', id), { mood, sex: form && sexOf(form.genderId) });
  const { theme = self.theme, quality, wears } = FORMS[id] ?? self;
  return {
    ...body(self.sex),
    ...expression(self.sex, self.eyes, mood ?? self.mood),
    ...outfit(lookOf(theme, quality), [self.hair, ...wears]),
  };
}
