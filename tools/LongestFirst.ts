import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** Short files that take minutes. A fresh clone knows no durations, and would begin them last. */
const LONG = /\/(tests\/scenes|server\/requests|playthrough\/road)\.test\.ts$/;

/** Begins with the files that would else run on alone at the end. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const rank = ({ moduleId }: TestSpecification) => (LONG.test(moduleId) ? 0 : 1);
    return (await super.sort(files)).sort((a, b) => rank(a) - rank(b));
  }
}
