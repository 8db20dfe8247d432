/** The editor's lists. The last is the only one on a family's map. */
export const EditorTab = { WORKSHOPS: 0, SEEDS: 1, DECORATIONS: 2, FAMILY: 3 } as const;
