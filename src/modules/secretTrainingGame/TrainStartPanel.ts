import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { secretTrainingStartPanelUI } from '#ui/secretTrainingGame/secretTrainingStartPanelUI';

/** Shows the rules. The game adds the listeners for the buttons. */
export class TrainStartPanel extends viewOf(secretTrainingStartPanelUI) {
  override popupOver(): void {
    guide.reportState('trainGameModuleOpen');
  }
}
