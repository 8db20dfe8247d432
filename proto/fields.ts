type Names<Message> = Exclude<keyof Message, '$reply'>;

/** The fields of a message as a plain object. */
export type Fields<Message> = { [Field in Names<Message>]?: Message[Field] };

type One<Field> = Field extends readonly (infer Item)[] ? Item : Exclude<Field, null | undefined>;

/** Errors in the given fields, also in nested records. */
type Slip<Given, Message> = unknown extends Given | Message
  ? never
  : number extends keyof Message // a map, which accepts any id as a key
    ? never
    : Given extends object
      ? keyof Given extends never
        ? Names<Message> extends never
          ? never
          : '{} hides all other fields that may be given: write undefined'
        :
            | `no such field: ${Exclude<keyof Given, keyof Message> & string}`
            | {
                [Field in Names<Given> & keyof Message]: Slip<One<Given[Field]>, One<Message[Field]>>;
              }[Names<Given> & keyof Message]
      : never;

/**
 * The given fields, if the message or record has all of them. Unknown fields are a type error, since they
 * would be lost silently.
 */
export type Known<Given, Message> = [Slip<Given, Message>] extends [never] ? Given : Slip<Given, Message>;

export interface MessageClass<Message> {
  new (): Message;
  new <Given extends Fields<Message>>(fields: Known<Given, Message>): Message;
}

/**
 * Changes some fields of a record. Unlike `Object.assign`, it does not accept fields that the record does not
 * have.
 */
export function update<Kept extends object, Given extends Partial<Kept>>(
  record: Kept,
  fields: Known<Given, Kept>,
): Kept {
  return Object.assign(record, fields);
}
