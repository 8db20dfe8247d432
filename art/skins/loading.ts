/*
 * Maps the loading screen's picture names to shared recipes: the garden scene, the logo lettering,
 * text grounds, progress bar and small nature icons.
 */
import { bar, barBack, caption, icon, panel, type SkinBook, scene } from '../recipes';

export default {
  'unpack/bg': scene('garden', 'loading'),
  logo: caption('Veridan大陆', 'pink', 84),
  tipsBg: panel('paper'),
  textBg: panel('capsule'),
  loadBarBg: barBack(),
  loadBar: bar('green'),
  flower: icon('cherry-blossom'),
  landing1: icon('tulip'),
  landing2: icon('butterfly'),
  landing3: icon('sunflower'),
} satisfies SkinBook;
