/*
 * Runs the science tree of a real garden through its offer, its cleaning and the opening of its
 * screen. The tests reach the tree and its button through the node finder that the bean registers,
 * and drive them with touches, clicks and global events. They share one garden and run in order:
 * the first leaves the tree closed with its button on offer, and the second starts from there and
 * opens it.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { SmallAlert } from '#clientCore/alert/SmallAlert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import { getNodeFinder } from '#clientCore/guide/nodeFinders';
import type { MapTouchObject } from '#clientCore/map/MapTouchObject';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { enterGarden } from '../../../tests/inGarden';
import { control } from '../../../tests/inPage';

const uid = 4221;

const find = (thing?: string) => getNodeFinder('scienceTree')?.(thing);
const tree = () => find() as MapTouchObject;
const question = () => LayerManager.alertLayer.children.find((child) => child instanceof SmallAlert);
const click = (node?: Sprite | null) => node!.event(Events.CLICK);

/**
 * Entering again replaces the bean. The wait ends once a finder returns a tree object.
 */
async function enterAgain(): Promise<void> {
  EventManager.event(globalEvent.ENTER_MAP_SUCC);
  await vi.waitUntil(find);
}

beforeAll(async () => {
  await enterGarden(uid, { bags: { items: { 9900007: 1_000_000 } } });
  await vi.waitUntil(find);
});

test('the offer appears once, at level 20, and its dialog closes with the map', async () => {
  const level = vi.spyOn(LocalInfo, 'userLv', 'get').mockReturnValue(19);
  await enterAgain();
  tree().touch();
  // A closed tree ignores touches, so no screen starts to open.
  expect([find('button'), ModuleManager.opening]).toEqual([undefined, false]);
  level.mockRestore();
  EventManager.event(globalEvent.USER_LEVEL_UP);
  const button = find('button');
  // A second level-up must keep the existing button and not stack another on it.
  EventManager.event(globalEvent.USER_LEVEL_UP);
  expect(find('button')).toBe(button);
  click(button);
  expect(question()).toBeDefined();
  await enterAgain();
  expect(question()).toBeUndefined();
});

test('the guide goes on from the flag to the screen, but not if the server refuses', async () => {
  const steps: guide.GuideStep[] = [
    { objectName: 'showScienceExpandBtn', operationBehavior: 'clickOpenScienctTree' },
    { operationBehavior: 'clickAlertShowSmallSureBtn' },
    { operationBehavior: 'cleanMoviePlayOver' },
    { operationBehavior: 'clickScienceTreeImg' },
    { moduleName: 'scienceTreeModule', objectName: 'cell_0', showMaskBehavior: 'waitScienceTreeOpen' },
  ];
  let at = 0;
  let target: (Sprite & { cnt?: { value: string } }) | undefined;
  // Takes the game's own guide off the events, so that the listeners below alone follow the steps.
  EventManager.offAllCaller(GuideMainManager.instance);
  guide.setSource(() => steps[at]);
  EventManager.on(globalEvent.NEW_PLAYER_GUIDE_STEP_COM, steps, () => at++);
  EventManager.on(globalEvent.NEW_PLAYER_GUIDE_DRAW_HOLE_INFO, steps, (shown) => {
    target = shown as typeof target;
  });

  EventManager.event('NEW_PLAYER_START_GUIDE');
  expect(target).toBe(find('button'));
  // Makes the server refuse the request that opening the tree sends.
  await control('fail', { uid, name: 'set_client_common_data', id: 0, desc: '再等等' });
  click(target);
  const refused = question();
  click(refused?.btnSure);
  // The first question stays open until the server has refused. Then the tree asks again.
  await vi.waitUntil(() => question() && question() !== refused);
  // The click on the button moved the guide from 0 to 1. The refused confirmation is not reported,
  // so it stays there.
  expect(at).toBe(1);
  click(question()?.btnSure);
  // The accepted confirmation leads to 2, and the end of the cleaning animation to 3.
  await expect.poll(() => at).toBe(3);

  // While another screen is opening, a touch must neither open the tree's screen nor advance the
  // guide.
  const opening = vi.spyOn(ModuleManager, 'opening', 'get').mockReturnValue(true);
  tree().touch();
  expect(at).toBe(3);
  opening.mockRestore();
  tree().touch();
  await expect.poll(() => target?.cnt?.value).toBe('k/5');
});
