import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import { UnpackJsonManager } from '#clientCore/frame/UnpackJsonManager';
import { underSpinner } from '#clientCore/frame/underSpinner';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { SoundManager } from '#core/sound/SoundManager';
import { AnimateMovieMain, type StoryParam } from './AnimateMovieMain';
import { figureOf } from './figures';
import type { StoryScript } from './StoryScript';

type CallBack = (choices: number[]) => void;

/** Tells stories, one at a time: each is a script at `res/json/animate/<id>.json`. */
export class AnimateMovieManager {
  /** The story that is being told, or was told last. */
  static animateTalkJson: StoryScript | null = null;
  private static onOver?: CallBack;
  private static param?: StoryParam;
  /** What plays once the story that is shown has ended. */
  private static musicBefore?: string;
  private static isShown = false;

  /** The callback gets the options that the player chose, counted from 0, however the story ended. */
  static showAnimateMovie(id: string, caller?: unknown, callBackFun?: CallBack): void {
    AnimateMovieManager.onOver = (choices) => callBackFun?.call(caller, choices);
    GlobalConfig.isStoryTold = true;
    void AnimateMovieManager.load(id);
  }

  /** Plays the music of a place where a story may be told, which has its own until it ends. */
  static playMusicOfPlace(path: string): void {
    if (AnimateMovieManager.isShown) AnimateMovieManager.musicBefore = path;
    else SoundManager.instance.playBgm(path);
  }

  /** For the next story alone. */
  static setParam(param: StoryParam): void {
    AnimateMovieManager.param = param;
  }

  private static async load(id: string): Promise<void> {
    const script = await underSpinner(AnimateMovieManager.prepare(id));
    if (script) {
      AnimateMovieManager.openAnimateMovie(script);
    } else {
      console.warn(`there is no story ${id}`);
      AnimateMovieManager.tellCaller([]);
    }
  }

  /** Brings a story and all that it shows, so that no step has to wait. Null is one that is missing. */
  static async prepare(id: string): Promise<StoryScript | null> {
    const script = await AnimateMovieManager.fetch(id);
    if (script) AnimateMovieManager.animateTalkJson = script;
    return script;
  }

  /** The same ahead of time, while another story may be told. */
  static async fetch(id: string): Promise<StoryScript | null> {
    const path = pathConfig.getAnimateJsonPath(id);
    await res.load(path);
    const script: StoryScript | null = res.get(path);
    if (!script) return null;
    for (const id of script.music) SoundManager.instance.prepareBgm(pathConfig.getAnimateMusicPath(id));
    for (const files of filesOf(script)) await res.load(files);
    await res.load(['atlas/animateMovie.atlas', ...(UnpackJsonManager.getUnpackUrls('animateMovie') ?? [])]);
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
    AnimateMovieManager.tellCaller(choices);
  }

  /** Each caller hears of one end, and may ask for the next story at once. */
  private static tellCaller(choices: number[]): void {
    const tell = AnimateMovieManager.onOver;
    AnimateMovieManager.onOver = AnimateMovieManager.param = undefined;
    GlobalConfig.isStoryTold = false;
    tell?.(choices);
  }
}

/** Everything that a story shows, in the order in which it is fetched. */
function* filesOf({ talkNpcs, bg, talkInfoList }: StoryScript): Generator<string | string[]> {
  const entering = talkInfoList.flatMap((action) => (action.type === 'npcIn' ? [action.npcID] : []));
  for (const reference of new Set([...talkNpcs, ...entering]))
    yield pathConfig.getNpcPath(figureOf(reference));
  for (const id of bg) yield pathConfig.getAnimateBgPath(id);
}
