/*
 * Dresses a figure whose drawing is replaced by a record of which piece each slot shows. The ids
 * come from the real clothes table, while the slots are made up so that pieces overlap. The tests
 * compare the worn pieces with that record, since a worn piece can be hidden by another.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { ClothData } from '#clientCore/data/ClothData';
import type { ClothInfo } from '#clientCore/data/ClothInfo';
import type { ClothPartInfo } from '#clientCore/data/ClothPartInfo';
import * as xls from '#core/xls/xls';
import { Person } from './Person';

/**
 * Gets a slot below, yet the first test expects it to be ignored.
 */
const UNKNOWN = 1;

/** Id of the piece of clothing that each slot of the figure shows. */
let shown: Record<string, number>;

/**
 * Writes to a variable of the module, because the constructor of `Person` already draws the
 * default clothes, before any field of this class would be initialised.
 */
class Doll extends Person {
  override resetPicture(slot: string): void {
    delete shown[slot];
  }
  protected override drawPart({ slotName }: ClothPartInfo, { id }: ClothInfo): void {
    shown[slotName] = id;
  }
}

/** Ids of clothes. The first three are of the same kind, but cover different slots. */
let [blouse, dress, vest, skirt, hat, hair, bun]: number[] = [];

beforeAll(async () => {
  await xls.load('itemCloth');
  const ofKind = (kind: number) =>
    xls
      .get('itemCloth')
      .getValues()
      .filter((row) => row.kind === kind)
      .map(({ clothesId }) => clothesId);
  [blouse, dress, vest] = ofKind(8);
  [skirt] = ofKind(12);
  [hat] = ofKind(2);
  [hair, bun] = ofKind(4);
  // The dress shares a slot with the blouse and one with the skirt, and the bun reaches the slot
  // of the hat.
  const slots = {
    [blouse]: ['top', 'sleeve'],
    [dress]: ['top', 'hips'],
    [vest]: ['top'],
    [skirt]: ['hips'],
    [hat]: ['head'],
    [hair]: ['fringe'],
    [bun]: ['fringe', 'head'],
    [UNKNOWN]: ['top'],
  };
  ClothData.initData(
    Object.fromEntries(
      Object.entries(slots).map(([id, names]) => [
        id,
        { id: Number(id), partArr: names.map((slotName) => ({ slotName, path: '', px: 0, py: 0 })) },
      ]),
    ),
  );
});

beforeEach(() => {
  shown = {};
});

test('a person wears one piece of each kind, and a free slot shows another piece or the body', () => {
  const doll = new Doll(1);
  doll.upByIdArr([skirt, blouse, UNKNOWN]);
  expect([doll.getWearginIds(), shown]).toEqual([
    [skirt, blouse],
    { hips: skirt, top: blouse, sleeve: blouse },
  ]);
  // The skirt stays worn beneath the dress. Nothing else fills the sleeve, so that slot goes back
  // to the body.
  doll.upById(dress);
  expect([doll.getWearginIds(), shown]).toEqual([[skirt, dress], { hips: dress, top: dress }]);
  // The blouse is no longer worn, so taking it off must not touch the dress of the same kind.
  doll.downById(blouse);
  expect(doll.isIdWearing(dress)).toBe(true);
  doll.downById(dress);
  expect([doll.getWearginIds(), shown]).toEqual([[skirt], { hips: skirt }]);
});

test('a kind with a default piece is never empty', () => {
  const doll = new Doll(1, [vest]);
  doll.upByIdArr([dress, hat]);
  doll.downById(dress);
  doll.downById(vest);
  expect([doll.getWearginIds(), shown]).toEqual([[vest, hat], { top: vest, head: hat }]);
  // Changes only the default. The vest stays on until `downAllCloth` puts the blouse in its place.
  doll.resetDefaultCloth([blouse]);
  doll.downAllCloth();
  expect(shown).toEqual({ top: blouse, sleeve: blouse });
});

test('tall hair stays under a hat, even if it is put on later, until the hat is taken off', () => {
  const doll = new Doll(1, [hair]);
  doll.upByIdArr([hat, bun]);
  expect(shown).toEqual({ fringe: bun, head: hat });
  doll.downById(hat);
  expect(shown).toEqual({ fringe: bun, head: bun });
});

test('a new outfit replaces the old one, even if both share pieces', () => {
  const doll = new Doll(2, [vest]);
  doll.upByIdArr([hat, skirt, blouse]);
  doll.replaceByIdArr([skirt, dress]);
  // The dress comes first because a map keeps the position of a key whose value is replaced.
  expect([doll.getWearginIds(), shown]).toEqual([[dress, skirt], { hips: dress, top: dress }]);
  // The dress gives way to the default vest, whereas the skirt has no default and simply comes
  // off.
  doll.replaceByIdArr([hat]);
  expect([doll.getWearginIds(), shown]).toEqual([[vest, hat], { top: vest, head: hat }]);
});
