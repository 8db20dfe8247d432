/** The place of a figure: one of the lower corners of the screen. */
export type Side = 'left' | 'right';
type Entrance = 'move' | 'ease' | 'visible';
export type BubbleName = `${'left' | 'middle' | 'right'}_${0 | 1 | 2}`;
type BoxName = BubbleName | 'base' | 'all';

/** A line to be read. "//" turns a page, "&name&" is the player. */
interface Line {
  /** The name of its voice, if it has one. */
  sound?: string;
  talkContent: string;
}

export interface Talk extends Line {
  type: 'talk';
  pos: Side;
  /** "aside" is told by nobody. */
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
  /** The figure, and after an underscore its expression; "i" is the player's own. */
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
  /** Milliseconds to cover the screen, and to stay so. */
  transTime: number;
  coverTime: number;
}

/** One step of a story. Each begins when the one before it is over. */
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

/** A story as its file `res/json/animate/<id>.json` tells it. */
export interface StoryScript {
  /** By which editors complete the file. */
  $schema?: string;
  id?: number;
  /** The figures, backgrounds and music that are there before the story begins. */
  talkNpcs: string[];
  bg: number[];
  music: number[];
  defaultBg: number;
  defaultBgMusic?: number;
  canSkip?: boolean;
  backBtnShow?: boolean;
  talkInfoList: StoryAction[];
}

/** What the player has read, for those who want to read it again. */
export interface LogEntry {
  name: string;
  content: string;
}
