/*
 * Checks that requested paths get pictures, that generated data files agree with the pictures and
 * names they refer to, and how requests end when a drawing process fails. Calls of `picture` go
 * through real worker processes, and the tests share these workers as well as the spied `fork`.
 * The failure tests therefore begin with `reloadDrawings`, which ends the idle workers, so that a
 * new process has to start. Names used by the client are found by searching the sources under
 * `src`, relative to the working directory.
 */
import { type ChildProcess, fork } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import sharp from 'sharp';
import { expect, test, vi } from 'vitest';
import { SLOTS } from './people/slots';
import { isStandIn, picture, reloadDrawings } from './picture';
import { skeleton } from './skeletons/skeleton';
import { isGuessed, readSkins } from './skin';
import { allRows } from './tables';
import { namedSkins } from './views';

// With `spy`, the real `fork` still runs, but its calls are recorded. Tests can thus replace it or
// reach the process that it returned.
vi.mock('node:child_process', { spy: true });

async function size(path: string): Promise<[number, number]> {
  const { format, width, height } = await sharp((await picture(path))!).metadata();
  expect(format, path).toBe('webp');
  return [width, height];
}

/**
 * A file that does not exist gives null, which becomes null again here. The test then fails as
 * soon as it takes a property from the result.
 */
const json = async (path: string) => JSON.parse(String(await picture(path)));

/**
 * The pattern needs the `g` flag. Without it, `match` would return the first match with its groups
 * instead of a list of whole matches.
 */
function namedByClient(pattern: RegExp): string[] {
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .map((file) => readFileSync(`src/${file}`, 'utf8'));
  return [...new Set(sources.flatMap((text) => text.match(pattern) ?? []))];
}

test('every kind of path gives a picture, even an unknown one', async () => {
  // The last path consists of names that plain objects inherit. A careless lookup by key would
  // find a function for them instead of nothing.
  const paths = [
    'res/map/map_1/1_2.png',
    'res/map/map_15/simple.png',
    'res/map/expandUI/deco/101.png',
    'res/itemUI/building/400003/5.png',
    'res/itemUI/seed/900001/5.png',
    'res/itemUI/decoration/301009.png',
    'res/itemLargeUI/decoration/301009.png',
    'res/itemIcon/fairySprite/2300001.png',
    'res/itemIcon/flowerWiki/2.png',
    'res/cloth/icon/110904.png',
    'res/suit/21001061.png',
    'res/itemIcon/suits/male/2100106.png',
    'res/itemUI/role/1400001.png',
    'res/itemUI/roleRect/1410002.png',
    'res/itemUI/monster/1700001.png',
    'res/npc/1410002/3.png',
    'res/battle/skillIcon/1600001.png',
    'res/battle/buffIcon/3.png',
    'res/chat/emoji/3.png',
    'res/chat/bubbles/default.png',
    'res/bg/module/bg2.png',
    'res/adventure/bgMissionS/3.png',
    'res/systemOpen/2_icon.png',
    'res/collection/cg/2/1420003.png',
    'res/collection/badge/lv999999999.png',
    'commonRes/red.png',
    'nobody/knows/这个 名字.png',
    'constructor/toString.png',
  ];
  for (const path of paths) {
    const [width, height] = await size(path);
    expect(Math.min(width, height), path).toBeGreaterThan(20);
  }
});

test('the tiles of a map have the size that its data file gives', async () => {
  const { childSize } = await json('res/map/map_1/data.json');
  expect(await size('res/map/map_1/1_2.png')).toEqual(childSize);
});

test('an atlas contains all skins of its folder, within its sheet', async () => {
  const { image, frames } = await json('atlas/commonBtn.atlas');
  const [width, height] = await size(image);
  expect(Object.keys(frames)).toContain('commonBtn/btn_l_y3.png');
  // A frame may touch the edge of the sheet, but not cross it. Frames that overlap each other are
  // not noticed here.
  for (const [x, y, w, h] of Object.values<number[]>(frames)) {
    expect(x + w).toBeLessThanOrEqual(width);
    expect(y + h).toBeLessThanOrEqual(height);
  }
});

