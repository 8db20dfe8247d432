/*
 * Checks which music and sounds really play, and how loudly. `listen` is put into the page before
 * its own scripts and wraps the browser's audio functions, so that a file's name can be followed
 * to the source that plays it. It publishes the findings as `window.ear`, which the test polls
 * while the player walks through login, home, map, story and battle.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { enterBattle } from './inBattle';
import { Playground } from './Playground';
import { FAST } from './pace';

const UID = 600071;
const FIRST_BATTLE = 10103;
const NIGHT_STORY = 11002;
const TAP = 'sound/normal';

declare global {
  interface Window {
    ear: {
      /** The sound files that were started. `looping` lists those that still play in a loop. */
      started: string[];
      looping(): string;
      /** The volume of the last file with that name in the sound output. */
      volume(name: string): number;
      /** The highest sample of the current sound output. */
      peak(): number;
    };
  }
}

/** Runs in the page, and follows each sound from its download to the loudspeaker. */
function listen(): void {
  // The name is handed on under whatever the next step can recognise: the downloaded text, then
  // the memory returned by the worker, then the AudioBuffer filled from it.
  const scores = new Map<string, string>();
  const ask = window.fetch;
  window.fetch = async (url, options) => {
    const response = await ask(url, options);
    const name = /res\/(.+)\.(mp3|ogg)(\?|$)/.exec(String(url))?.[1];
    // A body can be read only once, so a clone is read and the page keeps the original. The name
    // is stored before the page gets the response, hence before it can post the content.
    if (name) scores.set(await response.clone().text(), name);
    return response;
  };
  const names = new WeakMap<ArrayBufferLike, string>();
  const { postMessage } = Worker.prototype;
  Worker.prototype.postMessage = function (this: Worker, score: unknown) {
    // This finds the name only if the posted object serialises to exactly the downloaded text, so
    // the files must be compact JSON.
    const name = scores.get(JSON.stringify(score))!;
    const take = this.onmessage!;
    // Wraps the handler that is present at the time of posting, so the page must set `onmessage`
    // before it calls `postMessage`. The name is noted first, since the page's handler may fill
    // the AudioBuffer at once.
    this.onmessage = (event) => {
      names.set(event.data[0].buffer, name);
      take.call(this, event);
    };
    postMessage.call(this, score);
  };
  const buffers = new WeakMap<AudioBuffer, string>();
  const { copyToChannel } = AudioBuffer.prototype;
  AudioBuffer.prototype.copyToChannel = function (samples, side, start) {
    // Only the memory of the first channel was given a name. Another channel would overwrite the
    // entry with undefined.
    if (side === 0) buffers.set(this, names.get(samples.buffer)!);
    copyToChannel.call(this, samples, side, start);
  };

  let meter: AnalyserNode | undefined;
  const next = new WeakMap<AudioNode, AudioNode>();
  const connect = AudioNode.prototype.connect as (this: AudioNode, to: AudioNode) => AudioNode;
  AudioNode.prototype.connect = function (this: AudioNode, to: AudioNode) {
    meter ??= new AnalyserNode(this.context);
    // The meter is attached to whatever feeds the loudspeaker, so it hears the sound after all
    // volume controls. It uses the original `connect`, which leaves `next` unchanged.
    if (to instanceof AudioDestinationNode) connect.call(this, meter);
    next.set(this, to);
    return connect.call(this, to);
  } as AudioNode['connect'];
  // Multiplies the gains along the path to the output: a source behind gains of 0.5 and 1 gives
  // 0.5. A missing node gives 1, so a name that never played also reports 1.
  const gainFrom = (node?: AudioNode): number =>
    node ? (node instanceof GainNode ? node.gain.value : 1) * gainFrom(next.get(node)) : 1;

  const sources: AudioBufferSourceNode[] = [];
  const stopped = new WeakSet<AudioBufferSourceNode>();
  const nameOf = ({ buffer }: AudioBufferSourceNode) => buffers.get(buffer!)!;
  const { start, stop } = AudioBufferSourceNode.prototype;
  AudioBufferSourceNode.prototype.start = function (...times) {
    sources.push(this);
    window.ear.started.push(nameOf(this));
    start.apply(this, times);
  };
  AudioBufferSourceNode.prototype.stop = function (time) {
    stopped.add(this);
    stop.call(this, time);
  };

  window.ear = {
    started: [],
    // Names are joined with commas. Two loops at once would give "a,b", which equals no single
    // name, so `music` also proves that the previous loop has stopped.
    looping: () => String(sources.filter((source) => source.loop && !stopped.has(source)).map(nameOf)),
    volume: (name) => gainFrom(sources.findLast((source) => nameOf(source) === name)),
    peak() {
      // 2048 is the default window of an AnalyserNode. Before anything is connected, the samples
      // stay 0 and so does the peak.
      const samples = new Float32Array(2048);
      meter?.getFloatTimeDomainData(samples);
      return Math.max(...samples);
    },
  };
}

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('music follows the player from the first tap, and both volumes are obeyed', async () => {
  const player = await playground.visit(async (page) => void (await page.addInitScript(listen)), {
    ...FAST,
    hears: true,
  });
  const { page } = player;
  const music = (name: string) =>
    page.waitForFunction(`ear.looping() === 'music/${name}' && ear.peak() > 0.01`);
  const sound = (start: string) =>
    page.waitForFunction(`ear.started.some((name) => name.startsWith('${start}'))`);

  await player.waitFor('dialog.btnSure');
  // Nothing may start before the player's first tap.
  expect(await page.evaluate('ear.started')).toEqual([]);
  await player.tap('dialog.btnSure');
  await music('bgm/login');

  await playground.control('player', { uid: UID, advanced: true });
  await player.enter(page.url(), UID);
  await player.tap('main.btnInfo');
  await music('bgm/home');
  await player.tap('.btnSet');
  await sound(TAP);
  await sound('sound/bubble');
  const volumes = () => page.evaluate("[ear.volume('music/bgm/home'), ear.volume('sound/bubble')]");
  await player.tap('dialog.slideMusic');
  // With one digit, `closeTo` accepts values less than 0.05 away from 0.5. The sound volume must
  // still be 1 here, which shows that the sliders work independently.
  await expect.poll(volumes).toEqual([expect.closeTo(0.5, 1), 1]);
  await player.tap('dialog.slideSound');
  await expect.poll(volumes).toEqual([expect.closeTo(0.5, 1), expect.closeTo(0.5, 1)]);
  await page.mouse.click(5, 200);
  await player.tap('.btnClose');

  await player.tap('main.btnWorldMap');
  await player.tap('worldMap.WorldMapModule.map_18');
  await music('bgm/peach');
  await player.tap('main.btnWorldMap');
  await player.tap('worldMap.WorldMapModule.map_9999');
  await music('bgm/home');

  await page.evaluate(`game.story(${NIGHT_STORY})`);
  await music('animteMovie/3');
  await sound('sound/talk/2800001');
  await player.tap('story.movie.btnSkip');
  await music('bgm/home');

  await enterBattle(player, FIRST_BATTLE);
  await music('bgm/fight');
  await sound('battle/sound');
  await sound('sound/battleSuc');
  await player.closeBoxesUntil("!game.where('battle')");
  await music('bgm/home');
});
