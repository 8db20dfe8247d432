/*
 * Runs the opening story as one async sequence in which movies alternate with name entry, a fight
 * and the creation of a figure; at the end it fires an event and closes itself. `enterUserName`
 * and `createRole` each pause the sequence until an event tells them that the player's step is
 * done. `_looks` keeps a figure, its options and the chosen indexes for both sexes, and `_sex`
 * decides which of the two the list, the arrows and the request use.
 */
import { Milestone } from '#clientCore/channel/Channel';
import { ChannelConfig } from '#clientCore/channel/ChannelConfig';
import { ChannelControl } from '#clientCore/channel/ChannelControl';
import { NativeMgr } from '#clientCore/channel/NativeMgr';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { holds } from '#clientCore/frame/holds';
import { Person } from '#clientCore/person/Person';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { askWithRetry } from '#core/net/lostReply';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { FEMALE, MALE, type Sex } from '#rules/sex';
import { roleCreateUI } from '#ui/roleCreate/roleCreateUI';
import { EnterNamePanel } from './EnterNamePanel';
import { FightMovie } from './FightMovie';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    role_create_complete: [];
  }
}

/** The figure of one sex, and the player's choices for it. */
interface Look {
  person: Person;
  /** The clothes ids to choose from, for eyebrows, eyes and mouth. */
  options: number[][];
  /** The index of the chosen option, for eyebrows, eyes and mouth. */
  chosen: number[];
}

/**
 * Each row needs at least this many ids, because the arrows wrap at this number and not at the
 * length of the row.
 */
const OPTIONS = 3;
const FIGHT_MUSIC = '2';

/** Plays the opening story, in which the player enters a name and creates a figure. */
export class RoleCreateModule extends viewOf(roleCreateUI) {
  static readonly ROLE_CREATE_COMPLETE = 'role_create_complete';
  private _sex: Sex = FEMALE;
  private _mcEnterNamePanel?: EnterNamePanel;
  /**
   * `newLook` adds the figures to `mcBodyCon` during construction, so the base class must have
   * created that container by then. The options stay empty until `initOver`.
   */
  private readonly _looks: Record<Sex, Look> = { [FEMALE]: this.newLook(FEMALE), [MALE]: this.newLook(MALE) };
  /** The options for eyebrows, eyes and mouth. After the last option, the arrows go on with the first. */
  private readonly rows = this.bindList(this.list, {
    render: ({ imgIcon }, ids: readonly number[], row) => {
      imgIcon.skin = ItemsInfo.getItemIconUrl(ids[this._looks[this._sex].chosen[row]]);
    },
    taps: {
      btnNext: (_ids, _cell, row) => this.changeFace(row, 1),
      // Two steps forward equal one step back: from index 0, (0 + 2) % 3 gives 2, and the index
      // never becomes negative.
      btnPrev: (_ids, _cell, row) => this.changeFace(row, OPTIONS - 1),
    },
  });

  override init(data?: unknown): void {
    super.init(data);
    holds.restart.take(this);
    // `initOver` reads this table, so it has to be there before the screen starts.
    this.addPreLoad(xls.load('newPlayer'));
    this.addPreLoad(xls.load('npcBase'));
  }

  override addEventListeners(): void {
    this.onClick(this.btnCreate, this.roleCreateClick);
    this.onClick(this.mcSex_1, () => this.showSex(FEMALE));
    this.onClick(this.mcSex_2, () => this.showSex(MALE));
  }

  override removeEventListeners(): void {
    super.removeEventListeners();
    // If the screen closes in the middle of the story, the name panel may still be open.
    this._mcEnterNamePanel?.destroy();
    EventManager.event('force_close_animate_movie');
  }

  override initOver(): void {
    // Both figures are dressed in advance, so a change of sex only has to switch which one is
    // visible.
    for (const sex of [FEMALE, MALE] as const) {
      const { cloth, eyebrow, eye, mouth } = xls.get('newPlayer').get(sex)!;
      const { person, options, chosen } = this._looks[sex];
      // The order eyebrow, eye, mouth must match the list's rows, the indexes in `chosen` and the
      // unpacking in `roleCreateClick`.
      options.push(eyebrow, eye, mouth);
      person.upByIdArr(SuitsInfo.getSuitInfo(cloth, sex).clothes!);
      person.upByIdArr(options.map((ids, row) => ids[chosen[row]]));
    }
    this.mcRoleCon.visible = false;
    void this.startRoleCreateProgress();
  }

  private newLook(sex: Sex): Look {
    const person = this.mcBodyCon.addChild(new Person(sex));
    person.scale(0.7);
    return { person, options: [], chosen: [0, 0, 0] };
  }

  // ---- the story

