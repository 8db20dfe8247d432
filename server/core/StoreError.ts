/** A transaction could not be saved, for example because the disk is full. All of its changes are undone. */
export class StoreError extends Error {
  /** No stack trace, as the request is not the cause. `report` then also counts these errors as one. */
  override stack = undefined;
}
