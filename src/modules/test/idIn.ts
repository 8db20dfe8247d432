/** The whole number at the start of a field. For an empty field it is NaN, which is not in any table. */
export const idIn = (field: { text: string }): number => Number.parseInt(field.text, 10);
