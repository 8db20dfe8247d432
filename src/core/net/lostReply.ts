import { ErrorCode } from './ErrorCode';

/**
 * Gives the reply. Where that is lost, its work may have been done all the same: then `wasDone` looks at how things
 * stand, and if so this gives nothing, but does not fail.
 */
export async function replyOrDone<Reply>(
  reply: Promise<Reply>,
  wasDone: () => boolean | Promise<boolean>,
): Promise<Reply | undefined> {
  try {
    return await reply;
  } catch (failure) {
    if (failure !== ErrorCode.OUT_TIME || !(await wasDone())) throw failure;
  }
}

/** The same for work that shows in a state: `load` asks for that anew, where it does not come by itself. */
export function replyOrChange<Reply>(
  reply: Promise<Reply>,
  state: () => unknown,
  load?: () => Promise<unknown>,
): Promise<Reply | undefined> {
  const before = JSON.stringify(state());
  return replyOrDone(reply, async () => {
    await load?.();
    return JSON.stringify(state()) !== before;
  });
}

/** Asks once more where the reply is lost: only for what the server does once, however often it is asked. */
export async function askTwice<Reply>(ask: () => Promise<Reply>): Promise<Reply> {
  try {
    return await ask();
  } catch (failure) {
    if (failure !== ErrorCode.OUT_TIME) throw failure;
    return ask();
  }
}
