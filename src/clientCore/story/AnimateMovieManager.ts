import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { withSpinner } from '#clientCore/frame/withSpinner';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { UnpackJsonManager } from '#core/res/UnpackJsonManager';
import { SoundManager } from '#core/sound/SoundManager';
import { AnimateMovieMain, type StoryParam } from './AnimateMovieMain';
import { figureOf } from './figures';
import type { StoryScript } from './StoryScript';

type CallBack = (choices: number[]) => void;

/** Shows stories, one at a time. Each is a script in `res/json/animate/<id>.json`. */
export class AnimateMovieManager {
  /** The script of the current story, or of the last one if no story is playing. */
  static animateTalkJson: StoryScript | null = null;
  private static onOver?: CallBack;
  private static param?: StoryParam;
  /** The music that continues after the current story. */
  private static musicBefore?: string;
  private static isShown = false;

  /**
   * Loads and shows a story. At the end, the callback gets the indexes of the chosen options. It also runs if the story
   * does not exist.
   */
  static showAnimateMovie(id: string, caller?: unknown, callBackFun?: CallBack): void {
    AnimateMovieManager.onOver = (choices) => callBackFun?.call(caller, choices);
    GlobalConfig.isStoryPlaying = true;
    void AnimateMovieManager.load(id);
  }

  /** Plays the music of a map. During a story, the story keeps its own music, and this music starts afterwards. */
  static playMusicOfPlace(path: string): void {
    if (AnimateMovieManager.isShown) AnimateMovieManager.musicBefore = path;
    else SoundManager.instance.playBgm(path);
  }

  /** Sets the parameters of the next story. They do not apply to later ones. */
  static setParam(param: StoryParam): void {
    AnimateMovieManager.param = param;
  }

  private static async load(id: string): Promise<void> {
    const script = await withSpinner(AnimateMovieManager.prepare(id));
    if (script) {
      AnimateMovieManager.openAnimateMovie(script);
    } else {
      console.warn(`there is no story ${id}`);
      AnimateMovieManager.runCallback([]);
    }
  }

  /**
   * Loads a story and all its files, so that no step has to wait, and makes it the current one. Returns null if it does
   * not exist.
   */
  static async prepare(id: string): Promise<StoryScript | null> {
    const script = await AnimateMovieManager.fetch(id);
    if (script) AnimateMovieManager.animateTalkJson = script;
    return script;
  }

  /** Loads a story and all its files in advance. Unlike `prepare`, this does not make it the current story. */
  static async fetch(id: string): Promise<StoryScript | null> {
    const path = pathConfig.getAnimateJsonPath(id);
    await res.load(path);
    const script: StoryScript | null = res.get(path);
    if (!script) return null;
    for (const id of script.music) SoundManager.instance.prepareBgm(pathConfig.getAnimateMusicPath(id));
    for (const files of filesOf(script)) await res.load(files);
    await Promise.all([res.load('atlas/animateMovie.atlas'), UnpackJsonManager.load('animateMovie')]);
    return script;
  }

  private static openAnimateMovie(script: StoryScript): void {
    EventManager.on(
      globalEvent.ANIMATE_MOVIE_PLAY_OVER,
      AnimateMovieManager,
      AnimateMovieManager.animateMoviePlayOver,
    );
    const movie = new AnimateMovieMain(script);
    movie.param = AnimateMovieManager.param;
    const { instance: sound } = SoundManager;
    AnimateMovieManager.musicBefore = sound.currBgm();
    AnimateMovieManager.isShown = true;
    sound.pauseBgm();
    if (script.defaultBgMusic) sound.playBgm(pathConfig.getAnimateMusicPath(script.defaultBgMusic));
    movie.startPlay();
  }

  private static animateMoviePlayOver(choices: number[] = []): void {
    const music = AnimateMovieManager.musicBefore;
    AnimateMovieManager.musicBefore = undefined;
    AnimateMovieManager.isShown = false;
    if (music) SoundManager.instance.playBgm(music);
    AnimateMovieManager.runCallback(choices);
  }

  /** Runs the callback of the story once. The callback may start the next story, so everything is reset before. */
  private static runCallback(choices: number[]): void {
    const callback = AnimateMovieManager.onOver;
    AnimateMovieManager.onOver = AnimateMovieManager.param = undefined;
    GlobalConfig.isStoryPlaying = false;
    callback?.(choices);
  }
}

/** Lists the files of a story, in the order in which they are loaded. */
function* filesOf({ talkNpcs, bg, talkInfoList }: StoryScript): Generator<string | string[]> {
  const entering = talkInfoList.flatMap((action) => (action.type === 'npcIn' ? [action.npcID] : []));
  for (const reference of new Set([...talkNpcs, ...entering]))
    yield pathConfig.getNpcPath(figureOf(reference));
  for (const id of bg) yield pathConfig.getAnimateBgPath(id);
}
