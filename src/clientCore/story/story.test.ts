/*
 * Runs whole stories on a real stage and checks what the player sees, which music plays and what
 * is reported at the end. `play` starts a story from a list of steps and returns its view; the
 * tests then send taps to that view and wait for texts, panels or the end event. The stage, the
 * frame and the table of figures are set up once and shared. `ends` starts empty at each `play`,
 * and after each test a story that is still running is closed.
 */
import { Ticker } from 'pixi.js';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { setUpFrame } from '#clientCore/frame/setUpFrame';
import { registerComponents } from '#core/component/registerComponents';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { SoundManager } from '#core/sound/SoundManager';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { music, SoundChannel } from '#engine/sound';
import { stage } from '#engine/stage';
import { AnimateMovieMain, type StoryParam } from './AnimateMovieMain';
import { AnimateMovieManager } from './AnimateMovieManager';
import type { StoryAction } from './StoryScript';

const caller = {};
/** The choices that each finished story has reported. */
let ends: number[][];

beforeAll(async () => {
  registerComponents();
  await stage.start(document.body);
  await setUpFrame();
  // An `npcIn` step looks up the figure's name and position in this table as soon as it starts.
  await xls.load('npcBase');
  // Use a name with characters that have a meaning in story texts or in `replace`. They must appear unchanged.
  LocalInfo.userInfo.nick = "a//$'";
  // Registered once for all tests. The listener reads the variable at each event, so it fills the
  // array that the latest `play` has created.
  EventManager.on(globalEvent.ANIMATE_MOVIE_PLAY_OVER, caller, (choices) => ends.push(choices!));
});
afterEach(() => {
  // Some tests stop in the middle of a story, which would otherwise still lie on the layer when
  // the next test looks there.
  EventManager.event('force_close_animate_movie');
  Ticker.shared.speed = 1;
});

function play(talkInfoList: StoryAction[], param?: StoryParam): AnimateMovieMain['view'] {
  // Must come before `startPlay`, because a story whose steps take no time ends and reports inside
  // that call.
  ends = [];
  const movie = new AnimateMovieMain({ talkNpcs: [], bg: [], music: [], defaultBg: 1, talkInfoList });
  movie.param = param;
  movie.startPlay();
  return movie['view'];
}
const story = () => LayerManager.upMainLayer.children;
const panel = (name: string) => LayerManager.upMainLayer.getChildByName(name) as any;
const say = (talkContent: string): StoryAction => ({ type: 'talk', pos: 'left', talkContent });
const ask = (...options: string[]): StoryAction => ({ type: 'choice', options });

test('a tap completes a page or turns to the next one, and the log shows the text again', async () => {
  const { mcTalkDialog, btnShowLog } = play([
    { type: 'npcIn', npcID: 'i', pos: 'left', ani: 'visible' },
    say('早安//&name&！'),
    say(''),
  ]);
  const { txtTalk, txtLeftName } = mcTalkDialog;
  const touch = () => mcTalkDialog.event(Events.CLICK);
  expect(txtLeftName.text).toBe(LocalInfo.userInfo.nick);
  // Check more often than letters appear, so that a busy machine does not miss one.
  await vi.waitFor(() => expect(txtTalk.text).toBe('早'), { interval: 10 });
  touch();
  expect(txtTalk.text).toBe('早安');
  // The page is complete, so this tap turns it, and the next page begins without letters.
  touch();
  expect(txtTalk.text).toBe('');
  touch();
  expect(txtTalk.text).toBe("a//$'！");

  btnShowLog.event(Events.CLICK);
  // A text is logged as a single entry when it begins, with its pages joined by line breaks.
  const [entry] = panel('log').box.content.children;
  expect([entry.txtTitle.text, entry.txtContent.text]).toEqual([txtLeftName.text, "早安\na//$'！"]);
  panel('log').destroy();
  // Leads from the second page to the empty text, which needs a tap of its own before the story
  // ends.
  touch();
  expect(ends).toEqual([]);
  touch();
  expect(ends).toEqual([[]]);
  expect(story()).toEqual([]);
});

test('typed words do not move while the rest of the text appears', async () => {
  const { mcTalkDialog } = play([say('早//安 good morning garden')]);
  const { txtTalk } = mcTalkDialog;
  txtTalk.width = 150;
  const shown: (readonly string[])[] = [];
  // The first tap completes "早" and the second turns the page, so that only layouts of the second
  // page are recorded below.
  for (let touches = 0; touches < 2; touches++) mcTalkDialog.event(Events.CLICK);
  const { arrange } = txtTalk;
  txtTalk.arrange = () => {
    arrange.call(txtTalk);
    shown.push(txtTalk.lines);
  };
  await vi.waitFor(() => expect(txtTalk.text).toMatch(/garden$/), { timeout: 20_000 });
  // With a single line, the next check could not notice a word that jumps.
  expect(txtTalk.lines.length).toBeGreaterThan(1);
  // Every recorded row must be the beginning of the same final row. If "gar" appeared at the end
  // of one row and "garden" then wrapped to the next, the recorded row would not match.
  const moved = shown.filter((lines) => lines.some((line, row) => !txtTalk.lines[row].startsWith(line)));
  expect(moved).toEqual([]);
});

