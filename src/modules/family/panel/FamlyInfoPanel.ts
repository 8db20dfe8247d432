/*
 * Switches between the member page and the building page inside one window. Selecting a tab runs
 * showPage, which creates the page when it is first needed and puts it into boxPage.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { FamilyInfoUI } from '#ui/family/panel/FamilyInfoUI';
import { BuildPanel } from './BuildPanel';
import { MemberPanel } from './MemberPanel';

/** The window with a tab for the members and one for the buildings. */
export class FamlyInfoPanel extends viewOf(FamilyInfoUI) {
  private members?: MemberPanel;
  private buildings?: BuildPanel;
  private readonly tabs = this.bindTabs([this.tab1, this.tab2], this.showPage, {
    look: (tab, chosen) => (tab.skin = chosen ? 'family/tab1.png' : 'family/tab2.png'),
  });

  /**
   * Counts from 1, while the tabs count from 0: a firstTab of 2 selects index 1, the buildings.
   */
  constructor(private readonly firstTab: number) {
    super();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
  }

  override initOver(): void {
    this.tabs.select(this.firstTab - 1);
  }

  private showPage(index: number): void {
    // A page is kept after its first use, so returning to a tab shows the same instance.
    if (index === 0) this.members ??= new MemberPanel();
    else this.buildings ??= new BuildPanel();
    void this.showPanel(this.boxPage, index === 0 ? this.members! : this.buildings!);
  }
}
