/** What a feature's script offers: its classes by name. */
export type Script = Record<string, unknown>;

let scripts: Record<string, () => Promise<unknown>> = {};

/** Tells which scripts there are, by name. They are part of the build, and fetched when first asked for. */
export function setScripts(found: Record<string, () => Promise<unknown>>): void {
  scripts = found;
}

/** A feature's script by its name. */
export async function LoadScript(name: string): Promise<Script> {
  const script = (await scripts[name]?.()) as Script | undefined;
  if (!script) throw new Error('nothing loaded');
  return script;
}
