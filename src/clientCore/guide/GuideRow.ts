import type { Row } from '#rules/tables';

export type { GuideLook } from '#rules/tables/guide';
export type GuideRow = Row<'newPlayerGuide'>;

/** The operation of the steps that only have something to say. */
export const CLICK_BLANK = 'clickBlank';