test('each skin that a view or the code names is defined, so that no misspelt name gets a guessed picture', async () => {
  await readSkins();
  // The pattern finds single-quoted literals with at least one folder. Names that are put together
  // at run time do not match.
  const skins = [...namedSkins(), ...namedByClient(/(?<=')[\w-]+(\/[\w-]+)+\.png(?=')/g)];
  const guessed = skins.filter((path) => !path.startsWith('res/') && isGuessed(path));
  expect(guessed, 'mend the names, or give them a line in art/skins').toEqual([]);
});

test('every piece of clothing uses slots that the avatars have', async () => {
  const catalogue: Record<string, { partArr: { slotName: string; path: string }[] }> = await json(
    'res/json/clothItemInfo.json',
  );
  const { slots } = await json('res/dragonBone/woman.sk');
  const names = slots.map(({ name }: { name: string }) => name);
  expect(names.length).toBeGreaterThan(SLOTS.length);
  for (const [id, { partArr }] of Object.entries(catalogue)) {
    // Without this check, a piece with no parts would pass, since the loop below would have
    // nothing to compare.
    expect(partArr.length, id).toBeGreaterThan(0);
    for (const { slotName } of partArr) expect(names, id).toContain(slotName);
  }
  await size(catalogue['110904'].partArr[0].path);
});

test('the sheet of each skeleton contains all its parts, so that none gets a guessed picture', () => {
  const figures = [
    ...allRows('characterId').map(({ characterId }) => characterId),
    ...allRows('monsterBase').map(({ monAppear }) => monAppear),
  ];
  const effects = [
    ...allRows('SkillBase').flatMap(({ effectIdx, artEffect, castEffect }) => [
      effectIdx,
      artEffect,
      castEffect,
    ]),
    ...allRows('BuffBase').map(({ effectId }) => effectId),
  ];
  const paths = [
    ...namedByClient(/(?<=')[\w/ ]+\/[\w ]+\.sk(?=')/g),
    ...figures.flatMap((id) => [`res/battle/fighter/${id}.sk`, `res/itemUI/roleAni/${id}.sk`]),
    ...effects.filter(Boolean).map((name) => `res/battle/effect/${name}.sk`),
  ];
  const lacking = paths.flatMap((path) => {
    const { atlas, skins, animations } = skeleton(path);
    const worn = Object.values(skins).flatMap((skin) => Object.values(skin));
    // Animations can swap the part in a slot, so these parts must be in the sheet as well as those
    // of the skins. An animation without slot changes adds nothing.
    const changes = animations.flatMap(({ slots = {} }) => Object.values(slots).flat());
    // Parts without a path become an empty list, which `flatMap` drops.
    return [...worn, ...changes]
      .flatMap((part) => part.path ?? [])
      .filter((part) => !(part in atlas!.frames));
  });
  expect(lacking).toEqual([]);
});

// The two cases fail by different routes. A missing executable makes `fork` return a process that
// emits `error` later, while the second case throws inside the constructor of the worker.
test.each<[string, (reallyFork: typeof fork) => ChildProcess]>([
  ['the process cannot be started', (reallyFork) => reallyFork('nowhere', { execPath: '/nowhere/node' })],
  [
    'the system has no room for another process',
    () => {
      throw new Error('no memory');
    },
  ],
])('a request fails if %s, and the next one succeeds', async (_, start) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  reloadDrawings();
  // The imported `fork` is the spy itself, so calling it from its own replacement would never end.
  const { fork: reallyFork } =
    await vi.importActual<typeof import('node:child_process')>('node:child_process');
  vi.mocked(fork).mockImplementation(() => start(reallyFork));
  await expect(picture('res/bg/module/bg2.png')).rejects.toThrow();
  // Gives the spy its real behaviour back, which the next request needs to start a worker.
  vi.mocked(fork).mockReset();
  await size('res/bg/module/bg2.png');
});

test('if a drawing process is killed, another picture stands in until the next request', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Forgets the calls of earlier tests, so that the first result below is the worker of this
  // request.
  vi.mocked(fork).mockClear();
  reloadDrawings();
  const drawn = picture('res/bg/module/bg2.png');
  // The start may come some time after the request, because a stopped worker still counts until
  // its process has exited.
  await expect.poll(() => vi.mocked(fork).mock.results.length).toBe(1);
  vi.mocked(fork).mock.results[0].value.kill('SIGKILL');
  expect(isStandIn((await drawn)!)).toBe(true);
  expect(isStandIn((await picture('res/bg/module/bg2.png'))!)).toBe(false);
});
