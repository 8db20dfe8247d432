/** The fields of a message as a plain object. */
export type Fields<Message> = { [Field in Exclude<keyof Message, '$reply'>]?: Message[Field] };

type One<Field> = Field extends readonly (infer Item)[] ? Item : Exclude<Field, null | undefined>;

/** The names of given fields that the message does not have, also in the records that it holds. */
type Unknown<Given, Message> = unknown extends Given | Message
  ? never
  : number extends keyof Message // it keeps values by any id
    ? never
    : Given extends object
      ?
          | (Exclude<keyof Given, keyof Message> & string)
          | {
              [Field in keyof Given & keyof Message]: Unknown<One<Given[Field]>, One<Message[Field]>>;
            }[keyof Given & keyof Message]
      : never;

/**
 * What is given, if the message or record has all its fields: others would be lost without a word. It sees only what the
 * type still tells: that of `met ? found() : {}` is `{}`, so write `undefined` there.
 */
export type Known<Given, Message> = [Unknown<Given, Message>] extends [never]
  ? Given
  : `no such field: ${Unknown<Given, Message>}`;

export interface MessageClass<Message> {
  new (): Message;
  new <Given extends Fields<Message>>(fields: Known<Given, Message>): Message;
}

/** Changes some fields of a record. Unlike `Object.assign` it takes none that the record does not have. */
export function update<Kept extends object, Given extends Partial<Kept>>(
  record: Kept,
  fields: Known<Given, Kept>,
): Kept {
  return Object.assign(record, fields);
}
