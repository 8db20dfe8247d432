import { unpackedSkins } from './skin';
import { namedSkins } from './views';

/**
 * Files that a new player needs in the first minutes, in this order. A name without a dot means all skins of that
 * feature. Other files are listed only if they take long to make; the rest is made on request.
 */
const FIRST_MINUTES = `
  fonts/ZCOOLKuaiLeStart.woff2 fonts/Fredoka.woff2 fonts/FredokaBold.woff2 fonts/ZCOOLKuaiLe.woff2
  alert commonRes commonBtn loading login2 res/bg/module/bg3.png unpack/login2/login.sk.png
  res/json/clothItemInfo.json roleCreate res/bg/animateMovie/2.png res/bg/animateMovie/1.png res/bg/animateMovie/3.png
  animateMovie commonUI res/bg/module/bg1.png res/dragonBone/woman.sk.png res/dragonBone/man.sk.png person
  res/animate/gameStart/gamestart_01.sk.png res/bg/animateMovie/6.png res/bg/animateMovie/12.png
  main commonRes2 res/map/map_1/simple.png newPlayerGuide res/animate/expand/expandReward.sk.png
  task shoppingMall res/bg/module/bg24.png shop worldMap res/bg/module/bg27.png res/map/map_11/simple.png
  clothChange res/bg/module/bg2.png clothTab familyTailor produce mapExpand
  adventure res/bg/module/bg15.png linkGame miniGame res/bg/module/bg17.png miniGameResult
  spirittree res/bg/module/bg16.png formation res/bg/module/bg14.png pray selectRole battleArray
  res/bg/module/bg10.png fightInfo res/battle/bg/1.png battle fight battleResult
`
  .trim()
  .split(/\s+/);

/** Returns the paths to draw ahead: those of the first minutes, then the skins of all other screens. */
export function pathsAhead(): string[] {
  const folders = new Set(namedSkins().map((path) => path.slice(0, path.lastIndexOf('/'))));
  const sheets = [...folders].filter((folder) => !/^(res|unpack)\//.test(folder));
  const skins = [...sheets.map((folder) => `atlas/${folder}.png`), ...unpackedSkins()];
  const skinsOf = (feature: string) => skins.filter((path) => /^\w+\/(\w+)/.exec(path)?.[1] === feature);
  const first = FIRST_MINUTES.flatMap((each) => (each.includes('.') ? each : skinsOf(each)));
  return [...new Set([...first, ...skins])];
}
