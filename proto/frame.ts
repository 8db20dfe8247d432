/**
 * The binary format of messages. A socket message has one or more frames, each with its lengths, a JSON head
 * and a body.
 */

export interface FrameHead {
  cmd: string;
  type: number;
  seq: number;
  /** -1 marks an error reply, whose body is JSON text. */
  ret: number;
  uid: number;
}

export interface Frame {
  head: FrameHead;
  body: Uint8Array;
}

const LENGTHS = 9;
/**
 * Limit on the size of a head in bytes. Real heads have about a hundred, and parsing a huge one would delay
 * all players.
 */
const LONGEST_HEAD = 1000;
const encoder = new TextEncoder();
const decoder = new TextDecoder();

export function encodeFrame(head: FrameHead, body: Uint8Array): Uint8Array<ArrayBuffer> {
  const headBytes = encoder.encode(
    JSON.stringify({ cmd: head.cmd, type: head.type, seq: head.seq, ret: head.ret, uid: head.uid }),
  );
  const frame = new Uint8Array(LENGTHS + headBytes.length + body.length);
  const view = new DataView(frame.buffer);
  view.setUint32(0, frame.length, true);
  view.setUint32(4, headBytes.length + 5, true);
  frame.set(headBytes, LENGTHS);
  frame.set(body, LENGTHS + headBytes.length);
  return frame;
}

/**
 * Reads the frames of one socket message one at a time, so that each is handled before the next is read.
 * Calls `onBroken` for a frame that is invalid. If its lengths are wrong, the rest of the message is dropped.
 */
export function* readFrames(bytes: Uint8Array, onBroken: (reason: string) => void): Generator<Frame> {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  let start = 0;
  while (start < bytes.length) {
    const rest = bytes.length - start;
    const total = rest < LENGTHS ? 0 : view.getUint32(start, true);
    const headLength = rest < LENGTHS ? 0 : view.getUint32(start + 4, true);
    if (total < LENGTHS || total > rest || headLength < 5 || headLength + 4 > total) {
      onBroken(`frame of ${total} bytes with a head of ${headLength} in ${rest} bytes`);
      return;
    }
    const bodyStart = start + 4 + headLength;
    const end = start + total;
    const head = readHead(bytes.subarray(start + LENGTHS, bodyStart));
    if (head) yield { head, body: bytes.slice(bodyStart, end) };
    else onBroken('no head that names a message');
    start = end;
  }
}

function readHead(bytes: Uint8Array): FrameHead | null {
  if (bytes.length > LONGEST_HEAD) return null;
  try {
    const head = JSON.parse(decoder.decode(bytes));
    const isNumber = (value: unknown) => value === undefined || typeof value === 'number';
    return typeof head?.cmd === 'string' && [head.type, head.seq, head.ret, head.uid].every(isNumber)
      ? head
      : null;
  } catch {
    return null;
  }
}