  private async startRoleCreateProgress(): Promise<void> {
    const sound = SoundManager.instance;
    void this.loadAhead();
    await this.playMovie('11001');
    await this.playMovie('11002');
    await this.enterUserName();
    await this.playMovie('11003');
    sound.playBgm(pathConfig.getAnimateMusicPath(FIGHT_MUSIC));
    // `play` loads the clips itself, so it also works when `loadAhead` has not got that far. The
    // iOS test setting skips the fight both here and there.
    if (!GlobalConfig.isIosTest) await new FightMovie().play(this);
    await this.playMovie('11004');
    sound.prepareBgm(pathConfig.getBgmUrl('home'));
    await this.playMovie('11005');
    sound.playBgm(pathConfig.getBgmUrl('home'));
    await this.createRole();
    await this.playMovie('11006');
    EventManager.event(globalEvent.ROLE_CREATE_SUCC);
    this.destroy();
  }

  /** Loads the next parts while the player reads, types and chooses. */
  private async loadAhead(): Promise<void> {
    // Fetched one at a time in story order, so that later parts do not compete with the one needed
    // next.
    for (const id of ['11001', '11002', '11003']) await AnimateMovieManager.fetch(id);
    SoundManager.instance.prepareBgm(pathConfig.getAnimateMusicPath(FIGHT_MUSIC));
    if (!GlobalConfig.isIosTest) await FightMovie.load();
    for (const id of ['11004', '11005', '11006']) await AnimateMovieManager.fetch(id);
  }

  /** Plays a part of the story. Never resolves if this screen has closed meanwhile, so that nothing follows. */
  private playMovie(id: string): Promise<void> {
    return new Promise((resolve) =>
      AnimateMovieManager.showAnimateMovie(id, this, () => !this.closed && resolve()),
    );
  }

  private async enterUserName(): Promise<void> {
    const panel = this.addChild(new EnterNamePanel());
    this._mcEnterNamePanel = panel;
    // The panel fires this event only after the server has accepted a name, so the story waits
    // through any failed attempts.
    await new Promise((resolve) => BC.addOnceEvent(this, panel, 'close_module', this, resolve));
    panel.destroy();
  }

  private async createRole(): Promise<void> {
    // Fills the list and picks the visible figure before the container is shown.
    this.showSex(this._sex);
    this.mcRoleCon.visible = true;
    this.mcNight.visible = false;
    const { ROLE_CREATE_COMPLETE } = RoleCreateModule;
    // `roleCreateClick` fires this event after the server's reply; that is how the button lets the
    // story go on.
    await new Promise<void>((resolve) =>
      BC.addOnceEvent(this, EventManager, ROLE_CREATE_COMPLETE, this, resolve),
    );
    // Only hidden, not destroyed: the last movie is still to come, and `playMovie` never resolves
    // once the screen has closed.
    this.visible = false;
  }

  // ---- sex and face

  private showSex(sex: Sex): void {
    // Set before the rows are assigned, because their renderer reads it. Each sex keeps its own
    // choices, so switching back and forth loses nothing.
    this._sex = sex;
    this.mcSex_1.index = sex === FEMALE ? 1 : 0;
    this.mcSex_2.index = sex === MALE ? 1 : 0;
    this._looks[FEMALE].person.visible = sex === FEMALE;
    this._looks[MALE].person.visible = sex === MALE;
    this.rows.array = this._looks[sex].options;
  }

  private changeFace(row: number, step: number): void {
    const { person, options, chosen } = this._looks[this._sex];
    chosen[row] = (chosen[row] + step) % OPTIONS;
    person.upById(options[row][chosen[row]]);
    this.rows.refreshCell(row);
  }

  // ---- the role

  private async roleCreateClick(): Promise<void> {
    const { options, chosen } = this._looks[this._sex];
    // Takes one id per row: with `chosen` at [0, 2, 1], these are the first eyebrow, the third eye
    // and the second mouth.
    const [eyebrow, eye, mouth] = options.map((ids, row) => ids[chosen[row]]);
    const request = new pb.cs_create_role_set_attrs({
      sex: this._sex,
      eyebrow,
      eye,
      mouth,
      channel: ChannelConfig.channelId,
      subChannel: ChannelConfig.subChannelId,
      account: String(ChannelConfig.channelUserID),
      phoneOS: NativeMgr.instance.phoneOS,
    });
    // If this rejects, nothing below runs: the local data stays as it was and the story remains at
    // this step.
    const { regtime } = await askWithRetry(request);
    LocalInfo.createRoleTime = regtime;
    LocalInfo.sex = this._sex;
    ChannelControl.ins.reportRoleData(Milestone.ROLE);
    EventManager.event(RoleCreateModule.ROLE_CREATE_COMPLETE);
  }
}
