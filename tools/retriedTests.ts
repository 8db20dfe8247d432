import type { Reporter } from 'vitest/node';

/** Names at the end of a run the tests that passed only when they were tried again, with what they failed of. */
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
