/**
 * Modules that are opened by their names before they are built; the player is told that they are not there yet.
 * Whoever builds one takes its line away, and from then on its datum is checked.
 */
export type Announced = never;
