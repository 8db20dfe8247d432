// Reads a whole database to check it. This runs as a separate process, because a truncated file crashes the process
// that reads it.
import { open } from 'lmdb';

try {
  const db = open({ path: process.argv[2], encoding: 'string', readOnly: true });
  const read = [...db.getRange().map(({ value }) => value.length)].length;
  if (read !== db.getStats().entryCount) throw new Error('some of its records are missing');
} catch (error) {
  console.log(error.message);
  process.exitCode = 1;
}
