/**
 * An item in a garden plan: its building id, its place on the map in pixels, and its state. Decorations can be
 * mirrored, workshops are idle, working or done, and flowers are in some state between dry and ripe.
 */
export type Spot = readonly [buildId: number, x: number, y: number, how?: ItemState];
export type ItemState =
  | 'plain'
  | 'mirrored'
  | 'idle'
  | 'working'
  | 'done'
  | 'dry'
  | 'hungry'
  | 'sprouting'
  | 'leafy'
  | 'weedy'
  | 'budding'
  | 'ripe';

export interface GardenPlan {
  /** Ids of the map areas that are unlocked. */
  areas: readonly number[];
  spots: readonly Spot[];
}

/** Lowest id of a workshop. Decorations have lower ids. */
const FIRST_WORKSHOP = 400001;
const FLOWER_BOX = 300002;

/** The garden of a new player without the guide. It has flower beds near the entrance, and workshops behind them. */
export const NEW_PLAYER: GardenPlan = {
  areas: [],
  spots: [
    [900001, 923, 1170, 'ripe'],
    [900004, 923, 1305, 'weedy'],
    [900003, 1040, 1372, 'budding'],
    [900002, 1157, 1440, 'sprouting'],
    [900006, 1274, 1372, 'budding'],
    [900005, 1040, 1237, 'ripe'],
    [900001, 1391, 1305, 'dry'],
    [900003, 1391, 1440, 'hungry'],
    [900008, 1508, 1237, 'sprouting'],
    [900002, 1508, 1372, 'ripe'],

    [400001, 730, 1360, 'done'],
    [400002, 1680, 1480, 'working'],
    [400003, 800, 900, 'idle'],
    [400004, 1600, 890, 'working'],
    [400005, 980, 740, 'done'],
    [400006, 1400, 790, 'idle'],

    [309001, 1196, 1170],
    [300004, 1079, 1180],
    [300004, 1313, 1180, 'mirrored'],
    [301006, 1110, 1240],
    [301006, 1290, 1240, 'mirrored'],
    [301003, 1196, 1230],
    [301003, 1196, 1300, 'mirrored'],
    [301025, 810, 1080],
    [301005, 1680, 1040, 'mirrored'],
    [301005, 1220, 700],
    [301026, 1040, 1480],
    [301001, 610, 1380],
    [301001, 1625, 1310, 'mirrored'],
    [301002, 1060, 1000],
    [301032, 700, 840],
    [300003, 1470, 1490],
    [300003, 1548, 1490],
    [300003, 962, 1460],
    [300003, 884, 1460],
    [300006, 1310, 930],
    [FLOWER_BOX, 1391, 1175],
    [301024, 1330, 1085],
    [301007, 1590, 720, 'mirrored'],
    [301008, 1440, 660],
    [301007, 790, 770],
    [301028, 1274, 1462, 'mirrored'],
    [301029, 870, 790],
    [301031, 1510, 800, 'mirrored'],
    [300001, 665, 930],
    [300001, 1490, 905, 'mirrored'],
  ],
};

/**
 * The garden of a new player with the guide. The player builds the workshops and plants most flowers in its lessons. No
 * flower is ripe before the guide ends.
 */
export const GUIDED_PLAYER: GardenPlan = {
  areas: [],
  spots: [
    [900005, 923, 1170, 'leafy'],
    [900004, 923, 1305, 'leafy'],
    [900003, 1040, 1372, 'sprouting'],
    [900006, 1508, 1372, 'budding'],
    [301008, 730, 1360],
    [301007, 1680, 1480],
    [301010, 820, 900],
    [301009, 1600, 890],
    // These decorations keep the player from planting flowers in this corner, where the guide's buttons would cover
    // them.
    [FLOWER_BOX, 1391, 1290],
    [300003, 1352, 1200],
    [300003, 1430, 1200],
    [300003, 1508, 1200],
    [301003, 1430, 1120],
    ...NEW_PLAYER.spots.filter(([buildId]) => buildId < FIRST_WORKSHOP && buildId !== FLOWER_BOX),
  ],
};

