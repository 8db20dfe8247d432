/*
 * Describes the looks of fixed characters as plain data, keyed by numeric id. An entry in `ROLES`
 * gives a whole person: face, hair, colours and clothes. An entry in `FORMS` gives only clothes,
 * quality and sometimes new colours, so it needs a role to supply the rest. The clothes are `Cut`
 * values taken from the wardrobe modules while this one loads, whereas the imports of `Cut`,
 * `Theme` and `Sex` are types and vanish at run time. A lookup can give undefined: `ROLES` has
 * 1410013 and 1410014, but `FORMS` has no 1420013 or 1420014.
 */
import type { EyeColour } from './face';
import { HAIRDOS } from './hair';
import { HATS } from './hats';
import { BELTS, EARRINGS, FACE_PIECES, HAND_PIECES, NECKLACES } from './jewellery';
import type { Cut, Theme } from './look';
import type { Sex } from './person';
import { SHOES } from './shoes';
import { SKIRTS } from './skirts';
import { TOOLS } from './tools';
import { TOPS } from './tops';
import { TROUSERS } from './trousers';
import { WINGS } from './wings';

/**
 * What may differ between two forms of one role. Sex, eyes, mood and hairdo have no field here, so
 * an entry in `FORMS` that sets one of them does not compile.
 */
interface Form {
  /** Colours of this form, if they differ from those of the role. */
  theme?: Theme;
  /**
   * From 1 to 5, as in `Look`. `lookOf` makes the trim gold from 3 on and takes the accent colour
   * below that: role 1410009 with quality 3 gets gold trim instead of sky, while 1410001 with
   * quality 2 gets white. Pieces drawn through `fromQuality` appear only from their own threshold
   * on.
   */
  quality: number;
  /**
   * Top first, then skirt or trousers, then shoes, then the extras. The order matters where two
   * pieces fill the same slot: `outfit` merges the drawings with `Object.assign`, so the later
   * piece replaces the earlier one there. The hairdo is kept out of this list and stands in the
   * role's `hair`.
   */
  wears: Cut[];
}

/** A role. Its face and hair are the same in all forms, so that players recognise it. */
interface Role extends Form {
  /**
   * Required here, though optional in `Form`, since a role has nothing to fall back on. The third
   * entry is the hair colour, so a form with a theme of its own must repeat it to keep the hair
   * recognisable: 1410003 and 1420003 both have brown, 1410002 and 1430002 both have mint. Motif
   * and weave may change, as from bell to star in the latter pair.
   */
  theme: Theme;
  /**
   * Affects the face as well as the body: `expression` turns soft brows into strong ones for men.
   * Role 1410011 has mood 0, whose brows are soft, and so would get strong ones.
   */
  sex: Sex;
  /**
   * Stands apart from the theme, which has no place for an eye colour, so new colours for a form
   * leave the eyes as they are.
   */
  eyes: EyeColour;
  /**
   * Index in `MOODS` of `person.ts`, where 6 means open eyes, straight brows and a little mouth.
   * `expression` takes it modulo the eight moods, so 8 would give the same face as 0, but a
   * negative number or a fraction would find no entry and throw.
   */
  mood: number;
  /**
   * Only the shape of the hair. Its colour comes from the theme in use, so 1410001 has the flipped
   * hairdo in honey.
   */
  hair: Cut;
}

