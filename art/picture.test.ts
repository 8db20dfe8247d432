import { expect, test } from 'vitest';
import { SLOTS } from './people/slots';
import { picture } from './picture';

const PNG = '89504e470d0a1a0a';

/** Width and height as a PNG tells them. */
async function size(path: string): Promise<[number, number]> {
  const png = await picture(path);
  expect(png?.subarray(0, 8).toString('hex'), path).toBe(PNG);
  return [png!.readUInt32BE(16), png!.readUInt32BE(20)];
}

const json = async (path: string) => JSON.parse(String(await picture(path)));

test('every kind of path gives a picture of its size, an unknown one too', async () => {
  const sizes: Record<string, [number, number]> = {
    'res/map/map_1/1_2.png': [650, 550],
    'res/map/map_15/simple.png': [400, 254],
    'res/map/expandUI/deco/101.png': [0, 0],
    'res/itemUI/building/400003/5.png': [260, 300],
    'res/itemUI/seed/900001/5.png': [150, 180],
    'res/itemUI/decoration/301009.png': [220, 220],
    'res/itemLargeUI/decoration/301009.png': [300, 300],
    'res/itemIcon/fairySprite/2300001.png': [100, 100],
    'res/itemIcon/flowerWiki/900001.png': [120, 120],
    'res/cloth/icon/110904.png': [100, 100],
    'res/suit/21001061.png': [500, 750],
    'res/itemIcon/suits/male/2100106.png': [100, 100],
    'res/itemUI/role/1400001.png': [500, 750],
    'res/itemUI/roleRect/1410002.png': [200, 280],
    'res/itemUI/monster/1700001.png': [360, 360],
    'res/npc/1410002/3.png': [500, 750],
    'res/battle/skillIcon/1600001.png': [84, 84],
    'res/battle/buffIcon/3.png': [40, 40],
    'res/chat/emoji/3.png': [100, 100],
    'res/chat/bubbles/default.png': [120, 55],
    'res/bg/module/bg2.png': [1624, 750],
    'res/adventure/bgMissionS/3.png': [280, 170],
    'res/systemOpen/2_icon.png': [130, 130],
    'res/collection/cg/7/girl.png': [1000, 600],
    'commonRes/red.png': [26, 26],
    'nobody/knows/这个 名字.png': [84, 84],
    'constructor/toString.png': [84, 84],
  };
  for (const [path, expected] of Object.entries(sizes)) {
    const found = await size(path);
    if (expected[0]) expect(found, path).toEqual(expected);
  }
});

test('an atlas holds the skins that its folder names, inside its sheet', async () => {
  const { image, frames } = await json('atlas/commonBtn.atlas');
  const [width, height] = await size(image);
  expect(Object.keys(frames)).toContain('commonBtn/btn_l_y3.png');
  for (const [x, y, w, h] of Object.values<number[]>(frames)) {
    expect(x + w).toBeLessThanOrEqual(width);
    expect(y + h).toBeLessThanOrEqual(height);
  }
});

test('every piece of clothing dresses slots that the avatars have', async () => {
  const catalogue: Record<string, { partArr: { slotName: string; path: string }[] }> = await json(
    'res/json/clothItemInfo.json',
  );
  const { slots } = await json('res/dragonBone/woman.sk');
  const names = slots.map(({ name }: { name: string }) => name);
  expect(names.length).toBeGreaterThan(SLOTS.length);
  for (const [id, { partArr }] of Object.entries(catalogue)) {
    expect(partArr.length, id).toBeGreaterThan(0);
    for (const { slotName } of partArr) expect(names, id).toContain(slotName);
  }
  await size(catalogue['110904'].partArr[0].path);
});
