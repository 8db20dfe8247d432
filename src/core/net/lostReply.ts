import { ErrorCode } from './ErrorCode';
import * as net from './net';
import { trackPending } from './pendingWork';

/**
 * Gives the reply. Where that is lost, its work may have been done all the same: then `wasDone` looks at how things
 * stand, and if so this gives nothing, but does not fail.
 */
export function replyOrDone<Reply>(
  reply: Promise<Reply>,
  wasDone: () => boolean | Promise<boolean>,
): Promise<Reply | undefined> {
  return trackPending(orDone(reply, wasDone));
}

async function orDone<Reply>(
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

/** By command and target, what was asked for last. */
const wishes = new Map<string, object>();

/**
 * Asks once more where the reply is lost: only for what the server does once, however often it is asked. Meanwhile
 * the player may have wished otherwise, by a newer request of that kind for the same target: then that alone counts.
 */
export function askWithRetry<Reply extends object>(
  request: { readonly $reply?: Reply },
  target = 0,
): Promise<Reply> {
  const wish = `${net.commandOf(request)} ${target}`;
  wishes.set(wish, request);
  return net.sendAndWait(request, false, undefined, () => wishes.get(wish) === request);
}
