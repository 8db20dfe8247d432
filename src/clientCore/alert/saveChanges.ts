import { showSmall } from './alert';

interface Edit<Fields> {
  /** Values that the form showed when the player started. */
  shown: Fields;
  /** Values that the player wants to save. */
  wanted: Fields;
  /** Loads the current values from the server. */
  loadCurrent: () => Promise<Fields>;
  /**
   * Saves `fields` and returns true. If the values on the server are no longer equal to `stored`, saves nothing and
   * returns false.
   */
  save: (fields: Fields, stored: Fields) => Promise<boolean>;
  /** Returns a question that shows the current values and asks whether to overwrite them. */
  question: (stored: Fields) => string;
}

/**
 * Saves a form whose values other players can change too, such as the settings of a family. Saves only fields that the
 * player has changed. If somebody else has changed one of them meanwhile, asks the player before overwriting it.
 * Returns the values that apply in the end.
 */
export async function saveChanges<Fields extends object>(edit: Edit<Fields>): Promise<Fields> {
  const { shown, wanted, loadCurrent, save, question } = edit;
  const names = Object.keys(shown) as (keyof Fields)[];
  const changed = names.filter((name) => wanted[name] !== shown[name]);
  if (changed.length === 0) return shown;
  const stored: Fields = await loadCurrent();
  const fields: Fields = { ...stored };
  for (const name of changed) fields[name] = wanted[name];
  if (names.every((name) => fields[name] === stored[name])) return stored;
  if (changed.some((name) => stored[name] !== shown[name] && stored[name] !== wanted[name]))
    return (await confirm(question(stored)))
      ? saveChanges({ ...edit, shown: stored, wanted: fields })
      : loadCurrent();
  // If somebody else has saved at the same moment, start again.
  return (await save(fields, stored)) ? fields : saveChanges(edit);
}

function confirm(question: string): Promise<boolean> {
  return new Promise((resolve) => {
    showSmall(question, { callBack: { funArr: [() => resolve(true), () => resolve(false)] } });
  });
}
