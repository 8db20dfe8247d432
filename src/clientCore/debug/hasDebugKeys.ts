import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { SystemInfoManageer } from './SystemInfoManageer';

const PRIVATE_HOSTS = [
  /^(.+\.)?localhost$/,
  /\.(local|internal)$/,
  /^(127|10)(\.\d+){3}$/,
  /^(192\.168|172\.(1[6-9]|2\d|3[01]))(\.\d+){2}$/,
  /^\[(::1|f[cd][\da-f]{2}:.*)\]$/,
];

/** Whether a host name belongs to this machine or to a private network. */
export const isPrivateHost = (name: string): boolean => PRIVATE_HOSTS.some((pattern) => pattern.test(name));

/**
 * Whether the debug keys work. They never work for players. `isInnerNet` is not enough, because it is also true for a
 * copy of the game on another public host.
 */
export const hasDebugKeys = (): boolean =>
  GlobalConfig.isInnerNet && isPrivateHost(location.hostname) && SystemInfoManageer.debugMode;
