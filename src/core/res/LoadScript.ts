/** The exports of a feature's script, by name. */
export type Script = Record<string, unknown>;

let scripts: Record<string, () => Promise<unknown>> = {};

/** Sets the scripts that exist, by feature name. They are part of the build, and each is downloaded on first use. */
export function setScripts(found: Record<string, () => Promise<unknown>>): void {
  scripts = found;
}

/** Returns the script of a feature. Throws if there is none. */
export async function LoadScript(name: string): Promise<Script> {
  const script = (await scripts[name]?.()) as Script | undefined;
  if (!script) throw new Error('nothing loaded');
  return script;
}
