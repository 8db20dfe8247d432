import { showSmall } from './alert';

interface Edit<Fields> {
  /** What the form showed when the player began. */
  shown: Fields;
  /** The same as the player has left it. */
  wanted: Fields;
  /** Asks how things stand now. */
  renew: () => Promise<Fields>;
  /** False where something else than `stored` stands there by then, which is left alone. */
  save: (fields: Fields, stored: Fields) => Promise<boolean>;
  /** Tells what somebody else has put there meanwhile, and asks whether to change that. */
  question: (stored: Fields) => string;
}

/**
 * Saves what a player has changed in a form about something that others change as well, and tells how things stand then.
 * What the player has left alone stays as it is now, and what somebody else has changed meanwhile is overwritten only by
 * a player who has read it.
 */
export async function saveChanges<Fields extends object>(edit: Edit<Fields>): Promise<Fields> {
  const { shown, wanted, renew, save, question } = edit;
  const names = Object.keys(shown) as (keyof Fields)[];
  const changed = names.filter((name) => wanted[name] !== shown[name]);
  if (changed.length === 0) return shown;
  const stored: Fields = await renew();
  const fields: Fields = { ...stored };
  for (const name of changed) fields[name] = wanted[name];
  if (names.every((name) => fields[name] === stored[name])) return stored;
  if (changed.some((name) => stored[name] !== shown[name] && stored[name] !== wanted[name]))
    return (await agrees(question(stored)))
      ? saveChanges({ ...edit, shown: stored, wanted: fields })
      : renew();
  // Another may have saved in the same moment.
  return (await save(fields, stored)) ? fields : saveChanges(edit);
}

function agrees(question: string): Promise<boolean> {
  return new Promise((resolve) => {
    showSmall(question, { callBack: { funArr: [() => resolve(true), () => resolve(false)] } });
  });
}
