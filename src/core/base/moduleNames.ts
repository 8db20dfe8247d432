/**
 * The type of each feature's script, by feature name. Each feature adds its own type in its `index.ts`:
 * `declare module '#core/base/moduleNames' { interface Scripts { mail: typeof import('.') } }`.
 * Every screen that this `index.ts` exports can then be opened by name, with the datum that its `init` takes.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface Scripts {}

/**
 * An export of a feature counts as a screen if it has `sideClose`. With more members here, the type of a screen would
 * refer to itself.
 */
interface ScreenClass {
  prototype: { sideClose: unknown };
}

type ScreensOf<Script> = {
  [Name in keyof Script & string]: Script[Name] extends ScreenClass ? Name : never;
}[keyof Script & string];

/** Namespace and class name, separated by a dot: "mail.MailModule". */
export type ModuleName = { [Space in keyof Scripts]: `${Space}.${ScreensOf<Scripts[Space]>}` }[keyof Scripts];

export type Namespace<Name = ModuleName> = Name extends `${infer Space}.${string}` ? Space : Name;

type ClassOf<Name> = Name extends `${infer Space extends keyof Scripts}.${infer Class}`
  ? Scripts[Space][Class & keyof Scripts[Space]]
  : never;

/** The parameters of a screen's `init`. A screen that does not define `init` itself takes no datum. */
type InitParameters<Screen> = Screen extends { prototype: { init(...datum: infer Datum): void } }
  ? 0 extends 1 & Datum[number]
    ? [datum?: undefined]
    : Datum extends []
      ? [datum?: undefined]
      : Datum
  : never;

/** The datum that a module is opened with, as a list of parameters. */
export type DatumOf<Name extends ModuleName> = InitParameters<ClassOf<Name>>;