/** Roles in their first form. */
export const ROLES: Record<number, Role> = {
  1410001: {
    sex: 'female',
    eyes: 'green',
    mood: 1,
    hair: HAIRDOS.flipped,
    theme: ['lime', 'white', 'honey', 'feather', 'plain'],
    quality: 2,
    wears: [TOPS.sailor, TROUSERS.shorts, SHOES.ankleBoots, HATS.cap, BELTS.pouch, TOOLS.letter],
  },
  1410002: {
    sex: 'female',
    eyes: 'green',
    mood: 0,
    hair: HAIRDOS.lowTails,
    theme: ['white', 'green', 'mint', 'bell', 'plain'],
    quality: 2,
    wears: [TOPS.cape, SKIRTS.bubble, SHOES.strapped, HATS.pin, TOOLS.lantern],
  },
  1410003: {
    sex: 'male',
    eyes: 'amber',
    mood: 1,
    hair: HAIRDOS.bowl,
    theme: ['orange', 'cocoa', 'brown', 'flame', 'plaid'],
    quality: 1,
    wears: [TOPS.dungarees, TROUSERS.baggy, SHOES.clogs, HATS.bearEars, FACE_PIECES.freckles, TOOLS.chestnut],
  },
  1410004: {
    sex: 'female',
    eyes: 'blue',
    mood: 2,
    hair: HAIRDOS.buns,
    theme: ['sky', 'pink', 'blue', 'lotus', 'dots'],
    quality: 2,
    wears: [TOPS.camisole, SKIRTS.petals, SHOES.sandals, TOOLS.bubbles],
  },
  1410005: {
    sex: 'female',
    eyes: 'rose',
    mood: 6,
    hair: HAIRDOS.princess,
    theme: ['plum', 'ivory', 'night', 'strawberry', 'plain'],
    quality: 2,
    wears: [TOPS.vest, SKIRTS.pleated, SHOES.loafers, HATS.beret, FACE_PIECES.round, TOOLS.book],
  },
  1410006: {
    sex: 'female',
    eyes: 'amber',
    mood: 5,
    hair: HAIRDOS.ponytail,
    theme: ['red', 'gold', 'red', 'flower', 'ombre'],
    quality: 3,
    wears: [TOPS.offShoulder, SKIRTS.slit, SHOES.ballet, EARRINGS.hoop, TOOLS.foldingFan],
  },
  1410007: {
    sex: 'female',
    eyes: 'blue',
    mood: 0,
    hair: HAIRDOS.long,
    theme: ['ice', 'blue', 'blue', 'drop', 'ombre'],
    quality: 2,
    wears: [TOPS.crossed, SKIRTS.highWaisted, SHOES.embroidered, TOOLS.lyre],
  },
  1410008: {
    sex: 'female',
    eyes: 'green',
    mood: 6,
    hair: HAIRDOS.sideBraid,
    theme: ['forest', 'tan', 'moss', 'leaf', 'plain'],
    quality: 1,
    wears: [TOPS.cape, TROUSERS.cargo, SHOES.ankleBoots, HATS.toadstool, TOOLS.basket],
  },
  1410009: {
    sex: 'female',
    eyes: 'blue',
    mood: 6,
    hair: HAIRDOS.crownBraid,
    theme: ['silver', 'sky', 'honey', 'sun', 'plain'],
    quality: 3,
    wears: [TOPS.armour, SKIRTS.pleated, SHOES.greaves, TOOLS.sword],
  },
  1410010: {
    sex: 'female',
    eyes: 'violet',
    mood: 0,
    hair: HAIRDOS.wavy,
    theme: ['indigo', 'lemon', 'lilac', 'star', 'motif'],
    quality: 3,
    wears: [TOPS.robe, SKIRTS.long, SHOES.pointed, HATS.wizard, TOOLS.crystalBall],
  },
  1410011: {
    sex: 'male',
    eyes: 'amber',
    mood: 0,
    hair: HAIRDOS.wolfTail,
    theme: ['crimson', 'orange', 'night', 'maple', 'plain'],
    quality: 2,
    wears: [TOPS.crossed, TROUSERS.wide, SHOES.clogs, NECKLACES.scarf, TOOLS.sword],
  },
  1410012: {
    sex: 'female',
    eyes: 'night',
    mood: 0,
    hair: HAIRDOS.braids,
    theme: ['white', 'teal', 'silver', 'snow', 'plain'],
    quality: 2,
    wears: [TOPS.coat, SKIRTS.ruffled, SHOES.furBoots, HATS.knitted, TOOLS.potion],
  },
  1410013: {
    sex: 'female',
    eyes: 'blue',
    mood: 1,
    hair: HAIRDOS.sideTail,
    theme: ['teal', 'white', 'night', 'cloud', 'plain'],
    quality: 3,
    wears: [TOPS.jacket, TROUSERS.breeches, SHOES.tallBoots, FACE_PIECES.goggles, WINGS.paper],
  },
  1410014: {
    sex: 'female',
    eyes: 'amber',
    mood: 0,
    hair: HAIRDOS.loops,
    theme: ['gold', 'ivory', 'honey', 'sun', 'ombre'],
    quality: 4,
    wears: [TOPS.wideSleeved, SKIRTS.highWaisted, SHOES.embroidered, WINGS.stole, TOOLS.lantern],
  },
  1410015: {
    sex: 'female',
    eyes: 'rose',
    mood: 5,
    hair: HAIRDOS.twinTails,
    theme: ['black', 'rose', 'rose', 'sakura', 'motif'],
    quality: 3,
    wears: [TOPS.corset, SKIRTS.tutu, SHOES.tallBoots, NECKLACES.choker, TOOLS.parasol],
  },
};

