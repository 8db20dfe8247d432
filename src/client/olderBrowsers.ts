/** Array methods that browsers from before 2023 do not have. */
const POLYFILLS: Pick<unknown[], 'toSorted' | 'toReversed' | 'with'> & ThisType<unknown[]> = {
  toSorted(compare) {
    // Sorting a copy leaves the original order untouched.
    return [...this].sort(compare);
  },
  toReversed() {
    return [...this].reverse();
  },
  with(place, value) {
    const copy = [...this];
    // Negative places count from the end: -1 in three items sets index 2.
    copy[place < 0 ? place + copy.length : place] = value;
    return copy;
  },
};

// Keeps native methods, and adds missing ones as non-enumerable, hidden from `for...in`.
for (const [name, value] of Object.entries(POLYFILLS))
  if (!(name in Array.prototype)) Object.defineProperty(Array.prototype, name, { value, writable: true });
