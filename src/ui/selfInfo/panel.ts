/** The window at the right, which each tab fills. */
export const PANEL = { x: 560, y: 140, width: 720, height: 510 } as const;
