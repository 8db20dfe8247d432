import { ModuleManager } from '#clientCore/frame/ModuleManager';
import type { MapBean } from '#clientCore/map/MapBean';

/** The tree in the garden that leads to the sciences. */
export class ScienceTreeBean implements MapBean {
  start(): void {}

  touch(): void {
    void ModuleManager.open('scienceTree.ScienceTreeModule');
  }
}
