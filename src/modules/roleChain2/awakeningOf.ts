import * as xls from '#core/xls/xls';

/** The row by which a form is reached; a base role has none. */
export const awakeningOf = (formId: number) =>
  xls
    .get('awakeBase')
    .getValues()
    .find(({ rroleID }) => rroleID === formId);
