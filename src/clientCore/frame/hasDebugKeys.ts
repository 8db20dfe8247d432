import { GlobalConfig } from './GlobalConfig';
import { SystemInfoManageer } from './SystemInfoManageer';

/** Whether the keys that help to try the game out are bound. */
export const hasDebugKeys = (): boolean => GlobalConfig.isInnerNet && SystemInfoManageer.debugMode;
