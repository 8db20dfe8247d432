/*
 * Holds the palettes for cloth and hair. An entry is a `Tone` of four shades, the form that `part`
 * takes: unless told otherwise it fills a shape with light and base and outlines it with line. The
 * name types are derived from the palettes, so a misspelt colour fails to compile.
 */
import { TONES, type Tone } from '../colour';

/**
 * The order is light, base, dark, line. As all four are strings, the compiler won't notice two
 * that are swapped.
 */
const dye = (light: string, base: string, dark: string, line: string): Tone => ({ light, base, dark, line });

/** The colours of cloth. Unlike the tones of the interface they reach from white to nearly black. */
export const DYES = {
  white: dye('#FFFFFF', '#FAF8FC', '#E2DEEE', '#A39BB8'),
  ivory: dye('#FFFDF5', '#FFF3DA', '#F0DBB2', '#B89A68'),
  silver: dye('#FAFCFF', '#D5DCEA', '#AAB4CC', '#6B7594'),
  black: dye('#736C8A', '#4A445F', '#363148', '#221E30'),
  red: dye('#FF9A8E', '#F2605C', '#D64248', '#932A34'),
  crimson: dye('#E8657A', '#C43852', '#9E2643', '#64162E'),
  coral: dye('#FFC9B8', '#FF9883', '#EE7464', '#AE4A42'),
  orange: dye('#FFD49A', '#FFAA55', '#EE8636', '#A85620'),
  gold: TONES.yellow,
  lemon: dye('#FFFAD0', '#FFEB85', '#F5CE55', '#B8922A'),
  lime: dye('#E8F9C4', '#BEE58A', '#96C962', '#5E8C38'),
  green: dye('#B4E3A0', '#78C072', '#519E58', '#32693C'),
  forest: dye('#72AE8C', '#42826A', '#2F6654', '#1D4238'),
  mint: dye('#DCFAEE', '#A2E8CE', '#72CCAE', '#3F8C76'),
  teal: dye('#93E2DE', '#45B8BE', '#2B929F', '#1B5E6C'),
  ice: dye('#F4FCFF', '#CDEBFA', '#A2CEEE', '#6391BA'),
  sky: TONES.blue,
  blue: dye('#9DC2FA', '#5E90E4', '#426EC4', '#2A4684'),
  navy: dye('#6A80BE', '#41548F', '#2F3D72', '#1D264A'),
  indigo: dye('#9690E0', '#645CB4', '#4A4394', '#2E2962'),
  lilac: dye('#F2E8FF', '#D2BAF6', '#B296E4', '#7A5EAE'),
  purple: dye('#CBA2F0', '#9C68D4', '#7C4AB4', '#502C7A'),
  plum: dye('#AC74AC', '#7E4884', '#60336A', '#3C1E44'),
  pink: dye('#FFE4EC', '#FFB8CC', '#F592B0', '#BC5A7C'),
  rose: dye('#FFA8C8', '#F46CA0', '#D84C86', '#942C5A'),
  tan: dye('#F4DFBA', '#DDBB88', '#C29A64', '#84623A'),
  brown: dye('#CE9E72', '#A6744C', '#865836', '#553520'),
  cocoa: dye('#9C7466', '#734E44', '#583A34', '#38221E'),
};

/**
 * Follows the keys of `DYES`: a new dye is allowed at once, and removing one shows up wherever its
 * name is still used.
 */
export type DyeName = keyof typeof DYES;

/**
 * These are the same objects as in `DYES`, in the order of the rainbow with lemon as the yellow,
 * so a changed dye changes here too.
 */
export const RAINBOW = [DYES.red, DYES.orange, DYES.lemon, DYES.green, DYES.sky, DYES.blue, DYES.purple];

/**
 * Some names, such as pink, brown and silver, also occur in `DYES` with other shades, so a name
 * alone doesn't tell the colour without its palette.
 */
export const HAIR_COLOURS = {
  brown: dye('#C98F63', '#A66B45', '#87502F', '#5E3420'),
  honey: dye('#FFE9B0', '#F7CB74', '#E0A348', '#A5691F'),
  pink: dye('#FFD3E0', '#FFA9C2', '#EC7FA2', '#B3517A'),
  rose: dye('#F59AB8', '#DB6490', '#B64674', '#7A2A4E'),
  mint: dye('#CFF5E3', '#93DFC3', '#63C0A0', '#38856B'),
  moss: dye('#A9C48A', '#7A9C60', '#5A7C48', '#385230'),
  lilac: dye('#E8DBFF', '#C4A9F2', '#A183DB', '#6C50A3'),
  night: dye('#7A749E', '#4E4974', '#393558', '#24213E'),
  red: dye('#FFB08E', '#EE7E54', '#CF5B3A', '#8E3826'),
  blue: dye('#C9EAFF', '#8CC7F0', '#5DA3D6', '#356F9E'),
  silver: dye('#FFFFFF', '#E9EAF5', '#C2C6DE', '#7F86A8'),
};

export type HairColour = keyof typeof HAIR_COLOURS;
