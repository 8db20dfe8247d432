import type { IncomingMessage } from 'node:http';

/** Whether whoever asks can unpack the answer, and has not declined that. */
export const takesGzip = ({ headers }: IncomingMessage): boolean =>
  /\bgzip\b(?!\s*;\s*q=0(\.0*)?\s*(,|$))/.test(String(headers['accept-encoding'] ?? ''));
