/*
 * Turns the week's report into coloured texts and shows them in steps while the background slides
 * along. The events must be loaded through `waitLoad` before `show` reads the record. `show`
 * resets the index and the background and then draws the first texts with `startAni`, which the
 * next button also calls. Closing leads back to the chronicle, not to the front page.
 */
import { CollectManager } from '#clientCore/collection/CollectManager';
import { fillMarkers } from '#clientCore/collection/fillMarkers';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import type { pb } from '#pb';
import { CO_TYPE } from '#rules/collection';
import { WeekRecordPanelUI } from '#ui/collection/WeekRecordPanelUI';
import { CoPanel } from './CoPanel';
import { PANEL, turnTo } from './PANEL';

const [VALUE, PLAIN] = ['#fffa7b', '#ffffff'];
/**
 * The number of texts in a full report. It sets how far each step slides and when the next button
 * disappears.
 */
const TEXTS = 9;
const SLIDE = 400;

/** Last week's report, three texts at a time. */
export class CoEventRecordPanel extends CoPanel<ViewOf<typeof WeekRecordPanelUI>> {
  private readonly lines = [this.ui.txt_0, this.ui.txt_1, this.ui.txt_2];
  private _txtArr: string[] = [];
  /** The index of the next text to show. */
  private _showIdx = 0;

  constructor() {
    super(new (viewOf(WeekRecordPanelUI))());
    this.ui.onClick(this.ui.btnNext, () => this.startAni());
  }

  override waitLoad(): Promise<void> {
    return CollectManager.instance.reqInfo(CO_TYPE.EVENT);
  }

  override show(): void {
    this._txtArr = CollectManager.instance.getWeekRecord().map(toHtml);
    this._showIdx = 0;
    this.ui.imgBg.y = 0;
    this.startAni();
  }

  protected override onClose(): void {
    turnTo(PANEL.EVENT);
  }

  private startAni(): void {
    const { imgBg, btnNext, ani1 } = this.ui;
    // A quick second tap can come while the last slide is still running. Stopping it keeps two
    // tweens from moving `y` at once.
    Tween.clearAll(imgBg);
    // Must read `_showIdx` before the loop moves it on. The values 0, 3 and 6 shift the background
    // by none, one third and two thirds of its height.
    Tween.to<Sprite>(imgBg, { y: (-imgBg.height * this._showIdx) / TEXTS }, SLIDE);
    // A report with fewer texts leaves the remaining lines blank.
    for (const line of this.lines) line.innerHTML = this._txtArr[this._showIdx++] ?? '';
    btnNext.visible = this._showIdx < TEXTS;
    ani1.play(0);
  }
}

function toHtml({ id, data }: pb.ReportInfo): string {
  return fillMarkers(xls.get('collectWeekly').get(id)?.weeklyContent ?? '', data)
    .map(({ text, isValue }) => StringUtils.getColorText(text, isValue ? VALUE : PLAIN))
    .join('');
}
