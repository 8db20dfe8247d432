import faraway from './faraway';
import forest from './forest';
import { type Bestiary, type Face, ownFace } from './parts';
import valley from './valley';
import villagers from './villagers';

const ALL: Bestiary = { ...valley, ...forest, ...faraway, ...villagers };

/** Returns a monster with its own drawing, or undefined if there is none for the id. */
export const knownMonster = (id: number, face: Face = ownFace): string | undefined => ALL[id]?.(face);
