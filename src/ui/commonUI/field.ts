import type { Place } from './Place';
import { INK } from './text';

const LOOK = {
  fontSize: 20,
  color: INK.plain,
  bgColor: '#ffffff',
  borderColor: '#d9b07c',
  padding: '0,10,0,10',
};

/** The plain text field of the developers' tools. It shows its prompt while it is empty. */
export const field = <const Name extends string>(name: Name, prompt: string, place: Place) =>
  ({ type: 'TextInput', props: { ...LOOK, height: 42, ...place, prompt, var: name } }) as const;

/** The same field, for digits only. */
export const digitField = <const Name extends string>(name: Name, prompt: string, place: Place) =>
  field(name, prompt, { ...place, restrict: '0-9' });