/** Awakened forms of the roles. */
export const FORMS: Record<number, Form> = {
  1420001: {
    quality: 4,
    wears: [
      TOPS.uniform,
      SKIRTS.highLow,
      SHOES.tallBoots,
      HATS.beret,
      BELTS.pouch,
      WINGS.feathered,
      TOOLS.letter,
    ],
  },
  1420002: {
    quality: 4,
    wears: [TOPS.wideSleeved, SKIRTS.tiered, SHOES.ballet, HATS.wreath, WINGS.fairy, TOOLS.lantern],
  },
  1420003: {
    theme: ['gold', 'cocoa', 'brown', 'flame', 'plain'],
    quality: 4,
    wears: [TOPS.uniform, TROUSERS.baggy, SHOES.tallBoots, HATS.chef, FACE_PIECES.freckles, TOOLS.pan],
  },
  1420004: {
    quality: 4,
    wears: [TOPS.offShoulder, SKIRTS.mermaid, SHOES.heels, HATS.crown, WINGS.fins, TOOLS.bubbles],
  },
  1420005: {
    quality: 4,
    wears: [TOPS.robe, SKIRTS.long, SHOES.heels, HATS.top, FACE_PIECES.monocle, WINGS.paper, TOOLS.book],
  },
  1420006: {
    quality: 5,
    wears: [
      TOPS.offShoulder,
      SKIRTS.highLow,
      SHOES.ballet,
      HATS.phoenix,
      NECKLACES.collar,
      WINGS.stole,
      TOOLS.foldingFan,
    ],
  },
  1420007: {
    quality: 5,
    wears: [TOPS.wideSleeved, SKIRTS.ballGown, SHOES.embroidered, HATS.tiara, WINGS.stole, TOOLS.lyre],
  },
  1420008: {
    quality: 4,
    wears: [TOPS.robe, SKIRTS.long, SHOES.tallBoots, HATS.antlers, WINGS.leaves, TOOLS.sceptre],
  },
  1420009: {
    theme: ['white', 'gold', 'honey', 'sun', 'plain'],
    quality: 5,
    wears: [
      TOPS.armour,
      SKIRTS.highLow,
      SHOES.greaves,
      HATS.halo,
      HAND_PIECES.bracer,
      WINGS.feathered,
      TOOLS.sword,
    ],
  },
  1420010: {
    quality: 5,
    wears: [TOPS.mantle, SKIRTS.ballGown, SHOES.heels, HATS.wizard, WINGS.crystal, TOOLS.sceptre],
  },
  1420011: {
    theme: ['crimson', 'ice', 'night', 'maple', 'plain'],
    quality: 4,
    wears: [TOPS.armour, TROUSERS.plated, SHOES.greaves, HATS.conical, NECKLACES.scarf, TOOLS.sword],
  },
  1420012: {
    quality: 4,
    wears: [TOPS.mantle, SKIRTS.tiered, SHOES.furBoots, HATS.tiara, WINGS.crystal, TOOLS.potion],
  },
  1420015: {
    quality: 5,
    wears: [
      TOPS.corset,
      SKIRTS.ballGown,
      SHOES.heels,
      HATS.bow,
      FACE_PIECES.mask,
      WINGS.butterfly,
      TOOLS.parasol,
    ],
  },
  1430001: {
    theme: ['sky', 'white', 'honey', 'cloud', 'plain'],
    quality: 5,
    wears: [TOPS.mantle, SKIRTS.tiered, SHOES.tallBoots, HATS.captain, WINGS.sixfold, TOOLS.letter],
  },
  1430002: {
    theme: ['navy', 'lemon', 'mint', 'star', 'motif'],
    quality: 5,
    wears: [TOPS.cape, SKIRTS.ballGown, SHOES.heels, HATS.halo, WINGS.butterfly, TOOLS.lantern],
  },
  1430006: {
    theme: ['orange', 'purple', 'red', 'flower', 'ombre'],
    quality: 5,
    wears: [TOPS.wideSleeved, SKIRTS.ballGown, SHOES.ballet, HATS.phoenix, WINGS.sixfold, TOOLS.roundFan],
  },
};
