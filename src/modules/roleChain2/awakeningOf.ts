import * as xls from '#core/xls/xls';

/** The table row for awakening a form. Base roles have none. */
export const awakeningOf = (formId: number) =>
  xls
    .get('awakeBase')
    .getValues()
    .find(({ rroleID }) => rroleID === formId);
