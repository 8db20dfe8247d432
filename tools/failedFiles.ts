import { rmSync, writeFileSync } from 'node:fs';
import type { Reporter } from 'vitest/node';

/** Notes which files have failed where `FAILED_FILES` says, unless something went wrong outside of all tests. */
export const failedFiles: Reporter = {
  onTestRunEnd(files, errors) {
    const list = process.env.FAILED_FILES;
    if (!list) return;
    rmSync(list, { force: true });
    const failed = files.filter((file) => !file.ok()).map((file) => file.relativeModuleId);
    if (errors.length === 0) writeFileSync(list, JSON.stringify(failed));
  },
};
