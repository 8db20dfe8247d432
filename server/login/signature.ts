import { createHash } from 'node:crypto';
import { settings } from '../core/settings';

type Fields = Record<string, string>;

/** The MD5 digest of all fields in the order of their names, and the key. */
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
