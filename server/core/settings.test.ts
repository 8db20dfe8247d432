/*
 * Checks which texts `parseSettings` accepts, and that its errors say which setting is wrong.
 */
import { expect, test } from 'vitest';
import { parseSettings } from './settings';

test.each([
  ['"hosts": "garden.example"', '"hosts" must be a list'],
  ['"hosts": ["garden.example", "*.garden.example"]', '"hosts" must be a list'],
  ['"hosts": ["http//garden.example"]', '"hosts" must be a list'],
  ['"hosts": null', '"hosts" must be a list'],
  ['"developerGateways": [{ "name": "here" }]', '"developerGateways" must be a list'],
  ['"cashDesk": "true"', '"cashDesk" must be true or false'],
  ['"aggregatorKey": 12345', '"aggregatorKey" must be a text'],
  ['"hosts": [', 'JSON'],
])('settings.json with %s is refused', (setting, message) => {
  // The braces are added here, so the last case is a list that never closes, and its message comes
  // from the JSON parser.
  expect(() => parseSettings(`{ ${setting} }`)).toThrow(message);
});

test('settings.json takes host names and addresses, and need not name every setting', () => {
  const hosts = ['garden.example', 'https://花园.example/', 'localhost:8080', '[fe80::1]'];
  // The text begins with a byte order mark, and `cashDesk` comes from the example file.
  expect(parseSettings(`\uFEFF${JSON.stringify({ hosts })}`)).toMatchObject({ hosts, cashDesk: false });
  expect(() => parseSettings('[]')).toThrow('one object');
});
