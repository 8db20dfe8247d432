import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { secretTrainingStartPanelUI } from '#ui/secretTrainingGame/secretTrainingStartPanelUI';

/** Tells the rules. The game binds its buttons. */
export class TrainStartPanel extends viewOf(secretTrainingStartPanelUI) {
  override popupOver(): void {
    guide.reached('trainGameModuleOpen');
  }
}
