/** The whole number that a field begins with. That of an empty one is NaN, which no table has. */
export const idIn = (field: { text: string }): number => Number.parseInt(field.text, 10);
