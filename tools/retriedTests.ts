import type { Reporter } from 'vitest/node';

/** Lists the tests that only passed after a retry, with their first error. */
export const retriedTests: Reporter = {
  onTestRunEnd(files) {
    const retried = files
      .flatMap((file) => [...file.children.allTests('passed')])
      .filter((test) => test.diagnostic()?.flaky);
    if (retried.length > 0) console.warn('These tests needed another try:');
    for (const test of retried) {
      const [reason] = test.result().errors?.[0]?.message.split('\n') ?? [];
      console.warn(`  ${test.module.relativeModuleId} > ${test.fullName}: ${reason}`);
    }
  },
};
