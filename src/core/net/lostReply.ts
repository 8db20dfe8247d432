import { ErrorCode } from './ErrorCode';
import * as net from './net';
import { trackPending } from './pendingWork';

/**
 * Returns the reply to a request. If the reply is lost, `wasDone` checks whether the server has done the work all the
 * same. In that case, the result is undefined instead of an error.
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

/**
 * Returns the reply to a request that changes a state. If the reply is lost but `state` returns a new value, the server
 * has done the work, and the result is undefined instead of an error. If the server does not send changes of this state
 * by itself, `load` has to request the state.
 */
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

/** The latest request of each kind, by command and target. */
const latestRequests = new Map<string, object>();

/**
 * Sends a request, and sends it again if the reply is lost. Only for requests that have the same effect when they
 * arrive twice. If the player has made a newer request of this kind for the same target, the older one is not sent
 * again.
 */
export function askWithRetry<Reply extends object>(
  request: { readonly $reply?: Reply },
  target = 0,
): Promise<Reply> {
  const key = `${net.commandOf(request)} ${target}`;
  latestRequests.set(key, request);
  return net.sendAndWait(request, false, undefined, () => latestRequests.get(key) === request);
}
