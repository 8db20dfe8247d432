/**
 * The scripts of the features by namespace. Each adds its own in its `index.ts`:
 * `declare module '#core/base/moduleNames' { interface Scripts { mail: typeof import('.') } }`.
 * Every screen that is exported there can then be opened by its name, with the datum that its `init` takes.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface Scripts {}

/** Enough to tell a screen from other exports. Asking for more would make a screen's type depend on itself. */
interface ScreenClass {
  prototype: { sideClose: unknown };
}

type ScreensOf<Script> = {
  [Name in keyof Script & string]: Script[Name] extends ScreenClass ? Name : never;
}[keyof Script & string];

/** Namespace, a point, and the class: "mail.MailModule". */
export type ModuleName = { [Space in keyof Scripts]: `${Space}.${ScreensOf<Scripts[Space]>}` }[keyof Scripts];

export type Namespace<Name = ModuleName> = Name extends `${infer Space}.${string}` ? Space : Name;

type ClassOf<Name> = Name extends `${infer Space extends keyof Scripts}.${infer Class}`
  ? Scripts[Space][Class & keyof Scripts[Space]]
  : never;

/** A screen without an `init` of its own inherits one that takes anything, and is given nothing. */
type Taken<Screen> = Screen extends { prototype: { init(...datum: infer Datum): void } }
  ? 0 extends 1 & Datum[number]
    ? [datum?: undefined]
    : Datum extends []
      ? [datum?: undefined]
      : Datum
  : never;

/** What a module is opened with, as a list of one argument. */
export type DatumOf<Name extends ModuleName> = Taken<ClassOf<Name>>;
