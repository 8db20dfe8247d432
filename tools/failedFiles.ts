import { rmSync, writeFileSync } from 'node:fs';
import type { Reporter } from 'vitest/node';

/** Writes a list of the failed test files to the path in `FAILED_FILES`, unless there were errors outside of tests. */
export const failedFiles: Reporter = {
  onTestRunEnd(files, errors) {
    const list = process.env.FAILED_FILES;
    if (!list) return;
    rmSync(list, { force: true });
    const failed = files.filter((file) => !file.ok()).map((file) => file.relativeModuleId);
    if (errors.length === 0) writeFileSync(list, JSON.stringify(failed));
  },
};
