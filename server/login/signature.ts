import { createHash } from 'node:crypto';
import { settings } from '../core/settings';

type Fields = Record<string, string>;

/** Returns the MD5 hash of all fields, sorted by name, and the secret key. */
function signatureOf(fields: Fields): string {
  const names = Object.keys(fields).filter((name) => name !== 'sign');
  const text = names.sort().map((name) => `${name}=${fields[name]}`);
  return createHash('md5')
    .update(text.join('&') + settings.aggregatorKey)
    .digest('hex');
}

export function signed<Signed extends Fields>(fields: Signed): Signed & { sign: string } {
  return { ...fields, sign: signatureOf(fields) };
}

export function isSigned(fields: Partial<Fields>): boolean {
  return fields.sign === signatureOf(fields as Fields);
}
