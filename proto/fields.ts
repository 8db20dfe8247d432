type Names<Message> = Exclude<keyof Message, '$reply'>;

/** The fields of a message as a plain object. */
export type Fields<Message> = { [Field in Names<Message>]?: Message[Field] };

type One<Field> = Field extends readonly (infer Item)[] ? Item : Exclude<Field, null | undefined>;

/** What is wrong with given fields, also in the records that the message holds. */
type Slip<Given, Message> = unknown extends Given | Message
  ? never
  : number extends keyof Message // it keeps values by any id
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

/** What is given, if the message or record has all its fields: others would be lost without a word. */
export type Known<Given, Message> = [Slip<Given, Message>] extends [never] ? Given : Slip<Given, Message>;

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
