/** Logs the messages of the protocol to the browser's console, each as a collapsed group. */

const OK_STYLE = 'background:#aae89b';
const ERROR_STYLE = 'background:#eebc65';

export function logSent(name: string, message: object): void {
  log('>>>', name, masked(message), OK_STYLE);
}

export function logReceived(name: string, message: object): void {
  log('<<<', name, masked(message), OK_STYLE);
}

export function logRefused(name: string, reason: string): void {
  log('<<<', name, reason, ERROR_STYLE);
}

function log(arrow: string, name: string, content: unknown, style: string): void {
  console.groupCollapsed(`%c${arrow} ${name}`, style);
  console.log(content);
  console.groupEnd();
}

/** Returns a copy of a message in which all login tokens are masked. */
function masked(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(masked);
  if (typeof value !== 'object' || value === null || value instanceof Uint8Array) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, field]) => [key, key === 'token' && field ? '***' : masked(field)]),
  );
}
