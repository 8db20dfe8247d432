/** The editor's tabs. On a family map there is only `FAMILY`. */
export const EditorTab = { WORKSHOPS: 0, SEEDS: 1, DECORATIONS: 2, FAMILY: 3 } as const;
