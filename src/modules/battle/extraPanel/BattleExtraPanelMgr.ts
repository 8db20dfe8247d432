/*
 * Shows the menu, the result or the statistics above the battle, one at a time. Each open method
 * makes its panel if needed, gives it its data, and lets show swap it in for whatever was open.
 * The result and the statistics hold callbacks to each other and pass the same end action back and
 * forth. A parent must be set through init first, since show adds nothing without one.
 */
import { ignoreLateTaps } from '#core/component/ignoreLateTaps';
import type { Sprite } from '#engine/Sprite';
import type { BattleAction_End } from '../actions';
import { BattleControl } from '../BattleControl';
import { BattleMenuPanel } from './BattleMenuPanel';
import { BattleResultPanel } from './BattleResultPanel';
import { BattleStatPanel } from './BattleStatPanel';

/** The panels above the battle. Each is made when it is first opened, and kept until the battle closes. */
export class BattleExtraPanelMgr {
  static readonly instance = new BattleExtraPanelMgr();

  private _parentUI?: Sprite;
  private _menu?: BattleMenuPanel;
  private _result?: BattleResultPanel;
  private _stat?: BattleStatPanel;

  init(parent: Sprite): void {
    this._parentUI = parent;
  }

  openMenuPanel(): void {
    this._menu ??= new BattleMenuPanel();
    BattleControl.instance.pause();
    this._menu.setData();
    this.show(this._menu, 'menu');
  }

  openResultPanel(end: BattleAction_End): void {
    // Applies only when the battle itself opens the result, not on the way back from the
    // statistics.
    ignoreLateTaps(this.showResult(end));
  }

  openStatPanel(end: BattleAction_End): void {
    this._stat ??= new BattleStatPanel((shown) => this.showResult(shown));
    this._stat.setData(end);
    this.show(this._stat, 'stat');
  }

  closeAll(): void {
    // Detaches the panels but keeps them for the next opening.
    for (const panel of this.panels) panel?.removeSelf();
  }

  destory(): void {
    for (const panel of this.panels) panel?.dispose();
    // With the fields cleared, the next opening builds new panels instead of using disposed ones.
    this._menu = this._result = this._stat = this._parentUI = undefined;
  }

  private get panels() {
    return [this._menu, this._result, this._stat];
  }

  private showResult(end: BattleAction_End): BattleResultPanel {
    this._result ??= new BattleResultPanel((shown) => this.openStatPanel(shown));
    this._result.setData(end);
    this.show(this._result, 'result');
    return this._result;
  }

  private show(panel: Sprite, name: string): void {
    this.closeAll();
    panel.name = name;
    this._parentUI?.addChild(panel);
  }
}
