/** The side on which a figure stands, in the lower corner of the screen. */
export type Side = 'left' | 'right';
type Entrance = 'move' | 'ease' | 'visible';
export type BubbleName = `${'left' | 'middle' | 'right'}_${0 | 1 | 2}`;
type BoxName = BubbleName | 'base' | 'all';

/** A text that the player reads. "//" starts a new page, and "&name&" is replaced with the player's name. */
interface Line {
  /** File name of the recorded voice, if there is one. */
  sound?: string;
  talkContent: string;
}

export interface Talk extends Line {
  type: 'talk';
  pos: Side;
  /** "aside" is a text without a speaker. */
  mode?: 'normal' | 'aside' | 'shock';
}
export interface Float extends Line {
  type: 'float';
  pos: BubbleName;
  npcID: string;
}
export interface HideFloat {
  type: 'hideFloat';
  pos: BoxName | BoxName[];
}
export interface NpcIn {
  type: 'npcIn';
  /** Id of the figure, or "i" for the player's own character. An underscore and an expression can follow. */
  npcID: string;
  pos: Side;
  ani: Entrance;
}
export interface NpcOut {
  type: 'npcOut';
  pos: Side;
  ani: Entrance;
}
export interface Fullscreen {
  type: 'fullscreen';
  color: 'black' | 'white';
  /** Time in milliseconds until the color covers the screen. */
  transTime: number;
  /** Time in milliseconds for which the color then covers the screen. */
  coverTime: number;
}

/** A step of a story. It starts when the step before it is over. */
export type StoryAction =
  | Talk
  | Float
  | HideFloat
  | NpcIn
  | NpcOut
  | Fullscreen
  | { type: 'visible'; pos: Side; isShow: boolean }
  | { type: 'changeBg'; bgID: number }
  | { type: 'changeBgm'; id: number }
  | { type: 'shake'; range: number }
  | { type: 'choice'; options: string[] }
  | { type: 'playSound' | 'changeEmoj' | 'ease' };

/** The content of a story file, `res/json/animate/<id>.json`. */
export interface StoryScript {
  /** Path of the JSON schema, with which code editors complete and check the file. */
  $schema?: string;
  id?: number;
  /** Figures that are loaded before the story begins. */
  talkNpcs: string[];
  /** Backgrounds that are loaded before the story begins. */
  bg: number[];
  /** Music that is loaded before the story begins. */
  music: number[];
  defaultBg: number;
  defaultBgMusic?: number;
  canSkip?: boolean;
  backBtnShow?: boolean;
  talkInfoList: StoryAction[];
}

/** A text that the player has read, for the log. */
export interface LogEntry {
  name: string;
  content: string;
}
