import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** Small test files that take minutes. In a fresh clone Vitest knows no durations, and would start them last. */
const LONG = /\/(tests\/scenes|server\/requests|playthrough\/road)\.test\.ts$/;

/** Starts the slowest test files first. Otherwise they would still be running when all others have ended. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const rank = ({ moduleId }: TestSpecification) => (LONG.test(moduleId) ? 0 : 1);
    return (await super.sort(files)).sort((a, b) => rank(a) - rank(b));
  }
}