/** A simulated player's garden with many trees. */
export const WOODS: GardenPlan = {
  areas: [105, 201, 106],
  spots: [
    [400001, 900, 970, 'working'],
    [400003, 1380, 960, 'done'],
    [400005, 470, 1170, 'idle'],
    [900005, 806, 1080, 'ripe'],
    [900005, 923, 1148, 'budding'],
    [900001, 806, 1215, 'ripe'],
    [900009, 923, 1283, 'sprouting'],
    [900010, 1313, 1148, 'ripe'],
    [900003, 1430, 1080, 'dry'],
    [301007, 330, 1060],
    [301008, 250, 1350],
    [301007, 440, 1360, 'mirrored'],
    [301008, 1600, 1070],
    [301008, 1650, 1210, 'mirrored'],
    [301004, 1490, 1280],
    [301010, 1160, 1280],
    [301010, 1010, 1410, 'mirrored'],
    [309003, 1240, 1380],
    [309007, 1120, 1410],
    [300001, 1060, 1250],
    [300001, 1300, 1290, 'mirrored'],
    [300001, 740, 1310],
    [301026, 320, 1190],
    [301031, 420, 1230, 'mirrored'],
    [309002, 1340, 1450],
    [300003, 680, 1030],
    [300003, 680, 1120, 'mirrored'],
    [300004, 1040, 960],
    [300004, 1240, 970, 'mirrored'],
    [301013, 2130, 1720],
    [301016, 2010, 1700],
  ],
};

/** A simulated player's garden at the water. */
export const WATERSIDE: GardenPlan = {
  areas: [105, 201, 202, 304],
  spots: [
    [400007, 900, 970, 'done'],
    [400013, 1420, 970, 'working'],
    [400014, 480, 1230, 'working'],
    [900002, 1313, 1148, 'ripe'],
    [900002, 1430, 1215, 'sprouting'],
    [900008, 1547, 1148, 'ripe'],
    [900008, 1313, 1283, 'budding'],
    [900006, 806, 1148, 'weedy'],
    [900007, 2130, 1720, 'ripe'],
    [900011, 2600, 1800, 'ripe'],
    [300006, 1010, 1330],
    [301011, 820, 1290],
    [301011, 1210, 1310, 'mirrored'],
    [309006, 1710, 1230],
    [301009, 400, 1070],
    [301002, 690, 1200],
    [301025, 1000, 1450],
    [300002, 700, 1310],
    [301028, 1500, 1370, 'mirrored'],
    [301001, 600, 1370],
    [300004, 900, 1200],
    [300004, 1220, 970],
    [301019, 480, 220],
    [300007, 700, 210],
    [300007, 800, 280, 'mirrored'],
    [301020, 610, 290],
    [301012, 2710, 1960],
    [301013, 2500, 1830, 'mirrored'],
    [301014, 2760, 1760],
    [301015, 2880, 1860],
    [301016, 2050, 1780],
  ],
};

/** A simulated player's garden on the clouds. */
export const CLOUDS: GardenPlan = {
  areas: [105, 201, 304, 303],
  spots: [
    [400009, 860, 970, 'working'],
    [400016, 1400, 970, 'done'],
    [400017, 470, 1170, 'idle'],
    [900010, 1040, 1305, 'ripe'],
    [900010, 1508, 1305, 'budding'],
    [900004, 1508, 1170, 'ripe'],
    [900004, 1391, 1373, 'ripe'],
    [900006, 1391, 1238, 'sprouting'],
    [900001, 923, 1238, 'hungry'],
    [301019, 440, 230],
    [301018, 640, 220],
    [301023, 780, 200, 'mirrored'],
    [301021, 560, 320],
    [301021, 860, 260, 'mirrored'],
    [301019, 1250, 240, 'mirrored'],
    [301018, 1450, 220],
    [300007, 1340, 330],
    [301020, 1130, 210],
    [301022, 1540, 260],
    [301030, 1060, 1150],
    [309001, 760, 1210],
    [301024, 1060, 970],
    [301002, 1640, 1370, 'mirrored'],
    [301007, 240, 1150],
    [301007, 420, 1350, 'mirrored'],
    [301032, 760, 1320],
    [301032, 800, 1340, 'mirrored'],
    [300004, 650, 1280],
    [300004, 1240, 970],
    [300002, 1240, 1480],
  ],
};
