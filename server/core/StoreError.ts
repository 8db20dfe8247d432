/** A change could not be written, as on a full disk. Nothing of it counts. */
export class StoreError extends Error {
  /** The stack would show which request met the error, which says nothing about the disk. */
  override stack = undefined;
}