test('in automatic mode, pages turn by themselves until the player taps', async () => {
  const { btnAuto, imgAuto, mcTalkDialog } = play([say('一//二//三'), say('四//五')]);
  btnAuto.event(Events.CLICK);
  // This is the first page of the second text, so the story has turned pages and changed steps
  // without a tap.
  await vi.waitFor(() => expect(mcTalkDialog.txtTalk.text).toBe('四'));
  mcTalkDialog.event(Events.CLICK);
  // The tap switches automatic mode off and also turns the complete page, so "五" has not appeared
  // yet.
  expect([imgAuto.visible, mcTalkDialog.txtTalk.text]).toEqual([false, '']);
});

test('in automatic mode, a story waits for the end of a voice, unless the player taps', async () => {
  // Browsers play no sound before the first tap on a page, so this voice never ends.
  const voice = new SoundChannel('', music);
  // Only the next call returns this voice; later calls reach the real method again.
  vi.spyOn(SoundManager.instance, 'playSound').mockReturnValueOnce(voice);
  const { btnAuto, mcTalkDialog } = play([{ type: 'talk', pos: 'left', talkContent: '早', sound: 'voice' }]);
  btnAuto.event(Events.CLICK);
  await vi.waitFor(() => expect(mcTalkDialog.txtTalk.text).toBe('早'));
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(ends).toEqual([]);
  mcTalkDialog.event(Events.CLICK);
  await vi.waitFor(() => expect(ends).toEqual([[]]));
});

test('in automatic mode, a story pauses while its log is open', async () => {
  // Each frame now counts for eight times its length on the shared ticker. `afterEach` restores
  // the normal speed.
  Ticker.shared.speed = 8;
  const { btnAuto, btnShowLog, mcTalkDialog } = play([
    { type: 'npcIn', npcID: 'i', pos: 'left', ani: 'ease' },
    say('早'),
  ]);
  btnAuto.event(Events.CLICK);
  // The figure is still fading in, so the text's step begins while the story is paused.
  btnShowLog.event(Events.CLICK);
  await vi.waitFor(() => expect(mcTalkDialog.boxBaseTalk.visible).toBe(true));
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect([mcTalkDialog.txtTalk.text, ends]).toEqual(['', []]);
  panel('log').destroy();
  await vi.waitFor(() => expect(ends).toEqual([[]]));
});

test('only the first tap on an option counts, and options chosen in an earlier run are locked', async () => {
  Ticker.shared.speed = 8;
  // `selectArr` locks option 0 of the first question, so the taps on 0, 1 and 1 choose 1 there.
  // Nothing is locked in the second question: its first tap chooses 0 and the other two are
  // ignored. The report is therefore [1, 0].
  play([ask('甲', '乙'), ask('丙', '丁')], { selectArr: [[0]] });
  for (const isLast of [false, true]) {
    // `waitFor` tries again only after an error or a rejection, so a panel that is not there yet
    // must become a rejection.
    const { list } = await vi.waitFor(() => panel('choice') ?? Promise.reject());
    await vi.waitFor(() => expect(list.array[0]).toBe(isLast ? '丙' : '甲'));
    for (const index of [0, 1, 1]) list.mouseHandler({ type: Events.CLICK }, index);
  }
  await vi.waitFor(() => expect(ends).toEqual([[1, 0]]));
  expect(story()).toEqual([]);
});

test('steps without an animation end at once, even unknown ones', () => {
  play([
    { type: 'visible', pos: 'left', isShow: false },
    { type: 'hideFloat', pos: ['base', 'left_0'] },
    { type: 'dance' } as unknown as StoryAction,
    { type: 'npcOut', pos: 'right', ani: 'hop' as 'move' },
  ]);
  // Nothing is awaited, because each step starts the next one in the same call. An unknown step is
  // passed over, and an unknown way to leave hides the figure without an animation.
  expect(ends).toEqual([[]]);
});

test('leaving a story in the middle of a step ends it once, and nothing continues', async () => {
  Ticker.shared.speed = 8;
  const steps: StoryAction[] = [
    { type: 'npcIn', npcID: '2800001', pos: 'left', ani: 'move' },
    { type: 'shake', range: 5 },
    { type: 'fullscreen', color: 'black', transTime: 50, coverTime: 50 },
    { type: 'changeBg', bgID: 2 },
    ask('甲'),
  ];
  for (const step of steps) {
    play([step, say('后来')]);
    EventManager.event('force_close_animate_movie');
    EventManager.event('force_close_animate_movie');
  }
  // Leaves time for interrupted steps to continue if they could. A late report from an earlier
  // round would land in the array of the last one and show up here too.
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect([ends, story()]).toEqual([[[]], []]);
});

test('the music of the map continues after a story, and a missing story ends at once', async () => {
  const { instance: sound } = SoundManager;
  sound.playBgm('before.mp3');
  const over = vi.fn();
  // In the second round, the player returns home during the story, as after a lost connection.
  for (const home of [undefined, 'home.mp3']) {
    AnimateMovieManager.showAnimateMovie('11006', caller, over);
    await vi.waitFor(() => expect(panel('movie')).toBeTruthy());
    // During a story this only sets the music that follows it; the story's own music keeps
    // playing.
    if (home) AnimateMovieManager.playMusicOfPlace(home);
    expect(sound.currBgm()).toBe('res/music/animteMovie/1.mp3');
    panel('movie').btnSkip.event(Events.CLICK);
    expect(sound.currBgm()).toBe(home ?? 'before.mp3');
  }
  AnimateMovieManager.showAnimateMovie('404', caller, over);
  // Three calls with one argument each, an empty list of choices: two skipped stories and the
  // missing one.
  await vi.waitFor(() => expect(over.mock.calls).toEqual([[[]], [[]], [[]]]));
  expect(LayerManager.loadingLayer.children).toEqual([]);
});
