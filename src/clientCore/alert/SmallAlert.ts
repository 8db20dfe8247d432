import { LayerManager } from '#clientCore/frame/LayerManager';
import { unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import type { BaseLayer } from '#core/base/BaseLayer';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { SmallAlertUI } from '#ui/alert/SmallAlertUI';
import { fitText } from './fitText';
import { popIn, popInWithMask } from './popIn';

export const Btn_Type = { ONLY_SURE: 0, SURE_AND_CANCLE: 1 } as const;

/** Functions that run after the player has answered: the first one for yes, the second one for no. */
export interface CallBack {
  caller?: unknown;
  funArr?: readonly ((...args: any[]) => unknown)[];
}

export interface AlertOptions {
  /** The buttons of the alert, see `Btn_Type`. */
  btnType?: number;
  needMask?: boolean;
  /** Whether a tap outside the alert answers no. The default is true. */
  clickMaskClose?: boolean;
  needClose?: boolean;
  callBack?: CallBack;
  /** Layer for the alert. Needed for questions during the loading screen, which covers the default layer. */
  layer?: BaseLayer;
}

const YES = 0;
const NO = 1;

/** A dialog with a question that the player answers with yes or no. */
export class SmallAlert extends viewOf(SmallAlertUI) {
  private isAnswered = false;

  constructor(
    text: string,
    private readonly options: AlertOptions,
  ) {
    super();
    fitText(this, text);
    this.btnClose.visible = options.needClose ?? true;
    if (options.btnType !== Btn_Type.ONLY_SURE) return;
    this.btnCancel.visible = false;
    this.btnSure.centerX = 0;
  }

  show(): void {
    const { needMask = true, clickMaskClose = true, layer = LayerManager.alertLayer } = this.options;
    const onTapBeside = clickMaskClose ? () => this.refuse() : undefined;
    if (needMask) popInWithMask(this, layer, onTapBeside);
    else popIn(this, layer);
  }

  override addEventListeners(): void {
    this.onDeliberateClick(this.btnSure, this.agree);
    this.onClick(this.btnCancel, this.refuse);
    this.onClick(this.btnClose, this.refuse);
  }

  override popupOver(): void {
    const { showMaskBehavior } = guide.currentStep();
    // Do not highlight the button of an alert on another layer, for example the question whether to skip the guide.
    // Such an alert does not belong to the guide's step.
    if (showMaskBehavior === 'alertShowSmall' && !this.options.layer) guide.highlight(this.btnSure);
  }

  /** Keeps the alert open until the server has replied, so that further taps do not hit what lies below it. */
  private async agree(): Promise<void> {
    if (this.isAnswered) return;
    this.isAnswered = true;
    try {
      await unlessScreensClose(Promise.resolve(this.run(YES)));
    } finally {
      this.destroy();
    }
  }

  private refuse(): void {
    if (this.isAnswered) return;
    this.isAnswered = true;
    this.destroy();
    this.run(NO);
  }

  private run(which: number): unknown {
    const { caller, funArr } = this.options.callBack ?? {};
    return funArr?.[which]?.call(caller);
  }
}
