import faraway from './faraway';
import forest from './forest';
import { type Bestiary, type Face, ownFace } from './parts';
import valley from './valley';
import villagers from './villagers';

const ALL: Bestiary = { ...valley, ...forest, ...faraway, ...villagers };

/** A monster that has a shape of its own. */
export const knownMonster = (id: number, face: Face = ownFace): string | undefined => ALL[id]?.(face);
