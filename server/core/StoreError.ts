/** A change could not be written, as on a full disk. Nothing of it counts. */
export class StoreError extends Error {
  /** Which work met that says nothing about the disk. */
  override stack = undefined;
}
